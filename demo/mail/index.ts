/*
 * Leads a user of the OA service into the mail site and serves that site. mailEntry checks the OA
 * token, makes a key and stores its owner in memory.mailKeys; the routes of mail find the person
 * again by the key in the query. Which mails were opened is kept in memory.readMails, from which
 * the inbox tells read from unread.
 */
import { type Context, Hono } from "hono";
import { cors } from "hono/cors";
import type { OaServer } from "../data/departments.ts";
import { mails } from "../data/mails.ts";
import { answerFile, makeFile } from "../documents/files/making.ts";
import type { SenderEnv } from "../gateway.ts";
import { type Memory, nextId } from "../memory.ts";
import { refuse, requireFields } from "../requests.ts";
import { requireOaUser } from "../sessions.ts";
import { inboxPage, mailPage, messagePage } from "./pages.ts";

/** The secretary's office hasn't given this person a mailbox yet. */
const WITHOUT_MAIL = "1005";

/** The OA service lets its users into the mail site. */
export function mailEntry(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  service.get("/waitdo/waitdo!getMailDetail.action", async (c) => {
    const { token } = await requireFields(c, "token", "encryption");
    const userId = requireOaUser(memory, token, server);
    // This returns before a key is made, so the client gets an empty address and a text to show.
    if (userId === WITHOUT_MAIL) return c.json({ enterUrl: "", msgText: "您尚未开通邮箱" });
    // Keys are counted, "k1", "k2" and so on. Nothing here removes one, so it serves for many
    // pages, unlike a one-time ticket.
    const key = nextId(memory, "k");
    memory.mailKeys.set(key, userId);
    return c.json({ enterUrl: `/inbox?key=${key}`, msgText: "" });
  });
  return service;
}

/** The mail site, as phones show it. A key names the person on each of its pages. */
export function mail(memory: Memory) {
  const site = new Hono();
  // Browsers send the origin "null" for pages without an origin of their own, such as local files;
  // this lets their scripts read the answers.
  site.use(cors({ origin: "null" }));
  const ownerOf = (c: Context) => memory.mailKeys.get(c.req.query("key") ?? "");
  // The owner is bound first, which leaves the function of an id that inboxPage needs. A mail
  // marked as read in the data counts as read for everybody, one in readMails only for its owner.
  const isRead = (owner: string) => (id: string) =>
    memory.readMails.has(`${owner} ${id}`) || mails.some((known) => known.id === id && known.isRead);

  site.get("/inbox", (c) => {
    const owner = ownerOf(c);
    return c.html(
      owner ? inboxPage(c.req.query("key")!, isRead(owner)) : messagePage("登录已失效，请重新打开邮箱"),
    );
  });
  site.get("/mails/:id", (c) => {
    const owner = ownerOf(c);
    const found = mails.find(({ id }) => id === c.req.param("id"));
    if (!owner || !found) return c.html(messagePage("邮件不存在或登录已失效"));
    // Only a mail that is really shown gets here. Opening it again changes nothing, as this is a
    // set.
    memory.readMails.add(`${owner} ${found.id}`);
    return c.html(mailPage(c.req.query("key")!, found, owner, new URL(c.req.url).origin));
  });
  site.get("/files/:id", (c) => {
    if (!ownerOf(c)) return refuse("no key of the mail site", 401);
    // The file is looked for in all mails because its address doesn't name one; the subject found
    // along the way becomes its title.
    for (const { subject, files } of mails) {
      const file = files.find(({ id }) => id === c.req.param("id"));
      if (file) return answerFile(c, makeFile(file.name, { title: subject, form: {} }), file.name);
    }
    return refuse(`no such file: ${c.req.param("id")}`, 404);
  });
  return site;
}
