/*
 * Picks the controls that replace plain fields of the form, keyed by field name. The maker is
 * chosen by beanState and reads the permissions when it's called, so it has to be called again
 * once they have arrived.
 */
import type { DocDetail } from "#library/documents/documents";
import type { Controls } from "#library/looks/documentForm";
import { makeEndOfLeave } from "../actions/leave.ts";
import { makeNumberRows } from "../actions/outgoingNumber.ts";
import { makeSurveyNumber } from "../actions/surveyNumber.ts";
import { makeIncomingControls } from "./incomingControls.ts";
import type { TodoWork } from "./todoWork.ts";

/** What the person may change in the form itself, by the kind of document. */
const makers: Record<string, (work: TodoWork) => Controls<DocDetail>> = {
  sw: makeIncomingControls,
  fw: (work) => (work.permissions.has("43") ? { archiveCode: () => makeNumberRows(work) } : {}),
  dy: (work) => (work.permissions.has("43") ? { serialNumber: () => makeSurveyNumber(work) } : {}),
  // Either code is enough, as each of the two commands that end a leave has its own.
  kaoqinLeave: (work) =>
    work.permissions.has("78") || work.permissions.has("79")
      ? { CANCEL_TIME: () => makeEndOfLeave(work) }
      : {},
};

/**
 * The own-property check keeps inherited names such as "toString" from passing as a kind; an
 * unlisted kind gets no controls.
 */
export const makeControls = (work: TodoWork): Controls<DocDetail> =>
  Object.hasOwn(makers, work.bean.beanState) ? makers[work.bean.beanState]!(work) : {};
