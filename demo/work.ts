import type { WorkItem } from "./data/documents.ts";
import { documentContent } from "./data/messages.ts";
import { dayBefore } from "./dates.ts";
import { type Memory, nextId } from "./memory.ts";
import { pushMessage } from "./messages.ts";

/** The work item leaves its person's list and goes to the top of what they have done. */
export function finishWork(memory: Memory, item: WorkItem) {
  memory.work = [{ ...item, list: "done" }, ...memory.work.filter((known) => known !== item)];
}

/** The document goes on to the next person, who gets a message of it. */
export function handOn(memory: Memory, item: WorkItem, userId: string) {
  finishWork(memory, item);
  const preTime = `${dayBefore(0)}T${new Date().toTimeString().slice(0, 8)}`;
  const row = { ...item.row, beanWriteId: nextId(memory, "w"), preTime };
  memory.work.unshift({ userId, list: "todo", row });
  pushMessage(memory, userId, { title: "待办", content: documentContent("waitdo", row) });
}
