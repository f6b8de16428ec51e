/*
 * Keeps drafts of opinions on work items and a list of stock phrases for each person. Drafts live
 * on the item and can be replaced while it is in the to-do list; phrases live in memory under the
 * user's id. Both draft routes begin with findItem, which finds the item by what the sender may
 * read, and saving then demands ownership on top.
 */
import { type Context, Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { requireFields } from "../../requests.ts";
import { findReadable, requireOwnItem, requireSealKind, requireSelf } from "../access.ts";
import { detailOf } from "../showing/details.ts";
import type { WorkItem } from "../store.ts";

/**
 * Follows each phrase, the last one included, so two phrases end up as "a|$|b|$|".
 */
const separator = "|$|";
const firstPhrases = ["已阅。", "请领导审批。"];

/** Opinions that are being written, and each person's common phrases. */
export function opinionWriting(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!getTempIdea.action", async (c) => {
    const { userId, temporaryOpinion } = await findItem(c);
    // Secretaries look at their leader's documents, but not at what the leader is still writing.
    return c.text(c.var.sender.oa.includes(userId) ? temporaryOpinion : "");
  });
  service.post("/flow/flow!saveTempIdea.action", async (c) => {
    // Reading rights are wider than the right to write, so the item that was found is checked
    // again as the sender's own.
    const item = requireOwnItem(c, memory, (await findItem(c, "sendClass")).id);
    const { idea } = await requireFields(c, "idea");
    // Once the item has left the to-do list its draft stays as it is.
    if (item.list !== "todo") return c.json(false);
    item.temporaryOpinion = idea;
    return c.json(true);
  });
  service.post("/flow/flow!getCommonIdea.action", async (c) => {
    const userId = requireSelf(c, (await requireFields(c, "userid")).userid);
    return c.text(
      phrasesOf(userId)
        .map((phrase) => phrase + separator)
        .join(""),
    );
  });
  service.post("/flow/flow!saveCommonIdea.action", async (c) => {
    const sent = await requireFields(c, "userId", "userName", "commonIdea", "orgId");
    const userId = requireSelf(c, sent.userId);
    // Builds a new array rather than pushing, because firstPhrases is shared by everybody without
    // a list. The first save thus copies the two standard phrases into the person's own list.
    // Repeated phrases are kept.
    memory.phrases.set(userId, [...phrasesOf(userId), sent.commonIdea]);
    return c.text("保存常用批示对象成功");
  });
  return service;

  function phrasesOf(userId: string) {
    return memory.phrases.get(userId) ?? firstPhrases;
  }

  // The forSaving names are demanded only of documents that match the three values below; for
  // others they have no effect.
  async function findItem(c: Context<SenderEnv>, ...forSaving: string[]): Promise<WorkItem> {
    const item = findReadable(c, memory, (await requireFields(c, "workitemid")).workitemid);
    await requireSealKind(c, item);
    const { state, subflag, fType } = detailOf(item);
    // Only this combination of state, subflag and fType has to bring the additional fields.
    if (state === "SW" && subflag === "00" && fType === "01") {
      await requireFields(c, "subFlag", "fileTypeId", "recordId", "deptId", "userId", ...forSaving);
    }
    return item;
  }
}
