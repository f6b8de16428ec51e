/*
 * Assembles the intranet's service from its parts. The desktop's sign-in and the uploads are
 * mounted beside the signed area, and everything else sits under /app behind one signature check.
 * That check also supplies what the handlers read from the context, the sent fields and the
 * reader, so a part that needs these belongs in the list below.
 */
import { Hono } from "hono";
import { cors } from "hono/cors";
import type { Memory } from "../memory.ts";
import { articles } from "./articles.ts";
import { channels } from "./channels.ts";
import { feed } from "./community/feed.ts";
import { personalCentre } from "./community/personalCentre.ts";
import { publishing } from "./community/publishing.ts";
import { desktopSignIn } from "./desktop.ts";
import { frontPage } from "./frontPage.ts";
import { guestBookReading } from "./guestBook/reading.ts";
import { guestBookWriting } from "./guestBook/writing.ts";
import { institution } from "./institution.ts";
import { leaders } from "./leaders.ts";
import { lists } from "./lists.ts";
import { organisations } from "./organisations.ts";
import { performance } from "./performance.ts";
import { reactions } from "./reactions.ts";
import { search } from "./search.ts";
import { requireSignature, type SignedEnv } from "./signing.ts";
import { uploads } from "./uploads.ts";

/** Signs the client's requests to the intranet; the installation's settings hold the same value. */
export const demoIntranetKey = "StandInIntranetSigningKey2024abc";

const parts = [
  articles,
  channels,
  feed,
  frontPage,
  guestBookReading,
  guestBookWriting,
  institution,
  leaders,
  lists,
  organisations,
  performance,
  personalCentre,
  publishing,
  reactions,
  search,
];

/** The company's intranet: what it publishes, and what its people make of it. */
export function intranet(memory: Memory, key: string) {
  const service = new Hono();
  // Sandboxed pages send "null" as their origin.
  service.use(cors({ origin: "null" }));
  // This route's path also begins with /app. It has to be registered before the signed area,
  // because Hono runs handlers in order and the signature check would otherwise come first.
  service.route("/", desktopSignIn(memory, key));
  service.route("/", uploads(memory));
  const signed = new Hono<SignedEnv>();
  // The check must precede the parts, since middleware only covers routes registered after it.
  signed.use(requireSignature(memory, key));
  for (const part of parts) signed.route("/", part(memory));
  service.route("/app", signed);
  return service;
}
