import type { Kind } from "../kinds.ts";
import type { StepName } from "../steps.ts";
import type { HandlingRecord, WorkListName } from "../store.ts";

/** A document as the demo starts with it, in the list of one person. */
export interface Seed {
  /** The number in its ids, for those that messages and tests name; others get a free one above 100. */
  number?: number;
  kind: Kind;
  title: string;
  /** "01" is urgent, "02" very urgent; the to-read list and seal requests have words. */
  urgency?: string;
  holder: string;
  list?: WorkListName;
  daysAgo: number;
  /** Where on its road it stands; with the person who has to see to it in the office when missing. */
  step?: StepName;
  /** The flow's rights for its holder, unless they are the usual ones of the kind. */
  codes?: string;
  /** The colleague who has written it. */
  author?: string;
  /** What the form shows beyond the usual. */
  form?: Record<string, unknown>;
  attachments?: string[];
  /** Texts as another office has delivered them. */
  deliveredTexts?: string[];
  handling?: HandlingRecord[];
}
