import { dayBefore } from "../dates.ts";

/** A step of a supervised item, as the service tells it. */
export interface Task {
  taskTitle: string;
  creDeptName: string;
  planBeginDate: string;
  planEndDate: string;
  taskBeginDate: string;
  /** When it was finished; the odd name is the service's own. */
  taskBeginEnd: string;
  secondDept: string;
  supervisor: string;
}

export interface StoredFile {
  affixId: string;
  fileName: string;
  fileExt: string;
}

/** What a department has reported of an item. */
export interface Feedback {
  id: string;
  feedbackdate: string;
  deptName: string;
  username: string;
  title: string;
  reports: { masterUnit: string; feedbackInfo: string }[];
  files: StoredFile[];
}

/** Something that the company has to get done, and in whose charge it is. */
export interface SupervisedItem {
  id: string;
  title: string;
  /** The OA account of the leader who looks after it. */
  userId: string;
  /** What it was begun for, and the record of that. */
  type: string;
  source: Record<string, string>;
  hostId: string;
  assistants: string;
  leader: string;
  supervisor: string;
  cycle: string;
  endDate: string;
  content: string;
  tasks: Task[];
  feedback: Feedback[];
  files: StoredFile[];
  sourceFiles: StoredFile[];
  followers: Set<string>;
  urges: { userId: string; msg: string }[];
}

/** In the last days before its deadline an item is close to it. */
const LAST_DAYS = 7;

export type Status = "zaiban" | "yiban" | "yuqi" | "linqi";

export const countDone = ({ tasks }: SupervisedItem) =>
  tasks.filter(({ taskBeginEnd }) => taskBeginEnd).length;

export function statusOf(item: SupervisedItem): Status {
  if (countDone(item) === item.tasks.length) return "yiban";
  if (item.endDate < dayBefore(0)) return "yuqi";
  return item.endDate <= dayBefore(-LAST_DAYS) ? "linqi" : "zaiban";
}

const fileTables: Record<string, (item: SupervisedItem) => StoredFile[]> = {
  SUBOFFICE_AFFIX: ({ files }) => files,
  MATTERS_AFFIX: ({ sourceFiles }) => sourceFiles,
  supfeedback_affix: ({ feedback }) => feedback.flatMap(({ files }) => files),
};

/** A file of an item, its source or its feedback, each in a table of its own. */
export function findSupervisedFile(items: SupervisedItem[], id: string, table: string) {
  for (const item of items) {
    const file = fileTables[table]?.(item).find(({ affixId }) => affixId === id);
    if (file) return { title: item.title, name: file.fileName };
  }
  return undefined;
}
