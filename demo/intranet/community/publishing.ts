/*
 * Takes in the works that people send and puts them at the head of the shared list in memory. Each
 * entry of kinds becomes a route of its own: frameOf fills in the fields common to all works, the
 * entry's function lays its own over them, and the files named are looked up among the uploads
 * before the work is stored. Uploading therefore has to come first.
 */
import { Hono } from "hono";
import type { Account } from "../../data/accounts.ts";
import { departmentOf } from "../../data/departments.ts";
import { colleagues } from "../../data/people.ts";
import type { Memory } from "../../memory.ts";
import { nameOf } from "../guestBook/store.ts";
import { siteOf } from "../lists.ts";
import { organisationsByCode } from "../organisations.ts";
import { refuseIntranet, type SignedEnv } from "../signing.ts";
import type { Item } from "../store.ts";

type Sent = Record<string, any>;

/**
 * Links an account to a colleague by phone number, not by name. Without a match the result is
 * undefined, so callers need the optional chaining they use.
 */
export const colleagueBehind = ({ phone }: Account) => colleagues.find(({ mobile }) => mobile === phone);

/** The works that people send in; their pictures and videos have been uploaded before. */
const kinds: Record<string, (sent: Sent) => Partial<Item>> = {
  submitPhoto: (sent) => ({ channel: "PHOTOGRAPHY_WORKS", pictures: picturePaths(sent) }),
  submitVideo: ({ picUrl, videoUrl, videoInfo }) => ({
    channel: "MICRO_VIDEO_WORKS",
    pictures: [picUrl],
    video: videoUrl,
    hasVideo: true,
    videoKind: "OTHER_VIDEO",
    body: [videoInfo],
  }),
  submitStory: ({ picUrl, simpleTitle, content, reportPerson, orgName }) => ({
    channel: "STAFF_PRESENCE",
    pictures: [picUrl],
    subtitle: simpleTitle,
    source: reportPerson,
    department: orgName,
    body: content.split("\n"),
  }),
  submitliterary: ({ simpleTitle, content }) => ({
    channel: "LITERATURE_WORKS",
    subtitle: simpleTitle,
    body: content.split("\n"),
  }),
};

/**
 * Reads relatePath-1 to relatePath-9 in that order and skips gaps: with only 1 and 3 sent, the
 * result has two paths.
 */
const picturePaths = (sent: Sent): string[] =>
  Array.from({ length: 9 }, (_, index) => sent[`relatePath-${index + 1}`]).filter(Boolean);

export function publishing(memory: Memory) {
  const service = new Hono<SignedEnv>();
  for (const [operation, read] of Object.entries(kinds)) {
    service.post(`/tarnmanstation/${operation}.do`, (c) => {
      const { sent, reader } = c.var;
      if (!sent.title) refuseIntranet("标题不能为空", "missing: title");
      // The order of the spreads matters: read's fields must come last to replace the empty
      // channel and the false hasVideo of the frame. The empty content and videoInfo come before
      // sent, so that splitting a missing text does not fail.
      const work = { ...frameOf(memory, reader, sent), ...read({ content: "", videoInfo: "", ...sent }) };
      const files = [...(work.pictures ?? []), ...(work.hasVideo ? [work.video] : [])];
      // Uploads are kept without the leading folder, so "/upload/a.jpg" is looked up as "a.jpg".
      const isThere = (path?: string) => memory.intranet.files.has(path?.replace("/upload/", "") ?? "");
      const needsPicture = work.channel !== "LITERATURE_WORKS";
      // Literature may come without files, and every is true for an empty list; the other channels
      // need at least one.
      if ((needsPicture && files.length === 0) || !files.every(isThere)) {
        refuseIntranet("请先上传文件", "a work names a file that was not uploaded");
      }
      memory.intranet.works.unshift(work);
      return c.json({ success: "true" });
    });
  }
  return service;
}

function frameOf(memory: Memory, reader: Account, sent: Sent): Item {
  const orgCode = sent.orgId ?? memory.intranet.membership[reader.name]?.[0];
  const department = departmentOf(colleagueBehind(reader)?.departments[0] ?? "");
  // The id depends on how many works are stored, so it must be worked out before the new one is
  // added: with two in the list, the next gets 405.
  return {
    id: 403 + memory.intranet.works.length,
    site: siteOf(sent),
    channel: "",
    title: sent.title,
    lead: String(sent.content ?? sent.videoInfo ?? "").split("\n")[0]!,
    daysAgo: 0,
    time: new Date().toTimeString().slice(0, 8),
    organisation: organisationsByCode[orgCode]?.name ?? "",
    department: department?.name ?? "",
    writer: nameOf(reader),
    source: nameOf(reader),
    orgCode,
    topic: "culture",
    scenes: [],
    files: [],
    hasVideo: false,
    flags: [],
    likes: 0,
    views: 0,
  };
}
