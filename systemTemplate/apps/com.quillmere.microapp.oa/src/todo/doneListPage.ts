/*
 * Lists the documents that the person has handled, ten to a page, and opens the page that fits the
 * beanState of a tapped one. A page that returns needReload, as donePage does after a document was
 * taken back, makes the list load again.
 */
import { util } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { definePage } from "#library/page";
import { type BackResult, openOaPage } from "#library/pages";
import { makeWorkList } from "../documents/workList.ts";

function open(item: DocBean) {
  const bean = JSON.stringify(item);
  // States not named below go to the general page, so a document in state sw opens donePage.html.
  const { beanState } = item;
  if (beanState === "ht") openOaPage("/todo/contract.html", { bean, fromPage: "done" });
  else if (beanState === "USE") openOaPage("/hvrbSeal/doneAskUseSealPage.html", { bean });
  else if (beanState === "MAKE" || beanState === "DESTROY")
    openOaPage("/hvrbSeal/doneRCAndDBSealPage.html", { bean });
  else openOaPage("/todo/donePage.html", { bean });
}

/** What the person has handled. */
export default definePage("/todo/doneListPage.html", { title: "已办事件", hasWatermark: true }, (page) => {
  const list = makeWorkList({
    appid: "com.quillmere.oa.microapp.done",
    appname: "已办事件",
    operation: "TARNOA_POST_GETYBLIST",
    pageSize: 10,
    onTap: open,
  });
  page.add(list.panel);
  page.addEvent("onBack", (result: BackResult) => {
    // The result can also be a plain string, on which the in operator would throw, so its kind is
    // tested first.
    if (util.isJson(result) && "needReload" in result) list.reload();
  });
  return list.start;
});
