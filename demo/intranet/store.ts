import type { Account } from "../data/accounts.ts";
import { dayBefore, secondNow } from "../dates.ts";
import type { Memory } from "../memory.ts";
import { published } from "./content/index.ts";
import type { Topic } from "./content/topics.ts";
import { createGuestBook, type GuestMessage } from "./guestBook/store.ts";
import type { Scene } from "./pictures/scenes.ts";

/** Whatever the intranet publishes: an article, a video, a rule, a work of its people. */
export interface Item {
  id: number;
  site: string;
  /** The channel by whose code the item is opened. */
  channel: string;
  /** The list within that channel: a kind of media or video, a leader, a learning class. */
  list?: string;
  title: string;
  subtitle?: string;
  daysAgo: number;
  time: string;
  organisation: string;
  department: string;
  /** The medium that an article comes from, or the person who wrote it or is presented. */
  source?: string;
  /** Who has sent in a work about somebody else. */
  writer?: string;
  /** The code of their organisation. */
  orgCode?: string;
  videoKind?: string;
  /** What its sentences are about. */
  topic: Topic;
  /** The article's first paragraph. */
  lead: string;
  /** The whole text of an item that has one of its own. */
  body?: string[];
  /** The scenes on its pictures; the first one stands in the lists. */
  scenes: Scene[];
  /** The addresses of uploaded pictures, in place of scenes. */
  pictures?: string[];
  /** The address of an uploaded video. */
  video?: string;
  /** Names of its attachments. */
  files: string[];
  hasVideo: boolean;
  flags: string[];
  likes: number;
  views: number;
}

export const markKinds = ["like", "follow", "collect", "view"] as const;
export type MarkKind = (typeof markKinds)[number];

/** What somebody has done with an item; nobody does it twice. */
export interface Mark {
  kind: MarkKind;
  person: string;
  /** The item's id, or "g" and the id of a guest-book message. */
  key: string;
  /** Since when. */
  date: string;
}

export interface IntranetMemory {
  /** The codes of the organisations to which people belong; "-" leads one that has been closed. */
  membership: Record<string, string[]>;
  /** Newest first, like all that shows in the order of its making. */
  marks: Mark[];
  /** What people have sent in since the start. */
  works: Item[];
  /** Uploaded pictures and videos, by the names in their addresses. */
  files: Map<string, File>;
  guestBook: GuestMessage[];
}

const firstMarks: [kind: MarkKind, person: string, key: string, daysAgo: number][] = [
  ["collect", "uam01", "104", 1],
  ["like", "uam01", "103", 2],
  ["follow", "uam01", "476", 2],
  ["collect", "uam01", "g199", 3],
  ["like", "uam01", "471", 3],
  ["collect", "uam01", "482", 5],
  ["like", "uam02", "474", 6],
  ["follow", "uam01", "107", 6],
];

export const createIntranet = (): IntranetMemory => ({
  membership: { uam01: ["I01"], uam02: ["I01", "I02", "I07", "-I03"], uam03: ["I01"] },
  marks: firstMarks.map(([kind, person, key, daysAgo]) => ({ kind, person, key, date: dayBefore(daysAgo) })),
  works: [],
  files: new Map(),
  guestBook: createGuestBook(),
});

export const itemsOf = (memory: Memory): Item[] => [...memory.intranet.works, ...published];

export const findItem = (memory: Memory, id: unknown) =>
  itemsOf(memory).find((item) => String(item.id) === String(id));

const findMark = (memory: Memory, kind: MarkKind, person: string, key: string) =>
  memory.intranet.marks.find((mark) => mark.kind === kind && mark.person === person && mark.key === key);

export const countMarks = (memory: Memory, kind: MarkKind, key: string) =>
  memory.intranet.marks.filter((mark) => mark.kind === kind && mark.key === key).length;

export function setMark(memory: Memory, kind: MarkKind, { name }: Account, key: string, isOn = true) {
  const { intranet } = memory;
  const known = findMark(memory, kind, name, key);
  if (isOn && !known) intranet.marks.unshift({ kind, person: name, key, date: dayBefore(0) });
  if (!isOn) intranet.marks = intranet.marks.filter((mark) => mark !== known);
}

export const dateOf = ({ daysAgo }: Item) => dayBefore(daysAgo);

/** The addresses of an item's pictures. */
export const picturesOf = ({ id, scenes, pictures }: Item): string[] =>
  pictures ?? scenes.map((_, place) => `/upload/${id}${place ? `-${place + 1}` : ""}.jpg`);

export const fileAddressOf = ({ id, files }: Item, place = 0) =>
  files[place] ? `/upload/${id}${place ? `-${place + 1}` : ""}.${files[place].split(".").at(-1)}` : "";

export const videoOf = ({ id, video, hasVideo }: Item) => video ?? (hasVideo ? `/upload/${id}.webm` : "");

/** An item as lists show it. */
export function rowOf(item: Item) {
  const { id, flags } = item;
  return {
    contentId: String(id),
    channelCode: item.channel,
    title: item.title,
    summary: item.lead,
    imgUrl: picturesOf(item)[0] ?? "",
    fileUrl: fileAddressOf(item),
    videoUrl: videoOf(item),
    appearStartDateTime: dateOf(item),
    // Nothing is from the future, not even early in the morning.
    addTime: [`${dateOf(item)} ${item.time}`, secondNow()].sort()[0]!,
    issueOrgName: item.organisation,
    issueDepName: item.department,
    sourceName: item.source ?? "",
    topFlag: flags.includes("top") ? "1" : "0",
    hotFlag: flags.includes("hot") ? "1" : "0",
    newFlag: flags.includes("new") ? "true" : "false",
  };
}

/** What comes from another system tells when it was added, not since when it shows, and names no channel. */
export function undatedRow(item: Item) {
  const { appearStartDateTime: _date, channelCode: _channel, ...row } = rowOf(item);
  return row;
}

/** What the reader has made of an item, and how many others have. */
export function reactionsOf(memory: Memory, { name }: Account, key: string, likesBefore = 0) {
  const has = (kind: MarkKind) => String(findMark(memory, kind, name, key) !== undefined);
  return {
    like: has("like"),
    focus: has("follow"),
    collection: has("collect"),
    thumbUpCount: String(likesBefore + countMarks(memory, "like", key)),
  };
}
