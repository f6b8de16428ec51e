import { type Account, accounts, firstPassword } from "./data/accounts.ts";
import type { StoreApp } from "./data/apps.ts";
import { createComments } from "./data/comments.ts";
import { createMessages, type PushMessage, type StoredMessage } from "./data/messages.ts";
import { createSecrets, type SecretDocument } from "./data/secrets.ts";
import { createWork } from "./documents/seeds/index.ts";
import type { WorkItem } from "./documents/store.ts";
import { createIntranet, type IntranetMemory } from "./intranet/store.ts";
import type { Misbehaviour } from "./misbehaviour.ts";
import { createSupervised } from "./supervision/seeds.ts";
import type { SupervisedItem } from "./supervision/store.ts";

/** An OA sign-in, known by the login token that the client made for it. */
export interface OaSession {
  account: Account;
  /** Absent while a unified user still chooses between several OA accounts. */
  userId?: string;
  /** True once the same OA account has signed in again elsewhere. */
  replaced: boolean;
}

/** What a service token of the gateway stands for. */
export interface ServiceSession {
  account: Account;
  /** The login token of the OA sign-in behind it, if there is one. */
  oaToken?: string;
}

export interface Sms {
  /** Missing when the request did not say whose phone it is for. */
  phone?: string;
  text: string;
  time: number;
}

/** A message on its way to the phones of its owner. */
export interface Push {
  owner: string;
  message: PushMessage;
  time: number;
}

/** A request that a careful client would not have sent, kept for tests and for the phone's strip. */
export interface Refusal {
  operation: string;
  reason: string;
}

export interface Announcement {
  maintenance_title: string;
  /** JSON text of {type, content}; with a type of true the notice closes by itself. */
  maintenance_info: string;
  shipSecond: string;
  imgAddress: string;
  start_time: string;
}

export interface Right {
  all: boolean;
  one?: boolean;
}

/** All that requests can change. A reset puts everything back as it was at the start. */
export interface Memory {
  accounts: Account[];
  passwords: Map<string, string>;
  oaSessions: Map<string, OaSession>;
  serviceSessions: Map<string, ServiceSession>;
  /** The uids of the unified accounts that are signed in. */
  unifiedSessions: Set<string>;
  /** One-time tickets of the unified-authentication service, with the account each was made for. */
  tickets: Map<string, Account>;
  /** Newest first, like the messages. */
  work: WorkItem[];
  /** The common phrases of those who have added one, by user id. */
  phrases: Map<string, string[]>;
  /** Whose mail a key of the mail site opens, by user id. */
  mailKeys: Map<string, string>;
  /** "user mail" for each mail that has been read. */
  readMails: Set<string>;
  /** The tasks that leaders look after, with who follows them. */
  supervised: SupervisedItem[];
  /** What people have made of the intranet. */
  intranet: IntranetMemory;
  messages: StoredMessage[];
  pushes: Push[];
  /** Whose phone it is, by push token. */
  devices: Map<string, string>;
  quietTimes: Map<string, { nodisturbstart: string; nodisturbend: string }>;
  usage: Record<string, unknown>[];
  comments: Record<string, unknown>[];
  feedback: Record<string, string>[];
  /** Newer versions that the store offers on top of its apps. */
  updates: StoreApp[];
  misbehaviour: Misbehaviour[];
  /** What waits in the system for commercial secrets, and the tokens with which it has let people in. */
  secrets: SecretDocument[];
  secretTokens: Map<string, Account>;
  /** The sign-in names of those whom the legal review admits. */
  legalReviewers: Set<string>;
  /** The maintenance notice in force. */
  announcement?: Announcement;
  /** Who sees no watermark, and who may take screenshots. */
  screenRights: { watermark: Right; screenshot: Right };
  /** The pictures by OA user id, or by employee number for a unified user. */
  avatars: Map<string, File>;
  /** The persons who have registered their face, by identity number. */
  faces: Set<string>;
  /** "uid system" for each account of another system that a unified user has bound. */
  boundSystems: Set<string>;
  /** The sign-in codes that a desktop shows at the moment. */
  desktopCodes: Set<string>;
  /** How many SMS codes for new phones were sent today. */
  deviceCodes: number;
  sms: Sms[];
  /** Phones whose SMS code has run out, until they ask for a new one. */
  expiredCodes: Set<string>;
  refusals: Refusal[];
  /** The last number given out, by the prefix of the ids. */
  lastNumbers: Map<string, number>;
  lastMoment: number;
}

export function createMemory(): Memory {
  const work = createWork();
  const messages = createMessages(work);
  return {
    accounts: structuredClone(accounts),
    passwords: new Map(accounts.map((account) => [account.name, firstPassword])),
    oaSessions: new Map(),
    serviceSessions: new Map(),
    unifiedSessions: new Set(),
    tickets: new Map(),
    work,
    phrases: new Map(),
    mailKeys: new Map(),
    readMails: new Set(),
    supervised: createSupervised(),
    intranet: createIntranet(),
    messages,
    pushes: [],
    devices: new Map(),
    quietTimes: new Map(),
    usage: [],
    comments: createComments(),
    feedback: [],
    updates: [],
    misbehaviour: [],
    secrets: createSecrets(),
    secretTokens: new Map(),
    legalReviewers: new Set(),
    announcement: undefined,
    screenRights: { watermark: { all: false }, screenshot: { all: true } },
    avatars: new Map(),
    faces: new Set(),
    boundSystems: new Set(),
    desktopCodes: new Set(),
    deviceCodes: 0,
    sms: [],
    expiredCodes: new Set(),
    refusals: [],
    lastNumbers: new Map([
      ["w", 500],
      ["m", messages.length],
      ["a", messages.length],
    ]),
    lastMoment: 0,
  };
}

/** Ids are counted ("svc-1", "t1"), so that a test can tell what the next reply will be. */
export function nextId(memory: Memory, prefix: string): string {
  const number = (memory.lastNumbers.get(prefix) ?? 0) + 1;
  memory.lastNumbers.set(prefix, number);
  return `${prefix}${number}`;
}

/** The present time in milliseconds, never the same twice, so that "since then" loses nothing. */
export function momentOf(memory: Memory): number {
  memory.lastMoment = Math.max(Date.now(), memory.lastMoment + 1);
  return memory.lastMoment;
}
