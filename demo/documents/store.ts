import { colleagueOf } from "../data/people.ts";
import type { Memory } from "../memory.ts";
import { type Kind, kinds } from "./kinds.ts";
import type { OpinionField, StepName } from "./steps.ts";

/** A document of the OA. All who handle it share this record. */
export interface OaDocument {
  id: string;
  recordId: string;
  kind: Kind;
  title: string;
  /** "01" is urgent, "02" very urgent; the to-read list and seal requests have words. */
  urgency: string;
  /** The further fields of its form, as the service names them. */
  form: Record<string, unknown>;
  /** The body as somebody has changed it. */
  body?: Uint8Array;
  opinions: Opinion[];
  moves: Move[];
  /** What the other company's back end has recorded of a document that both hold. */
  movesElsewhere: Move[];
  handling: HandlingRecord[];
}

export interface Opinion {
  id: string;
  field: OpinionField;
  text: string;
  time: string;
  userId: string;
}

/** A line of the flow record: who passed the document to whom, and when that person was done with it. */
export interface Move {
  time: string;
  from: string;
  to: string;
  step: string;
  end: string;
}

/** One of a contract's numbers; it's empty until somebody gives it. */
export interface ContractNumber {
  id: string;
  contractNoCn: string;
  contractNo: string;
  contractYear: string;
  contractSeq: string;
  /** Whoever may give numbers gives this one. */
  isWrite?: "1";
}

/** How far an incoming document has got with those who see to it. */
export interface HandlingRecord {
  primaryDeptName: string;
  hostOfficeName: string;
  delWithName: string;
  dealDescribe: string;
  userName: string;
}

export type WorkListName = "todo" | "toRead" | "done";

/** A document in the hands of one person. Whoever gets it next has a work item of their own. */
export interface WorkItem {
  id: string;
  document: OaDocument;
  userId: string;
  list: WorkListName | "takenBack";
  /** When it came into this list: "yyyy-MM-ddTHH:mm:ss". */
  since: string;
  step: StepName;
  /** What the flow lets this person do; the kind's usual rights when missing. */
  codes?: string;
  /** What the form shows to this person alone. */
  ownForm?: Record<string, unknown>;
  temporaryOpinion: string;
  /** The opinion that the person has given. */
  opinion?: Opinion;
  /** Whose work item led to this one, and the line of the flow record that says so. */
  from?: WorkItem;
  arrival?: Move;
  /** The steps whose people were last offered to this person. */
  offered?: StepName[];
  /** How it left this person's hands. */
  outcome?: Outcome;
}

export interface Outcome {
  opName: string;
  receiveName: string;
}

export interface Receiver {
  userId: string;
  step: StepName;
}

const urgencyWords: Record<string, string> = { "01": "急件", "02": "特急" };

/** A row of the OA work lists. Messages carry it, too. */
export function rowOf({ id, document, since, list }: WorkItem) {
  const { kind, title, urgency } = document;
  return {
    beanId: document.id,
    beanWriteId: id,
    beanState: kind,
    beanType: kinds[kind].name,
    beanTitle: title,
    preTime: since,
    hj: (list === "toRead" && urgencyWords[urgency]) || urgency,
    ...(kind === "ht" && { beanRemark: kinds.ht.fileType }),
  };
}

export const findItem = (memory: Memory, id: string) => memory.work.find((item) => item.id === id);

/** The person's work item of a document: the one that waits, or else the latest. */
export function itemOfRecord(memory: Memory, recordId: string, userId: string): WorkItem | undefined {
  const mine = memory.work.filter((item) => item.document.recordId === recordId && item.userId === userId);
  return mine.find(({ list }) => list === "todo" || list === "toRead") ?? mine[0];
}

export const nameOf = (userId: string) => colleagueOf(userId)!.name;
