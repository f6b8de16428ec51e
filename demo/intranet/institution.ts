/*
 * Lists the institution's news and serves the details behind each entry. The list puts two fixed
 * daily entries before the news, and each entry carries a type that the client sends back to ask
 * for its details. Types 1 and 2 lead to the menu and the meetings, which have no content id.
 */
import { Hono } from "hono";
import { dayBefore } from "../dates.ts";
import type { Memory } from "../memory.ts";
import { bookings, menu } from "./content/daily.ts";
import { writeBody } from "./content/writing.ts";
import { pageFrom, siteOf } from "./lists.ts";
import { refuseIntranet, type SignedEnv } from "./signing.ts";
import { dateOf, findItem, itemsOf } from "./store.ts";

/** The institution's own news, with today's menu and today's meetings on top. */
export function institution(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/institutions/dynamic.do", (c) => {
    const { sent } = c.var;
    const news = itemsOf(memory)
      .filter(({ channel, site }) => channel === "INSTITUTION_DYNAMIC" && site === siteOf(sent))
      .map((item) => ({
        type: "3",
        title: item.title,
        addTime: dateOf(item),
        className: item.list,
        contentId: String(item.id),
        modelId: "JGDT",
      }));
    const daily = [
      { type: "1", name: "今日菜单" },
      { type: "2", name: "今日会议室安排" },
    ];
    // The daily entries are part of what is paged: with ten to a page, the first page holds these
    // two and eight news items, and they count towards pageCount.
    const { data, pageCount } = pageFrom([...daily, ...news], sent.pageNo, sent.pageSize);
    return c.json({ success: "true", pageCount, data });
  });
  service.post("/institutions/detail.do", (c) => {
    const { type, contentId } = c.var.sent;
    if (type === "1") return c.json({ success: "true", data: menu });
    if (type === "2") return c.json({ success: "true", data: bookings(dayBefore(0)) });
    // Any other type, such as the list's "3", is looked up by its content id.
    const item = findItem(memory, contentId) ?? refuseIntranet("内容不存在或已下线");
    const data = {
      title: item.title,
      appearStartDateTime: dateOf(item),
      author: item.organisation,
      creator: item.department,
      jt_JGDT_CONTENT: writeBody(item),
    };
    return c.json({ success: "true", data });
  });
  return service;
}
