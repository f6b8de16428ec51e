import type { FlowElsewhere, PeopleNode, RouteNode } from "./routeReplies.ts";

/** To whom or what a chosen row sends the document. */
export interface Target {
  kind: "person" | "department";
  /** The step that it belongs to. */
  opId: string;
  /** The instance of a flow within the flow. */
  subflow?: string;
}

export interface Choice {
  label: string;
  value: string;
  /** Choosing it takes back every other single choice. */
  isSingle: boolean;
  isChosen: boolean;
  target?: Target;
  /** It sends the document to the other company. */
  isElsewhere?: boolean;
}

/** Choices that stand together, below the name of their department. */
export interface ChoiceGroup {
  /** The step to which this and the following groups belong. */
  step?: string;
  heading?: string;
  choices: Choice[];
}

/** Steps of which one is chosen, and those that can be combined. */
export function stepChoices(steps: RouteNode[]): ChoiceGroup[] {
  const choices = steps.map(({ opId = "", opName = "", isMuch }) => ({
    label: opName,
    value: opId,
    isSingle: isMuch !== "true",
    isChosen: false,
  }));
  const groups = [choices.filter(({ isSingle }) => isSingle), choices.filter(({ isSingle }) => !isSingle)];
  return groups.filter((group) => group.length > 0).map((group) => ({ choices: group }));
}

/** The flows of the other company, below its name. */
export const flowChoices = (heading: string, flows: FlowElsewhere[]): ChoiceGroup => ({
  heading,
  choices: flows.map(({ Wfoperatename, Wfoperateid }) => ({
    label: Wfoperatename,
    value: String(Wfoperateid),
    isSingle: true,
    isChosen: false,
    isElsewhere: true,
  })),
});

/** The service puts these before the id of a department. */
const ID_PREFIX = 5;

/** People by department, and departments that are chosen as a whole. With several steps all can be combined. */
export function peopleChoices(nodes: PeopleNode[]): ChoiceGroup[] {
  return nodes.flatMap((node) => {
    const isSingle = nodes.length === 1 && node.isMuch === "0";
    const subflow = node.flag === "sub" ? node.uuid : undefined;
    const groups = node.departments.map(({ id, name, user, isRight, people, opId }): ChoiceGroup => {
      if (people.length === 0) {
        const target = { kind: "department", opId: node.departments[0]!.opId ?? opId, subflow } as const;
        return { choices: [{ label: name, value: user, isSingle, isChosen: false, target }] };
      }
      const choices = people.map((person) => ({
        label: person.name,
        value: `${id.slice(ID_PREFIX)}*${person.id}`,
        isSingle,
        isChosen: Boolean(isRight) && !isSingle,
        target: { kind: "person", opId: person.opId, subflow } as const,
      }));
      return { heading: name, choices };
    });
    const joined = joinDepartments(groups);
    return nodes.length > 1
      ? joined.map((group, index) => (index ? group : { ...group, step: node.name }))
      : joined;
  });
}

/** Of several steps those for which nobody is chosen. The document wouldn't go there. */
export function findLeftOut(groups: ChoiceGroup[]): string[] {
  const steps: { name: string; isTaken: boolean }[] = [];
  for (const { step, choices } of groups) {
    if (step) steps.push({ name: step, isTaken: false });
    const current = steps.at(-1);
    if (current && choices.some(({ isChosen }) => isChosen)) current.isTaken = true;
  }
  return steps.filter(({ isTaken }) => !isTaken).map(({ name }) => name);
}

/** Departments that are chosen as a whole follow each other like the people of one. */
function joinDepartments(groups: ChoiceGroup[]): ChoiceGroup[] {
  const joined: ChoiceGroup[] = [];
  for (const group of groups) {
    const last = joined.at(-1);
    if (last && !last.heading && !group.heading) last.choices.push(...group.choices);
    else joined.push(group);
  }
  return joined;
}

/** Steps that can be combined can also be combined with a flow of the other company. */
const canBeCombined = (one: Choice, other: Choice) =>
  [one, other].every(({ isSingle, isElsewhere }) => !isSingle || isElsewhere) &&
  !(one.isElsewhere && other.isElsewhere);

/** Marks the tapped choice or takes its mark back. A single choice can't be combined with anything else. */
export function choose(all: Choice[], tapped: Choice) {
  const isChosen = !tapped.isChosen;
  if (isChosen) for (const other of all) if (!canBeCombined(tapped, other)) other.isChosen = false;
  tapped.isChosen = isChosen;
}
