/*
 * Shows the documents waiting to be read, with a page size of five, opens the tapped one, and
 * loads the list again when a page comes back with "ok".
 */
import { definePage } from "#library/page";
import { type BackResult, openOaPage } from "#library/pages";
import { makeWorkList } from "../documents/workList.ts";

/** What was sent to the person for reading. */
export default definePage("/read/readListPage.html", { title: "待阅事件", hasWatermark: true }, (page) => {
  const list = makeWorkList({
    appid: "com.quillmere.oa.microapp.waitread",
    appname: "待阅事件",
    operation: "TARNOA_POST_GETWAITREADLIST",
    pageSize: 5,
    // A missing or empty value and 无 alike give no urgency.
    urgencyOf: ({ hj }) => (hj && hj !== "无" ? String(hj) : undefined),
    onTap: (item) => openOaPage("/read/readPage.html", { bean: JSON.stringify(item) }),
  });
  page.add(list.panel);
  page.addEvent("onBack", (result: BackResult) => {
    if (result === "ok") list.reload();
  });
  return list.start;
});
