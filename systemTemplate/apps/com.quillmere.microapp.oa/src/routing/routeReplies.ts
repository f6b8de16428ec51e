import { util } from "#framework";

/** A step of the flow; once a document has moved on, the step done and who has it next. */
export interface RouteNode {
  uuid?: string;
  opId?: string;
  opName?: string;
  /** The text "true" for a step that can be combined with others. */
  isMuch?: string;
  receiveName?: string;
}

export interface Person {
  id: string;
  name: string;
  opId: string;
}

export interface Department {
  id: string;
  name: string;
  /** What stands for the department as a whole. */
  user: string;
  pid?: string;
  /** Its people are proposed. */
  isRight?: boolean;
  opId: string;
  people: Person[];
}

/** A step with those who can take it. */
export interface PeopleNode {
  id: string;
  uuid: string;
  /** "sub" for a step of a flow within the flow. */
  flag?: string;
  name: string;
  /** "0" when exactly one may be chosen. */
  isMuch: string;
  departments: Department[];
}

/** A flow that the other company has for the document. */
export interface FlowElsewhere {
  Wfoperatename: string;
  Wfoperateid: string;
}

/** What the service makes of a document that is to be handed on; each of its three replies says one of these. */
export type RouteAnswer =
  | { kind: "steps"; steps: RouteNode[]; elsewhere: FlowElsewhere[] }
  /** There is only one step, whose people are asked for at once. */
  | { kind: "fixedStep"; step: string }
  | { kind: "people"; nodes: PeopleNode[]; tag: string }
  /** It can only go to the other company's OA. */
  | { kind: "otherCompany"; elsewhere: FlowElsewhere[] }
  /** The document has left the person. Names may be missing. */
  | { kind: "done"; step?: RouteNode }
  | { kind: "nobody" }
  | { kind: "failed" };

/** Lists come as they are or as JSON text. */
function listOf(value: unknown): Record<string, any>[] {
  const list = util.stringToJson(value);
  return Array.isArray(list) ? list.map(util.stringToJson).filter(util.isJson) : [];
}

const readFlag = (answer: any) => (util.isJson(answer) ? String(answer.flag ?? "") : "");

/** How a reply ends that neither offers a choice nor fails. */
function ending(flag: string, nodes: RouteNode[]): RouteAnswer {
  if (flag === "") return { kind: "failed" };
  if (flag === "0" && nodes.length === 0) return { kind: "nobody" };
  return { kind: "done", step: nodes[0] };
}

export function readRoutes(answer: unknown): RouteAnswer {
  const flag = readFlag(answer);
  const steps: RouteNode[] = listOf((answer as any)?.node);
  const elsewhere = listOf((answer as any)?.subfiletypeList) as FlowElsewhere[];
  if (flag === "selectdept")
    return steps.length + elsewhere.length > 0 ? { kind: "steps", steps, elsewhere } : { kind: "nobody" };
  const step = steps[0]?.uuid;
  if (flag === "flowinstance") return step ? { kind: "fixedStep", step } : { kind: "failed" };
  if (flag === "177" || flag === "179")
    return elsewhere.length > 0 ? { kind: "otherCompany", elsewhere } : { kind: "failed" };
  return ending(flag, steps);
}

export function readPeople(answer: unknown): RouteAnswer {
  const reply = util.stringToJson((answer as any)?.json);
  const flag = readFlag(reply);
  const nodes = listOf(reply?.node);
  if (flag !== "flowinstance") return ending(flag, nodes);
  return { kind: "people", nodes: nodes.map(toPeopleNode), tag: String(reply.tag ?? "") };
}

export function readSubmission(answer: unknown): RouteAnswer {
  const flag = readFlag(answer);
  const steps: RouteNode[] = listOf((answer as any)?.node);
  return flag === "0" || flag === "1" ? ending(flag, steps) : { kind: "failed" };
}

const toPeopleNode = (node: Record<string, any>): PeopleNode => ({
  id: String(node.id),
  uuid: String(node.uuid),
  flag: node.flag,
  name: node.name ?? "",
  isMuch: String(node.isMuch),
  departments: listOf(node.nodes).map((department) => ({
    ...(department as Department),
    id: String(department.id ?? ""),
    isRight: String(department.isRight) === "true",
    people: listOf(department.nodes) as Person[],
  })),
});
