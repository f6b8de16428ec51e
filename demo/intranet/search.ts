/*
 * Answers a search with one page of matching items, reshaped into the rows that the client reads.
 * It needs c.var.sent, which requireSignature fills, and leaves the paging to pageFrom.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import { channelNameOf } from "./channels.ts";
import { pageFrom, siteOf } from "./lists.ts";
import type { SignedEnv } from "./signing.ts";
import { dateOf, itemsOf } from "./store.ts";

/** Searches all channels of a site. Without a word it finds everything, newest first. */
export function search(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/global/search.do", (c) => {
    const { sent } = c.var;
    const word = String(sent.Key ?? "").trim();
    // The match is case-sensitive. Sorting is stable, so among items of the same day those sent in
    // by people stay ahead of the published ones, as itemsOf lists them.
    const found = itemsOf(memory)
      .filter(({ site, title, lead }) => site === siteOf(sent) && `${title} ${lead}`.includes(word))
      .toSorted((one, other) => one.daysAgo - other.daysAgo);
    const { data, pageCount } = pageFrom(found, sent.pageNo, sent.pageSize);
    const rows = data.map((item) => ({
      title: item.title,
      addTime: dateOf(item),
      className: channelNameOf(item.channel),
      classFlag: item.channel,
      contentId: String(item.id),
    }));
    return c.json({ success: "true", pageCount, data: rows });
  });
  return service;
}
