import type { DocDetail } from "#library/documents";
import type { Work } from "../documents/work.ts";

/** A document that waits for the person, on the page where they work with it. */
export interface TodoWork extends Work {
  /** What they have written on a work notice since they opened it. */
  noticeOpinion?: string;
  /** Takes over newer values of the document's fields, and shows them. */
  change: (fields: Partial<DocDetail>) => void;
}
