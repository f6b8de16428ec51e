import { Orv } from "#framework";
import { openWorkItem } from "#library/documents/workItems";
import { fill } from "#library/looks/layout";
import { setRightNavButton } from "#library/looks/titleBar";
import { readLoginFields, readOaUser, userPreference } from "#library/people/user";
import { makeWorkList } from "../documents/workList.ts";
import { urgencyOf } from "../documents/workRow.ts";
import { makeBatchList, maySignOffBatches } from "./batchList.ts";
import { todoShell } from "./todoShell.ts";

/** The secret documents are among the others for those who may see them. */
const fields = () => {
  // Going through String lets a stored true and a stored "true" both count, while a missing
  // preference becomes "undefined" and adds no sysType.
  const maySeeSecrets = String(userPreference().get(`${readOaUser()?.userId}_SMflag`)) === "true";
  return { ...readLoginFields(), ...(maySeeSecrets ? { sysType: "SM" } : {}) };
};

/** The documents that wait for the person: the first tab of the to-do main page. */
export default function todoListPage() {
  const { page } = Orv;
  const list = makeWorkList({
    appid: "com.quillmere.oa.microapp.waitdo",
    appname: "待办事件",
    operation: "TARNOA_POST_GETWAITDOLIST",
    pageSize: 5,
    fields,
    urgencyOf,
    onTap: openWorkItem,
  });
  const showBatch = (isBatch: boolean) => {
    list.panel.setDisplay(!isBatch);
    batch.panel.setDisplay(isBatch);
    offerBatches();
  };
  const comeBack = () => {
    showBatch(false);
    list.comeBack();
  };
  // showBatch names batch before this line has run, which works because nothing calls it until the
  // page is set up.
  const batch = makeBatchList(comeBack);
  const startBatch = () => {
    showBatch(true);
    batch.startAgain();
  };
  const offerBatches = () => {
    if (maySignOffBatches()) setRightNavButton(batch.panel.getDisplay() ? "" : "批量处理", startBatch);
  };
  const leaveBatch = () => {
    // False tells the caller that no batch was open, so the back key hasn't been used up here.
    if (!batch.panel.getDisplay()) return false;
    comeBack();
    return true;
  };
  fill(page, [list.panel, batch.panel]);
  page.addEvent("onLoad", () => {
    Object.assign(todoShell(), { onBackRefreshToList: comeBack, offerBatches, leaveBatch });
    offerBatches();
    list.start();
  });
  page.render();
}
