/*
 * Takes in files that people send and answers requests for pictures, videos and attachments.
 * Uploads are kept in memory.intranet.files under the name in their address, and the GET route
 * looks there first. Other names are read as a portrait or as an item's id with a place and an
 * extension; from these the answer is drawn or made on request, or taken from the one built-in
 * clip.
 */
import { type Context, Hono } from "hono";
import { makeFile } from "../documents/files/making.ts";
import type { Memory } from "../memory.ts";
import { refuse } from "../requests.ts";
import clip from "./clip.webm?inline";
import { faceOf } from "./content/faces.ts";
import { drawPortrait } from "./pictures/portraits.ts";
import { drawScene } from "./pictures/scenes.ts";
import { findItem } from "./store.ts";

/**
 * The clip is imported as a data URL. What follows the comma is base64, and atob gives one
 * character for each byte, so the character codes are the bytes. This is done once, when the
 * module loads.
 */
const clipBytes = Uint8Array.from(atob(clip.split(",")[1]!), (letter) => letter.charCodeAt(0));

/** Pictures, videos and attachments; phones and players fetch them by their addresses alone. */
export function uploads(memory: Memory) {
  const service = new Hono();
  addSending(service, memory);
  service.get("/upload/:name", async (c) => {
    const name = c.req.param("name");
    const kept = memory.intranet.files.get(name);
    if (kept) return answerPart(c, new Uint8Array(await kept.arrayBuffer()), safeTypeOf(kept));
    const portrait = /^portrait-(\d+)\.jpg$/.exec(name);
    if (portrait) return answerDrawing(c, drawPortrait(Number(portrait[1])));
    // "104-2.jpg" gives id 104, place 2 and jpg; "104.jpg" gets place 1. A name of another form
    // leaves the id undefined, which no item has, so it ends as not found.
    const [, id, place = "1", extension] = /^(\d+)(?:-(\d+))?\.(\w+)$/.exec(name) ?? [];
    const item = findItem(memory, id);
    if (!item) return c.notFound();
    // This comes before the checks of faces and scenes, so a webm address of a known item gets the
    // clip whatever its place.
    if (extension === "webm") return answerPart(c, clipBytes, "video/webm");
    const face = item.channel === "STAFF_PRESENCE" && place === "1" && faceOf(item.source);
    if (face) return answerDrawing(c, drawPortrait(face));
    if (extension === "jpg") {
      // Places count from 1 and scenes from 0. For "104-2.jpg" this takes scenes[1] and passes 104
      // + 14 = 118, so the pictures of one item get different numbers.
      const scene = item.scenes[Number(place) - 1];
      return scene ? answerDrawing(c, drawScene(scene, item.id + Number(place) * 7)) : c.notFound();
    }
    const file = item.files[Number(place) - 1];
    // The extension must be that of the attachment at this place, so a pdf can't be fetched under
    // a docx address.
    if (!file?.endsWith(`.${extension}`)) return c.notFound();
    const content = makeFile(file, { title: item.title, form: {} }) as Uint8Array<ArrayBuffer>;
    return c.body(content, 200, { "Content-Type": "application/octet-stream" });
  });
  return service;
}

/** Pictures and videos that people send in come without a signature, before the work that they belong to. */
function addSending(service: Hono, memory: Memory) {
  for (const [operation, field] of [
    ["multiUploadImage", "imageUrl"],
    ["multiUploadMedia", "fileUrl"],
  ] as const) {
    service.post(`/app/${operation}.do`, async (c) => {
      const parts = await c.req.parseBody();
      const file = parts.filename ?? parts.icon;
      if (!(file instanceof File)) return refuse("missing: the file in the part filename or icon");
      if (!parts.siteId || !c.req.query("type")) refuse("missing: siteId or type");
      // The first upload gets 11 and the name "u11", the next 12. The numbers stay unique only as
      // long as nothing is taken out of the map. The leading "u" keeps these names apart from
      // those of items and portraits.
      const resId = 11 + memory.intranet.files.size;
      const name = `u${resId}.${/\.(\w+)$/.exec(file.name)?.[1] ?? "jpg"}`;
      memory.intranet.files.set(name, file);
      return c.json({ success: "true", data: { [field]: `/upload/${name}`, resId } });
    });
  }
}

/** Whoever uploads a file names its type. */
const safeTypeOf = ({ type }: File) => (/^(image|video)\//.test(type) ? type : "application/octet-stream");

const answerDrawing = (c: Context, drawing: string) =>
  c.body(drawing, 200, { "Content-Type": "image/svg+xml", "Cache-Control": "max-age=86400" });

/** Players ask for a video piece by piece. */
function answerPart(c: Context, content: Uint8Array<ArrayBuffer>, type: string) {
  const headers = { "Content-Type": type, "Accept-Ranges": "bytes" };
  // Without a range, or with one of another form such as several ranges at once, the whole content
  // is sent with status 200.
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(c.req.header("range") ?? "") ?? [];
  if (from === undefined || !(from || to)) return c.body(content, 200, headers);
  const last = content.length - 1;
  // "-500" means the last 500 bytes.
  const start = from ? Number(from) : Math.max(0, content.length - Number(to));
  // Both ends are inclusive. Of 1000 bytes, "bytes=900-2000" gives 900 to 999, and "bytes=-500"
  // gives 500 to 999.
  const end = from && to ? Math.min(Number(to), last) : last;
  // A start behind the last byte can't be met: "bytes=1000-" of 1000 bytes gets 416 and the true
  // length.
  if (start > end) return c.body(null, 416, { "Content-Range": `bytes */${content.length}` });
  return c.body(content.slice(start, end + 1), 206, {
    ...headers,
    "Content-Range": `bytes ${start}-${end}/${content.length}`,
  });
}
