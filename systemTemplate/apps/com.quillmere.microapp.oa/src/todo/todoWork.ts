import type { DocDetail } from "#library/documents/documents";
import type { Work } from "../documents/work.ts";

/** A document that waits for the person, on the page where they work with it. */
export interface TodoWork extends Work {
  /** What they have written on a work notice since they opened it. */
  noticeOpinion?: string;
  /** The service lets them choose the units that handle an incoming document. */
  mayChooseUnits?: boolean;
  /** The type of an incoming document that they have tapped, but perhaps not saved. */
  tappedType?: string;
  /** Takes over newer values of the document's fields, and shows them. */
  change: (fields: Partial<DocDetail>) => void;
}
