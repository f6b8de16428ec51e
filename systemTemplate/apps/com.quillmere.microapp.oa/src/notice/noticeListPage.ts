/*
 * Shows the notices as a paged list, each row a title with an arrow. The function that the page
 * returns starts the list and reports that the module is used. A tap hands the whole notice as
 * JSON to the page that shows it, which takes the fields of its own request from there.
 */
import { reportModuleUse } from "#library/appstore/usageEvents";
import type { DocBean } from "#library/documents/documents";
import { makePagedList, oaPages } from "#library/lists/pagedList";
import { picture, row, text } from "#library/looks/layout";
import { EDGE, rowHeight } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage, writeJson } from "#library/pages";
import { readLoginFields, readOaUser } from "#library/people/user";

/**
 * Given to the list as a function, so that the user isn't read as early as this module loads.
 * Without a user the four fields below are undefined.
 */
const fields = () => {
  const user = readOaUser();
  return {
    ...readLoginFields(),
    userDeptID: user?.userDeptID,
    orgId: user?.orgId,
    userRole: user?.userRole,
    userGroupId: user?.userGroupBusinessIDs,
  };
};

const makeRow = () =>
  row(
    { minHeight: rowHeight.two, padding: [12, EDGE] },
    text("", { tag: "title", width: "100%" }),
    picture("/images/widgets/listview/arrow_left.png", 16, { marginLeft: 8 }),
  );

/** The company's notices, newest first. */
export default definePage(
  "/notice/noticeListPage.html",
  { title: "通知公告", hasWatermark: true },
  (page) => {
    const list = makePagedList<DocBean>({
      fetch: oaPages("TARNOA_POST_GETNOTICELIST", undefined, fields),
      templates: { notice: makeRow() },
      describe: ({ beanTitle }) => ({ template: "notice", title: beanTitle ?? "" }),
      onTap: (notice) => openOaPage("/notice/noticePage.html", { bean: writeJson(notice) }),
      emptyWords: "暂无通知公告",
      hasSearch: false,
    });
    page.add(list.panel);
    return () => {
      list.startAgain();
      reportModuleUse({
        appid: "com.quillmere.oa.microapp.notice",
        appname: "通知公告",
        appdesc: "澜启通内通知公告功能",
      });
    };
  },
);
