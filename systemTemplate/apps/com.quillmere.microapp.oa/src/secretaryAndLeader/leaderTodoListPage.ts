/*
 * Lists what waits for the leader and opens a tapped item, handed over as JSON. Items whose
 * beanState is "ht" go to the contract page, all others to the general one.
 */
import type { DocBean } from "#library/documents/documents";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { makeWorkList } from "../documents/workList.ts";

function open(item: DocBean) {
  const bean = JSON.stringify(item);
  if (item.beanState === "ht")
    openOaPage("/secretaryAndLeader/leaderContract.html", { bean, fromPage: "done" });
  else openOaPage("/secretaryAndLeader/leaderTodoPage.html", { bean });
}

/** What waits for the leader whose secretary the person is. */
export default definePage(
  "/secretaryAndLeader/leaderTodoListPage.html",
  { title: "领导待办事件", hasWatermark: true },
  (page) => {
    const list = makeWorkList({
      appid: "com.quillmere.oa.microapp.secretaryleader",
      appname: "领导待办事件",
      operation: "TARNOA_POST_GETWAITDOLIST",
      pageSize: 10,
      // Read whenever the fields are asked for, not once at the start; without a user the id is
      // undefined.
      fields: () => ({ userid: readOaUser()?.SecretaryLeaderId }),
      onTap: open,
    });
    page.add(list.panel);
    return list.start;
  },
);
