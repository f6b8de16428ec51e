import type { Controls } from "#library/documentForm";
import type { DocDetail } from "#library/documents";
import type { TodoWork } from "./todoWork.ts";

type MakeControls = (work: TodoWork) => Controls<DocDetail>;

/** What can be changed in the form itself, by the kind of document. */
const makers: Record<string, MakeControls> = {};

export const makeControls = (work: TodoWork): Controls<DocDetail> =>
  Object.hasOwn(makers, work.bean.beanState) ? makers[work.bean.beanState]!(work) : {};
