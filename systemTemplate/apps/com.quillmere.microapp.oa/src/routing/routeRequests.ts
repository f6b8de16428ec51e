import type { DocDetail } from "#library/documents/documents";
import { withTempIdea } from "#library/documents/tempIdeas";
import type { RouteOrder } from "#library/oaPages";
import { readOaUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import type { ChangingKey } from "#library/services/endpoints";
import type { OnFailure } from "#library/services/requests";
import { stampOf } from "../documents/record.ts";
import type { Choice } from "./choices.ts";
import { type RouteAnswer, readPeople, readRoutes, readSubmission } from "./routeReplies.ts";
import { writeSelection } from "./selection.ts";

/** The document that is being handed on, and how the page was asked to do it. */
export type RouteCase = Omit<RouteOrder, "bean"> & { detail: DocDetail };

type Fields = Record<string, unknown>;

/** Where the flow keeps the document; contracts always lie in the same table. */
const flowFields = ({ detail, fromPage }: RouteCase): Fields => {
  if (fromPage === "contract") return { tableName: "Cl_Ht_Examine", idName: "id" };
  const { scheduledTime, startPeriod, tableName, idName, kaoheTable } = detail;
  return { scheduledTime, startPeriod, tableName, idName, kaoheTable };
};

const documentFields = ({ filetypeid, title, recordid }: DocDetail): Fields => {
  const user = readOaUser();
  return { filetypeid, title, recordid, depId: user?.userDeptID, userId: user?.userID };
};

const sealUrgencies: Record<string, string> = { 无: "01", 急件: "02", 特急: "03" };

/** A seal request has its flow's fields in a record of its own, and urgencies as codes. */
function asSealRequest(fields: Fields, { detail, hj = "" }: RouteCase): Fields {
  const { tempResult } = detail;
  const stamp = stampOf(detail);
  const own = stamp && {
    filetypeid: stamp.flowType,
    title: stamp.title,
    recordid: stamp.id,
    subflag: stamp.subflag,
  };
  return { ...fields, ...own, hj: sealUrgencies[hj] ?? "", waitdoTemp: tempResult };
}

interface RouteRequest {
  operation: ChangingKey;
  makeFields: (idea: string) => Fields;
  read: (answer: unknown) => RouteAnswer;
}

/**
 * Each request takes along the opinion as the service has it now. Any of them may already move the document on, so
 * none is ever sent twice by itself.
 */
function send(
  route: RouteCase,
  { operation, makeFields, read }: RouteRequest,
  onAnswer: (answer: RouteAnswer) => void,
  onFailure: OnFailure,
) {
  const goOn = (idea: string) => {
    const fields = makeFields(idea);
    const request = route.fromPage === "todoSeal" ? asSealRequest(fields, route) : fields;
    submitToOa(operation, request, (answer) => onAnswer(read(answer)), onFailure);
  };
  withTempIdea(route.detail, goOn, onFailure);
}

const splitButtons: Record<string, string> = { 送至银行: "177", 送至集团: "179" };

/** Asks which steps are open. */
export function fetchRoutes(route: RouteCase, onAnswer: (answer: RouteAnswer) => void, onFailure: OnFailure) {
  const { detail, hj = "", routeName = "", fromPage } = route;
  const makeFields = (idea: string) => ({
    ...documentFields(detail),
    workitemid: detail.docId,
    subflag: detail.subflag,
    idea,
    spiltButton: splitButtons[routeName],
    hj,
    flag: fromPage === "contract" ? "selectoption" : detail.flag,
    ...flowFields(route),
    ...(fromPage === "contract" ? {} : { writeId: detail.docId }),
  });
  send(route, { operation: "TARNOA_GET_SELECTROUTE", makeFields, read: readRoutes }, onAnswer, onFailure);
}

/** Asks who can take the step, or the steps that are combined. */
export function fetchPeople(
  route: RouteCase,
  steps: string,
  onAnswer: (answer: RouteAnswer) => void,
  onFailure: OnFailure,
) {
  const { detail, hj = "" } = route;
  const makeFields = (idea: string) => ({
    ...documentFields(detail),
    subflag: detail.subflag,
    flag: "selectdept",
    routeId: steps,
    workitemid: detail.docId,
    idea,
    hj,
    ...flowFields(route),
  });
  send(route, { operation: "TARNOA_GET_SELECTPEOPLE", makeFields, read: readPeople }, onAnswer, onFailure);
}

/** Hands the document on to the chosen people and departments. */
export function submitRoute(
  route: RouteCase,
  chosen: Choice[],
  tag: string,
  onAnswer: (answer: RouteAnswer) => void,
  onFailure: OnFailure,
) {
  const { detail, hj = "" } = route;
  const makeFields = (idea: string) => ({
    isMuch: chosen.some(({ isSingle }) => !isSingle) ? 1 : 0,
    ...documentFields(detail),
    orgId: readOaUser()?.orgId,
    subflag: detail.subflag,
    flag: "flowinstance",
    routeId: "0",
    sub: "",
    ...writeSelection(chosen, tag),
    state: "userlist",
    workitemid: detail.docId,
    idea,
    hj,
    tbType: detail.tbType,
    ...flowFields(route),
  });
  send(route, { operation: "TARNOA_GET_CREATEWRITE", makeFields, read: readSubmission }, onAnswer, onFailure);
}
