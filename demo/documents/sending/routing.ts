import { type Context, Hono } from "hono";
import { colleagueOf } from "../../data/people.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, refuse, requireFields, requireSent } from "../../requests.ts";
import { requireOwnItem, requireSealKind, requireSelf } from "../access.ts";
import { rulesOf } from "../kinds.ts";
import { handOn } from "../road.ts";
import { detailOf, hasDetail } from "../showing/details.ts";
import { headOf, nextSteps, type StepName, stepBy, steps, type Team } from "../steps.ts";
import type { Outcome, Receiver, WorkItem } from "../store.ts";
import { flowsOfOtherCompany } from "./otherCompany.ts";
import { listNames, readSelection, subflowTag } from "./selection.ts";

const nothingFits = { flag: "0", node: [] };
const movedOn = (outcome: Outcome) => ({ flag: "1", node: [outcome] });

/** The three requests that move a document on: for the next steps, for their people, and with the choice. */
export function routing(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/flow/flow!getSelectRoute.action", async (c) => {
    const { item, idea } = await readItem(c, memory, "flag");
    if (item.list !== "todo") return c.json(item.outcome ? movedOn(item.outcome) : nothingFits);
    const next = nextSteps(item);
    // `only` is the first next step; it is truly the only one after the check of the length below.
    const [only] = next;
    if (!only) return c.json(nothingFits);
    const { spiltButton } = await readFields(c, "spiltButton");
    const beyond = spiltButton ? { subfiletypeList: flowsOfOtherCompany } : {};
    // With `spiltButton` set, even a single step is offered for choice and not handed on directly,
    // because the flows of the other company are offered beside it.
    if (spiltButton || next.length > 1) {
      return c.json({ flag: "selectdept", node: next.map(routeNode), ...beyond });
    }
    const outcome = handOnDirectly(memory, item, next, idea);
    if (outcome) return c.json(movedOn(outcome));
    return c.json({ flag: steps[only].isFixed ? "flowinstance" : "selectdept", node: [routeNode(only)] });
  });
  service.post("/flow/flow!getSelectPeople.action", async (c) => {
    const { item, idea } = await readItem(c, memory);
    const { flag, routeId } = await requireFields(c, "flag", "routeId");
    if (flag !== "selectdept") refuse(`wrong: flag ${flag}`);
    // This answer is JSON text inside a JSON object, so the client has to parse twice.
    const answer = (reply: object) => c.json({ json: JSON.stringify(reply) });
    if (item.list !== "todo") return answer(item.outcome ? movedOn(item.outcome) : nothingFits);
    // A step may be named by its id or by its instance. Names that are unknown or not next drop
    // out below, and the shorter list gives them away: two sent and one left is refused.
    const chosen = routeId.split(",").map((id) => stepBy("id", id) ?? stepBy("instance", id));
    const offered = chosen.filter(
      (name) => name !== undefined && nextSteps(item).includes(name),
    ) as StepName[];
    if (offered.length < chosen.length) refuse(`not among the next steps: ${routeId}`);
    const outcome = handOnDirectly(memory, item, offered, idea);
    if (outcome) return answer(movedOn(outcome));
    // Replaced by each request for people, so `createWrite` goes by the latest one.
    item.offered = offered;
    const isSubflow = offered.some((name) => steps[name].isSubflow);
    const node = offered.map((name) => peopleNode(name, item, offered.length > 1));
    return answer({ flag: "flowinstance", tag: isSubflow ? subflowTag : "", node });
  });
  service.post("/flow/flow!createWrite.action", async (c) => {
    const { item, idea } = await readItem(c, memory);
    await requireFields(c, "isMuch", "orgId", "flag", "routeId", "state");
    const selection = readSelection(await requireSent(c, ...listNames));
    // Who lost the first answer on the way learns what became of it; the document doesn't go out twice.
    if (item.list !== "todo") return c.json(item.outcome ? movedOn(item.outcome) : nothingFits);
    // A chosen department stands for its head, but only where its team was offered without people;
    // where people were listed, one of them has to be named.
    const receivers = [
      ...selection.userIds.map((id) =>
        receiverOf(item, id, ({ people }) => people.some((one) => one.id === id)),
      ),
      ...selection.departmentIds.map((id) =>
        receiverOf(item, headOf(id).id, ({ department, people }) => !people.length && department.id === id),
      ),
    ];
    if (!receivers.length) refuse("nobody was chosen");
    return c.json(movedOn(handOn(memory, item, receivers, idea)));
  });
  return service;
}

/** What the requests of a route carry along from the document's detail, where it has it; seal requests only these. */
const carriedOfSeal = ["filetypeid", "title", "recordid", "subflag"];
/**
 * Checked in addition to the seal fields for other kinds that have a detail.
 */
const carried = ["scheduledTime", "startPeriod", "tableName", "idName", "kaoheTable"];

async function readItem(c: Context<SenderEnv>, memory: Memory, ...alsoCarried: string[]) {
  const { workitemid, userId } = await requireFields(c, "workitemid", "userId", "depId");
  const { idea } = await requireSent(c, "idea", "hj");
  requireSelf(c, userId);
  const item = requireOwnItem(c, memory, workitemid);
  await requireSealKind(c, item);
  const { isSeal } = rulesOf(item.document.kind);
  if (isSeal || hasDetail(item.document.kind)) {
    const detail = detailOf(item);
    const names = isSeal ? carriedOfSeal : [...carriedOfSeal, ...carried, ...alsoCarried];
    const sent = await readFields(c, ...names);
    // A name that the detail lacks has to arrive as an empty string. Kinds without a detail skip
    // this comparison.
    const wrong = names.filter((name) => sent[name] !== (detail[name] ?? ""));
    if (wrong.length) refuse(`not as in the detail: ${wrong.join(", ")}`);
  }
  return { item, idea };
}

/** Where only one person comes into question, there is nothing to choose. */
function handOnDirectly(
  memory: Memory,
  item: WorkItem,
  chosen: StepName[],
  idea: string,
): Outcome | undefined {
  // Several chosen steps, or one that isn't direct, return `undefined`, and the caller goes on to
  // offer a choice.
  const [step] = chosen;
  if (chosen.length !== 1 || !step || !steps[step].isDirect) return undefined;
  const receivers = steps[step]
    .teams(item)
    .flatMap(({ people }) => people.map(({ id }) => ({ userId: id, step })));
  return handOn(memory, item, receivers, idea);
}

/** The client names only the first step; which of the offered ones each person belongs to is known here. */
function receiverOf(item: WorkItem, userId: string, isChosen: (team: Team) => boolean): Receiver {
  // The first offered step with a fitting team wins, so somebody in the teams of two steps gets
  // the document for the earlier one in `item.offered`. Without a preceding request for people
  // nothing is offered, and the choice is refused.
  const step = item.offered?.find((name) => steps[name].teams(item).some(isChosen));
  return step ? { userId, step } : refuse(`not offered: ${colleagueOf(userId)?.name ?? userId}`);
}

/**
 * `isMuch` is the text "true" or "false" here, but "1" or "0" in `peopleNode`.
 */
function routeNode(name: StepName) {
  const { id, instance, name: opName, isCombinable } = steps[name];
  return { uuid: instance, opId: id, opName, isMuch: String(isCombinable ?? false) };
}

function peopleNode(stepName: StepName, item: WorkItem, isOneOfSeveral: boolean) {
  const { id, instance, name, teams, takesMany, isSubflow } = steps[stepName];
  // With several steps the service writes the inner lists as JSON text.
  const list = (nodes: object[]) => (isOneOfSeveral ? JSON.stringify(nodes) : nodes);
  // A team without people still gives a node with an empty list; such a department can be chosen
  // itself. With several steps the people become text inside each department, and the departments
  // then become text once more.
  const nodes = teams(item).map(({ department, people }) => ({
    id: `dept-${department.id}`,
    name: department.name,
    user: `dept-${department.id}`,
    pid: department.above,
    isRight: false,
    opId: id,
    nodes: list(people.map((one) => ({ id: one.id, name: one.name, opId: id }))),
  }));
  return {
    id,
    uuid: instance,
    flag: isSubflow ? "sub" : "",
    name,
    isMuch: takesMany ? "1" : "0",
    nodes: list(nodes),
  };
}
