import { Orv } from "#framework";
import type { DocBean } from "#library/documents";
import { readLoginFields, readOaUser, userPreference } from "#library/user";
import { openWorkItem } from "#library/workItems";
import { makeWorkList } from "../documents/workList.ts";
import { todoShell } from "./todoShell.ts";

const urgencies: Record<string, string> = { "01": "急", 急件: "急", "02": "特急", 特急: "特急" };

/** The secret documents are among the others for those who may see them. */
const fields = () => {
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
    urgencyOf: ({ hj }: DocBean) => urgencies[String(hj)],
    onTap: openWorkItem,
  });
  page.add(list.panel);
  page.addEvent("onLoad", () => {
    todoShell().onBackRefreshToList = list.startAgain;
    list.start();
  });
  page.render();
}
