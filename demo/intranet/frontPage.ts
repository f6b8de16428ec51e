/*
 * Puts together the two answers behind the first page from the shared table of content. Both go
 * through one helper that takes the first few items of a channel on a site, and the rows are then
 * shaped by the store. News and presented colleagues follow the site asked for, while the other
 * channels are read from site 3 whatever the request says.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import { workFields } from "./community/works.ts";
import { siteOf } from "./lists.ts";
import type { SignedEnv } from "./signing.ts";
import { type Item, itemsOf, rowOf, undatedRow } from "./store.ts";

/** What the intranet's first page recommends. */
export function frontPage(memory: Memory) {
  const service = new Hono<SignedEnv>();
  const latest = (site: string, channel: string, count: number) =>
    itemsOf(memory)
      .filter((item) => item.site === site && item.channel === channel)
      .slice(0, count);
  service.post("/commendPush/listCommendPush.do", (c) => {
    const site = siteOf(c.var.sent);
    // Eight are taken because two lists share them: the first three are the plain news, and the
    // recommendations are the first item plus later ones that have scenes. If the fourth and fifth
    // have none, items 1, 6 and 7 are recommended.
    const news = latest(site, "GROUP_NEWS", 8);
    const rows = (items: Item[]) => items.map(rowOf);
    return c.json({
      success: "true",
      recommend: rows(
        [...news.slice(0, 1), ...news.slice(3).filter(({ scenes }) => scenes.length > 0)].slice(0, 3),
      ),
      tarnNews: rows(news.slice(0, 3)),
      communistWork: rows(latest("3", "COMMUNIST_NEWS", 2)),
      industryDynamic: rows(latest("3", "INDUSTRY_NEWS", 2)),
      tarnmanCourierStation: latest(site, "STAFF_PRESENCE", 5).map((item) => ({
        ...rowOf(item),
        ...workFields(item),
      })),
    });
  });
  service.post("/content/homeGetClassWithInfo.do", (c) => {
    const data = [
      ["学习进行时", "LEARNING_IN_PROGRESS"],
      ["领导动态", "LEADER_NEWS"],
    ].map(([className, channel]) => ({ className, contentInfo: latest("3", channel!, 2).map(undatedRow) }));
    return c.json({ success: "true", data });
  });
  return service;
}
