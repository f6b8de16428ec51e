import type { Account } from "../data/accounts.ts";
import { dayBefore } from "../dates.ts";
import type { Memory } from "../memory.ts";
import { published } from "./content/index.ts";
import type { Topic } from "./content/topics.ts";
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
}

export interface IntranetMemory {
  /** The codes of the organisations to which people belong; "-" leads one that has been closed. */
  membership: Record<string, string[]>;
  /** Newest first, like all that shows in the order of its making. */
  marks: Mark[];
}

export const createIntranet = (): IntranetMemory => ({
  membership: { uam01: ["I01"], uam02: ["I01", "I02", "I07", "-I03"], uam03: ["I01"] },
  marks: [
    { kind: "collect", person: "uam01", key: "104" },
    { kind: "like", person: "uam01", key: "103" },
    { kind: "follow", person: "uam01", key: "106" },
  ],
});

export const itemsOf = (_memory: Memory): Item[] => published;

export const findItem = (memory: Memory, id: unknown) =>
  itemsOf(memory).find((item) => String(item.id) === String(id));

const isSame = (one: Mark, other: Mark) =>
  one.kind === other.kind && one.person === other.person && one.key === other.key;

export const hasMark = (memory: Memory, mark: Mark) =>
  memory.intranet.marks.some((known) => isSame(known, mark));

export const countMarks = (memory: Memory, kind: MarkKind, key: string) =>
  memory.intranet.marks.filter((mark) => mark.kind === kind && mark.key === key).length;

export function setMark(memory: Memory, mark: Mark, isOn = true) {
  const others = memory.intranet.marks.filter((known) => !isSame(known, mark));
  if (isOn === others.length < memory.intranet.marks.length) return;
  memory.intranet.marks = isOn ? [mark, ...others] : others;
}

export const dateOf = ({ daysAgo }: Item) => dayBefore(daysAgo);
export const pictureOf = ({ id, scenes }: Item) => (scenes.length > 0 ? `/upload/${id}.jpg` : "");

/** An item as lists show it. */
export function rowOf(item: Item) {
  const { id, flags } = item;
  return {
    contentId: String(id),
    channelCode: item.channel,
    title: item.title,
    summary: item.lead,
    imgUrl: pictureOf(item),
    appearStartDateTime: dateOf(item),
    addTime: `${dateOf(item)} ${item.time}`,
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
  const has = (kind: MarkKind) => String(hasMark(memory, { kind, person: name, key }));
  return {
    like: has("like"),
    focus: has("follow"),
    collection: has("collect"),
    thumbUpCount: String(likesBefore + countMarks(memory, "like", key)),
  };
}
