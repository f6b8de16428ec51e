/** One row of an OA work list, as far as every list and message has it. */
export interface DocBean {
  /** The document's id. */
  beanId: string;
  /** The work item's: this person's turn with the document. */
  beanWriteId: string;
  /** The kind of the document; it decides which page shows it. */
  beanState: string;
  /** The kind's name. */
  beanType: string;
  beanTitle?: string;
  /** How urgent it is, as a code or in words. */
  hj?: string;
  /** "SM" for a commercially secret one, which lies in a system of its own at `url`. */
  sysType?: string;
  url?: string;
  [field: string]: unknown;
}

/** What somebody has to review, as the legal-review service lists it. */
export interface LegalReview extends Partial<Pick<DocBean, "beanType" | "beanTitle" | "hj">> {
  /** The address of its page, which that service has itself. */
  toPage?: string;
}

/**
 * What the OA service tells of a document. It travels on as a whole, from page to page and back to the service, so
 * fields that nobody reads are kept. Those of the forms stand in the tables of `kinds/`.
 */
export interface DocDetail {
  /** The work item's id in the flow; the unfinished opinion is kept under it. */
  docId?: string;
  /** The document's own record. */
  recordid?: string;
  filetypeid?: string;
  /** "00" at the first step, "01" later. */
  subflag?: string;
  state?: string;
  /** "01" for an incoming document that was signed in. */
  fType?: string;
  /** "Y" when the body and the files lie on the other company's back end. */
  tbType?: string;
  title?: string;
  deptName?: string;
  /** An incoming document's type: "1" to handle, "0" to read. */
  isDeal?: string | number;
  [field: string]: any;
}
