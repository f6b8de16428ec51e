/*
 * Moves work notices from approval to reading. Approving, returning and finishing run through act,
 * which finds the sender's item by record and lets the change happen only while it is in the to-do
 * list. Approval closes that item and delivers the notice to each reader; a return closes it and
 * delivers the notice to the person named as its creator. Drafts are kept on the item, and marking
 * as read is shared with ordinary documents.
 */
import { type Context, Hono } from "hono";
import { colleagues } from "../../data/people.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, refuse, requireFields } from "../../requests.ts";
import { requireOwnItem, requireSelf } from "../access.ts";
import { deliver, finishWork } from "../road.ts";
import { itemOfRecord, type WorkItem } from "../store.ts";
import { markRead } from "./reading.ts";

/**
 * The two answers that act and the reading route can give; a refusal doesn't say why.
 */
const done = { msgCode: "001" };
const refused = { msgCode: "002" };

/** A notice in this stage can be passed on, answered and finished. */
export const transferStage = { button: { tjpzButtonFlag: "1" } };

/** Work notices have a short road of their own: somebody approves them, then their readers get them. */
export function workNotices(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/worknotice/worknotice!getTempIdea.action", async (c) =>
    c.text(requireOwnItem(c, memory, (await requireFields(c, "myId")).myId).temporaryOpinion),
  );
  service.post("/worknotice/worknotice!saveIdea.action", async (c) => {
    const { myId, idea } = await requireFields(c, "myId", "idea", "saveIdeaFlag");
    const item = requireOwnItem(c, memory, myId);
    // A draft can't be changed after the notice has been dealt with.
    if (item.list !== "todo") return c.json(false);
    item.temporaryOpinion = idea;
    return c.json(true);
  });
  service.post("/worknotice/worknotice!approveOperate.action", async (c) => {
    const sent = await requireFields(
      c,
      "creUserId",
      "recordid",
      "loginorgID",
      "loginUserId",
      "idea",
      "approveUserID",
    );
    return act(c, sent.recordid, sent.loginUserId, (item) => {
      finishWork(memory, item, { opName: "审批通过", receiveName: "" }, sent.idea);
      // Each reader gets an item with the stage's button on a form of its own, so the notice can
      // be handled further from there.
      for (const { id } of readersOf(item)) deliver(memory, item, id, { ownForm: transferStage });
    });
  });
  service.post("/worknotice/worknotice!sendBack.action", async (c) => {
    const sent = await requireFields(
      c,
      "recordid",
      "loginUserID",
      "orgID",
      "idea",
      "recUserID",
      "title",
      "creUserID",
    );
    return act(c, sent.recordid, sent.loginUserID, (item) => {
      finishWork(memory, item, { opName: "退回", receiveName: "" }, sent.idea);
      // The creator's item carries its own flag, where the readers' items carry the button.
      deliver(memory, item, sent.creUserID, { ownForm: { flag: "4" } });
    });
  });
  service.post("/worknotice/worknotice!banJie.action", async (c) => {
    const { userid, recordid } = await requireFields(
      c,
      "userid",
      "orgId",
      "recordid",
      "worknoticeflowinfoID",
    );
    // The opinion is optional here, unlike in approving and returning.
    const { idea } = await readFields(c, "idea");
    // The word "null" would otherwise be stored as if somebody had written it.
    if (idea === "null") refuse("a missing opinion was sent as a word");
    return act(c, recordid, userid, (item) =>
      finishWork(memory, item, { opName: "办结", receiveName: "" }, idea),
    );
  });
  service.post("/worknotice/worknotice!yueBi.action", async (c) => {
    const { userid, recordid } = await requireFields(c, "userid", "recordid");
    // Doesn't use act, because marking a notice that is already read must still succeed: markRead
    // looks at the outcome. A record without an item gives false and so a refusal.
    const isRead = markRead(memory, itemOfRecord(memory, recordid, requireSelf(c, userid)));
    return c.json(isRead ? done : refused);
  });
  return service;

  // The sender must be the user named, and the item must be that user's own for the record.
  function act(c: Context<SenderEnv>, recordId: string, userId: string, change: (item: WorkItem) => void) {
    const item = itemOfRecord(memory, recordId, requireSelf(c, userId));
    // Also catches an item that wasn't found. A repeated approval stops here, so readers don't get
    // the notice twice.
    if (item?.list !== "todo") return c.json(refused);
    change(item);
    return c.json(done);
  }
}

/**
 * The form holds names, not ids, joined by 、. Whole names are compared, so a short name inside a
 * longer one doesn't match, but colleagues of the same name all do. Without the field nobody
 * matches.
 */
const readersOf = ({ document }: WorkItem) =>
  colleagues.filter(({ name }) => String(document.form.recUserNames).split("、").includes(name));
