/*
 * Serves leaders and learning classes together with the articles that belong to them. An article
 * belongs to a leader or a class when its list field holds that one's id, so both kinds are found
 * by the same filter. The rows are reshaped to the field names of this interface, and the total
 * sits inside a page object and not beside the data.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import { leaderList, learningClasses } from "./content/people.ts";
import { pageFrom } from "./lists.ts";
import type { SignedEnv } from "./signing.ts";
import { type Item, itemsOf, reactionsOf, undatedRow } from "./store.ts";

/** The leaders with what they do, and the learning classes with what they read: both come from another system. */
export function leaders(memory: Memory) {
  const service = new Hono<SignedEnv>();
  const listed = (list: string) => itemsOf(memory).filter((item) => item.list === list);
  service.post("/content/tarnalLeaderInfoPush.do", (c) => c.json({ success: "true", data: leaderList }));
  service.post("/content/tarnalLeaderContentPush.do", (c) => {
    const { leaderId, page, size } = c.var.sent;
    // The id is made into text because the filter compares strictly and an item's list is a
    // string.
    const { data, totalCount } = pageFrom(listed(String(leaderId)), page, size);
    const rows = data.map((item) => {
      // This interface calls the reader's own like "like_", so it is taken out and put back under
      // that name.
      const { like, ...reactions } = reactionsOf(memory, c.var.reader, String(item.id), item.likes);
      return { ...foreignRow(item), ...reactions, like_: like };
    });
    return c.json({ success: "true", page: { totalCount }, data: rows });
  });
  service.post("/content/tarnalStudentClassInfoPush.do", (c) => {
    const data = learningClasses.map(({ classId, className }) => ({
      classId,
      className,
      contentArray: listed(classId).slice(0, 3).map(undatedRow),
    }));
    return c.json({ success: "true", data });
  });
  service.post("/content/tarnalStudentContentPush.do", (c) => {
    const { classId, pageNo, pageSize } = c.var.sent;
    const { data, totalCount } = pageFrom(listed(String(classId)), pageNo, pageSize);
    const rows = data.map((item) => ({ ...foreignRow(item), classId }));
    return c.json({ success: "true", page: { totalCount }, data: rows });
  });
  return service;
}

/** Their records have an id in place of a content id, and say when they were made. */
function foreignRow(item: Item) {
  // The content id moves to "id", and addTime stays although createTime repeats it.
  const { contentId, ...row } = undatedRow(item);
  return { id: contentId, ...row, createTime: row.addTime };
}
