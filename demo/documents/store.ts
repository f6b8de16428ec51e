import { documentContent } from "../data/messages.ts";
import { colleagueOf } from "../data/people.ts";
import { dayBefore, minuteNow } from "../dates.ts";
import { type Memory, nextId } from "../memory.ts";
import { pushMessage } from "../messages.ts";
import { type Kind, kinds } from "./kinds.ts";
import { type OpinionField, type StepName, steps } from "./steps.ts";

/** A document of the OA. All who handle it share this record. */
export interface OaDocument {
  id: string;
  recordId: string;
  kind: Kind;
  title: string;
  /** "01" is urgent, "02" very urgent; the to-read list shows words. */
  urgency: string;
  /** The further fields of its form, as the service names them. */
  form: Record<string, unknown>;
  opinions: Opinion[];
  moves: Move[];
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
  temporaryOpinion: string;
  /** Whose work item led to this one. */
  from?: WorkItem;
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

/** A row of the OA work lists. Messages carry it, too. */
export function rowOf({ id, document, since }: WorkItem) {
  const { kind, title, urgency } = document;
  return {
    beanId: document.id,
    beanWriteId: id,
    beanState: kind,
    beanType: kinds[kind].name,
    beanTitle: title,
    preTime: since,
    hj: urgency,
    ...(kind === "ht" && { beanRemark: kinds.ht.fileType }),
  };
}

export const findItem = (memory: Memory, id: string) => memory.work.find((item) => item.id === id);

/** The person's work item of a document: the one that waits, or else the latest. */
export function itemOfRecord(memory: Memory, recordId: string, userId: string): WorkItem | undefined {
  const mine = memory.work.filter((item) => item.document.recordId === recordId && item.userId === userId);
  return mine.find((item) => item.list === "todo") ?? mine[0];
}

/** The item leaves its person's list and goes to the top of what they have done. */
export function finishWork(memory: Memory, item: WorkItem, outcome: Outcome) {
  const move = item.document.moves.findLast(({ to, end }) => to === nameOf(item.userId) && !end);
  if (move) move.end = minuteNow();
  Object.assign(item, { list: "done", since: momentNow(), outcome, temporaryOpinion: "" });
  memory.work = [item, ...memory.work.filter((known) => known !== item)];
}

/** The document goes on to the next people, who get a message of it. */
export function handOn(memory: Memory, item: WorkItem, receivers: Receiver[], opinion = ""): Outcome {
  const { document } = item;
  if (opinion) addOpinion(memory, item, opinion);
  const outcome = {
    opName: [...new Set(receivers.map(({ step }) => steps[step].name))].join("、"),
    receiveName: receivers.map(({ userId }) => nameOf(userId)).join("、"),
  };
  finishWork(memory, item, outcome);
  for (const { userId, step } of receivers) {
    // Several co-signers send the document back to the same person, who needs it once.
    if (itemOfRecord(memory, document.recordId, userId)?.list === "todo") continue;
    document.moves.push({
      time: minuteNow(),
      from: nameOf(item.userId),
      to: nameOf(userId),
      step: steps[step].name,
      end: "",
    });
    const next: WorkItem = {
      id: nextId(memory, "w"),
      document,
      userId,
      list: "todo",
      since: momentNow(),
      step,
      temporaryOpinion: "",
      from: item,
    };
    memory.work.unshift(next);
    pushMessage(memory, userId, { title: "待办", content: documentContent("waitdo", rowOf(next)) });
  }
  return outcome;
}

export function addOpinion(memory: Memory, { document, step, userId }: WorkItem, text: string) {
  const { field } = steps[step];
  document.opinions.push({ id: nextId(memory, "i"), field, text, time: minuteNow(), userId });
}

export const nameOf = (userId: string) => colleagueOf(userId)!.name;

const momentNow = () => `${dayBefore(0)}T${new Date().toTimeString().slice(0, 8)}`;
