import { documentContent } from "../data/messages.ts";
import { dayBefore, minuteNow } from "../dates.ts";
import { type Memory, nextId } from "../memory.ts";
import { pushMessage } from "../messages.ts";
import { type StepName, steps } from "./steps.ts";
import { itemOfRecord, nameOf, type Outcome, type Receiver, rowOf, type WorkItem } from "./store.ts";

/** The item leaves its person's list and goes to the top of what they have done. */
export function finishWork(memory: Memory, item: WorkItem, outcome: Outcome, opinion = "") {
  if (opinion) addOpinion(memory, item, opinion);
  if (item.arrival) item.arrival.end = minuteNow();
  Object.assign(item, { list: "done", outcome, temporaryOpinion: "" });
  putOnTop(memory, item);
}

/** The document goes on to the next people, who get a message of it. */
export function handOn(memory: Memory, item: WorkItem, receivers: Receiver[], opinion = ""): Outcome {
  const outcome = {
    opName: [...new Set(receivers.map(({ step }) => steps[step].name))].join("、"),
    receiveName: receivers.map(({ userId }) => nameOf(userId)).join("、"),
  };
  finishWork(memory, item, outcome, opinion);
  for (const { userId, step } of receivers) {
    // Several co-signers send the document back to the same person, who needs it once.
    if (itemOfRecord(memory, item.document.recordId, userId)?.list === "todo") continue;
    deliver(memory, item, userId, { step });
  }
  return outcome;
}

interface Delivery {
  step?: StepName;
  isForReading?: boolean;
  ownForm?: Record<string, unknown>;
}

/** Puts the document of one person's work item into another's list, too. */
export function deliver(memory: Memory, from: WorkItem, userId: string, delivery: Delivery) {
  const { step = from.step, isForReading, ownForm } = delivery;
  const arrival = {
    time: minuteNow(),
    from: nameOf(from.userId),
    to: nameOf(userId),
    step: isForReading ? "传阅" : steps[step].name,
    end: "",
  };
  from.document.moves.push(arrival);
  const item: WorkItem = {
    id: nextId(memory, "w"),
    document: from.document,
    userId,
    list: isForReading ? "toRead" : "todo",
    since: "",
    step,
    ownForm,
    temporaryOpinion: "",
    from,
    arrival,
  };
  putOnTop(memory, item);
  const row = rowOf(item);
  const content = documentContent(isForReading ? "read" : "waitdo", row);
  pushMessage(memory, userId, {
    title: isForReading ? "待阅" : "待办",
    summary: row.beanTitle,
    content,
  });
}

/** Undoes a handing on, unless somebody has acted on it: then it answers with their names. */
export function takeBack(memory: Memory, item: WorkItem): string[] {
  const sent = memory.work.filter((known) => known.from === item && known.list !== "takenBack");
  const acted = sent.filter((known) => known.list === "done");
  if (acted.length > 0) return acted.map(({ userId }) => nameOf(userId));
  const { document, opinion } = item;
  const arrivals = sent.map(({ arrival }) => arrival);
  document.moves = document.moves.filter((move) => !arrivals.includes(move));
  document.opinions = document.opinions.filter((known) => known !== opinion);
  for (const known of sent) known.list = "takenBack";
  if (item.arrival) item.arrival.end = "";
  Object.assign(item, { list: "todo", outcome: undefined, opinion: undefined });
  item.temporaryOpinion = opinion?.text ?? "";
  putOnTop(memory, item);
  return [];
}

function addOpinion(memory: Memory, item: WorkItem, text: string) {
  const { field } = steps[item.step];
  item.opinion = { id: nextId(memory, "i"), field, text, time: minuteNow(), userId: item.userId };
  item.document.opinions.push(item.opinion);
}

function putOnTop(memory: Memory, item: WorkItem) {
  item.since = `${dayBefore(0)}T${new Date().toTimeString().slice(0, 8)}`;
  memory.work = [item, ...memory.work.filter((known) => known !== item)];
}
