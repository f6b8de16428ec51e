import { Hono } from "hono";
import type { Account } from "../../data/accounts.ts";
import type { Memory } from "../../memory.ts";
import { faceOf } from "../content/faces.ts";
import { writeBody } from "../content/writing.ts";
import { pageFrom, siteOf } from "../lists.ts";
import type { SignedEnv } from "../signing.ts";
import { dateOf, type Item, itemsOf, picturesOf, reactionsOf } from "../store.ts";
import { isWork, shortNameOf } from "./works.ts";

/** The feed shows what is recent; older works stand in the lists of their channels. */
const RECENT = 10;

/** The works of all kinds in one feed, of a site or of one organisation. */
export function feed(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/tarnmanCourierStation/merge.do", (c) => {
    const { sent, reader } = c.var;
    const { origin } = new URL(c.req.url);
    const found = itemsOf(memory).filter(
      (item) =>
        isWork(item) &&
        item.site === siteOf(sent) &&
        item.daysAgo <= RECENT &&
        (!sent.orgCode || item.orgCode === sent.orgCode),
    );
    const { data, pageCount } = pageFrom(found, sent.pageNo, sent.pageSize);
    const rows = data.map((item) => describe(memory, reader, item, `${origin}/services/intranet`));
    return c.json({ success: "true", pageCount, data: rows });
  });
  return service;
}

function describe(memory: Memory, reader: Account, item: Item, intranet: string) {
  const author = item.writer ?? item.source;
  const face = faceOf(author);
  const { like, focus, collection } = reactionsOf(memory, reader, String(item.id));
  const pictures = picturesOf(item);
  return {
    channelCode: item.channel,
    contentId: String(item.id),
    title: item.title,
    headPhoto: face ? `${intranet}/upload/portrait-${face}.jpg` : null,
    authorName: author,
    authorOrgName: item.department,
    orgShortendName: shortNameOf(item),
    orgCode: item.orgCode,
    appearStartDateTime: dateOf(item),
    // The first picture of somebody who is presented is their portrait, which stands above already.
    imgUrl: pictures[item.channel === "STAFF_PRESENCE" && pictures.length > 1 ? 1 : 0] ?? "",
    content:
      item.channel === "PHOTOGRAPHY_WORKS" ? pictures.map((address) => `img:${address}`) : writeBody(item),
    like,
    attention: focus,
    collect: collection,
  };
}
