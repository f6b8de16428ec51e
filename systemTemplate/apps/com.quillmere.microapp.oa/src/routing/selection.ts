import type { Choice, Target } from "./choices.ts";

/** How the next handler is told: "0" by text message. Nobody can choose another way. */
const NOTICE = "0";
const END = `#${NOTICE}#20`;

const wrap = (values: string[], separator = "") => values.map((value) => `|$|${value}|$|`).join(separator);
const valuesOf = (chosen: Choice[]) => chosen.map(({ value }) => value);

/** The first value's step stands for all. */
const ordinary = (chosen: Choice[], separator?: string) =>
  chosen.length > 0 ? `${chosen[0]!.target!.opId}=${wrap(valuesOf(chosen), separator)}${END}` : "";

/** One part for each flow within the flow, in the order in which they were first chosen. */
function bySubflow(chosen: Choice[], write: (values: string[]) => string) {
  const subflows = [...new Set(chosen.map(({ target }) => target!.subflow))];
  const membersOf = (subflow?: string) => chosen.filter(({ target }) => target!.subflow === subflow);
  return subflows.map((subflow) => `${subflow}=${write(valuesOf(membersOf(subflow)))}`).join(",");
}

/** The chosen people and departments in the words of the service. `tag` ends each list of people of a subflow. */
export function writeSelection(chosen: Choice[], tag: string) {
  const of = (kind: Target["kind"], isSubflow: boolean) =>
    chosen.filter(({ target }) => target?.kind === kind && Boolean(target.subflow) === isSubflow);
  return {
    selectuserlist: ordinary(of("person", false)),
    selectdeptlist: ordinary(of("department", false), ":"),
    subflowlist: bySubflow(of("person", true), (values) => `|$|${values.join("|$|")}|$|${tag}`),
    subflowdeptlist: bySubflow(of("department", true), (values) => wrap(values, ":")),
  };
}
