/*
 * Shows the followed items as a list that is fetched page by page. The paged list asks for a page
 * by its number, fetchItems brings the rows, and describe turns each row into texts under the tags
 * of the template. A tap hands beanId on to the detail page as its id.
 */
import { makePagedList } from "#library/lists/pagedList";
import { column, picture, row, text } from "#library/looks/layout";
import { EDGE, font, rowHeight } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";
import { fetchItems, readOrgId, readUserId } from "./service.ts";

interface FollowedItem {
  beanId: string;
  beanTitle?: string;
  beanType?: string;
  depName?: string;
}

/**
 * Stands in for an empty string as well as for a missing value, since describe picks it with ||.
 */
const MISSING = "暂无数据";

const makeTemplate = () =>
  row(
    { minHeight: rowHeight.two, padding: [0, EDGE] },
    column(
      {},
      text("", { tag: "supervisiontitle", width: "100%", singleLine: true }),
      text("", { ...font.note, tag: "sponsorDeptname", width: "100%", singleLine: true, marginTop: 4 }),
    ),
    text("", { ...font.caption, tag: "time", marginLeft: 8 }),
    picture("/images/widgets/listview/arrow_left.png", 16, { marginLeft: 8 }),
  );

/** All items that the person follows. */
export default definePage("/supervise/supAttentionList.html", { title: "督办关注列表" }, (page) => {
  const list = makePagedList<FollowedItem>({
    // After a page with rows fetchItems says that there are perhaps more; a page without rows says
    // that there are none.
    fetch: ({ pageNo }, onPage, onFailure) => {
      const fields = { userId: readUserId(), tempResult: pageNo, orgId: readOrgId() };
      fetchItems("TARNOA_POST_CAREFLOWLIST", fields, onPage, onFailure);
    },
    templates: { template1: makeTemplate() },
    describe: ({ beanTitle, depName, beanType }) => ({
      template: "template1",
      supervisiontitle: beanTitle || MISSING,
      sponsorDeptname: depName || MISSING,
      time: beanType || MISSING,
    }),
    onTap: ({ beanId: id }) => openOaPage("/supervise/supDetail.html", { id }),
    emptyWords: "暂无关注事项",
    hasSearch: false,
  });
  page.add(list.panel);
  return list.startAgain;
});
