import { util } from "#framework";
import { type FetchPage, makePagedList } from "#library/lists/pagedList";
import { column, fill, row, text } from "#library/looks/layout";
import { EDGE, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { recordsOf } from "#library/services/askOa";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

interface Version {
  appver?: string;
  releasetime?: string;
  content?: string;
}

/** All versions come at once. */
const fetchVersions: FetchPage<Version> = (_wanted, onPage, onFailure) => {
  const read = (reply: string) => {
    const answer = util.stringToJson(reply);
    if (!util.isJson(answer)) return onFailure("-1", "no list");
    onPage({ rows: recordsOf(answer.result?.records), hasMore: false });
  };
  const all = { pageNo: 1, pageSize: 1000 };
  AjaxUtil.submit(methodUrl("APPVERSIONRECORD"), all, AjaxUtil.TYPE_GET, read, onFailure);
};

const makeTemplate = () =>
  column(
    { padding: [16, EDGE] },
    row(
      {},
      text("", { ...font.title, tag: "version", width: "100%", singleLine: true }),
      text("", { ...font.note, tag: "date", singleLine: true }),
    ),
    text("", { tag: "content", width: "100%", marginTop: 8 }),
  );

/** What each version of the client has brought. */
export default definePage("/me/versionHistory.html", { title: "功能介绍" }, (page) => {
  const list = makePagedList<Version>({
    fetch: fetchVersions,
    templates: { version: makeTemplate() },
    describe: ({ appver = "", releasetime, content = "" }) => ({
      template: "version",
      version: appver,
      date: String(releasetime ?? "").slice(0, 10),
      content,
    }),
    onTap() {},
    emptyWords: "暂无数据",
    hasSearch: false,
  });
  fill(page, [list.panel]);
  return list.startAgain;
});
