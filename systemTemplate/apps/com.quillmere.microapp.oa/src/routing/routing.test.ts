import { expect, test } from "vitest";
import { type Choice, choose, peopleChoices, stepChoices } from "./choices.ts";
import { readPeople, readRoutes, readSubmission } from "./routeReplies.ts";
import { writeSelection } from "./selection.ts";

const chosen = (value: string, kind: "person" | "department", opId: string, subflow?: string): Choice => ({
  label: value,
  value,
  isSingle: false,
  isChosen: true,
  target: { kind, opId, subflow },
});
const none = { selectuserlist: "", selectdeptlist: "", subflowlist: "", subflowdeptlist: "" };

test.each([
  ["nobody", [], none],
  [
    "people, all under the first one's step",
    [chosen("45678*p01", "person", "op7"), chosen("45678*p02", "person", "op8")],
    { ...none, selectuserlist: "op7=|$|45678*p01|$||$|45678*p02|$|#0#20" },
  ],
  [
    "whole departments",
    [chosen("dv1", "department", "op7"), chosen("dv2", "department", "op7")],
    { ...none, selectdeptlist: "op7=|$|dv1|$|:|$|dv2|$|#0#20" },
  ],
  [
    "people of flows within the flow",
    [chosen("a", "person", "o", "u1"), chosen("c", "person", "o", "u2"), chosen("b", "person", "o", "u1")],
    { ...none, subflowlist: "u1=|$|a|$|b|$|TG,u2=|$|c|$|TG" },
  ],
  [
    "departments of flows within the flow",
    [
      chosen("d1", "department", "o", "u3"),
      chosen("d2", "department", "o", "u3"),
      chosen("d3", "department", "o", "u4"),
    ],
    { ...none, subflowdeptlist: "u3=|$|d1|$|:|$|d2|$|,u4=|$|d3|$|" },
  ],
])("writes %s as the service reads them", (_name, choices, selection) => {
  expect(writeSelection(choices, "TG")).toEqual(selection);
});

const node = [{ opName: "送主任", receiveName: "周建国" }];
const people = (reply: object) => ({ json: JSON.stringify(reply) });

test.each([
  ["steps to choose", readRoutes, { flag: "selectdept", node }, "steps"],
  ["one fixed step", readRoutes, { flag: "flowinstance", node: [{ uuid: "n1" }] }, "fixedStep"],
  ["a fixed step that isn't named", readRoutes, { flag: "flowinstance" }, "failed"],
  ["the other company", readRoutes, { flag: "177", subfiletypeList: [{}] }, "otherCompany"],
  ["no flow at the other company", readRoutes, { flag: "179" }, "failed"],
  ["moved on already", readRoutes, { flag: "1", node }, "done"],
  ["moved on, though telling somebody failed", readRoutes, { flag: "0", node }, "done"],
  ["nothing fits", readRoutes, { flag: "0" }, "nobody"],
  ["no flag", readRoutes, { node }, "failed"],
  ["an error page", readRoutes, "<html>", "failed"],
  ["people to choose", readPeople, people({ flag: "flowinstance", node: [] }), "people"],
  ["no people's text", readPeople, {}, "failed"],
  ["done without names", readSubmission, { flag: "1" }, "done"],
  ["nobody was told to fit", readSubmission, { flag: "0", node: [] }, "nobody"],
  ["an unknown flag", readSubmission, { flag: "9", node }, "failed"],
])("reads %s", (_name, read, reply, kind) => {
  expect(read(reply).kind).toBe(kind);
});

test("a step that stands alone and steps that are combined exclude each other", () => {
  const steps = ["主任", "会签", "法律"].map((opName) => ({
    opId: opName,
    opName,
    isMuch: String(opName !== "主任"),
  }));
  const all = stepChoices(steps).flatMap(({ choices }) => choices);
  const tap = (index: number) => {
    choose(all, all[index]!);
    return all.filter(({ isChosen }) => isChosen).map(({ label }) => label);
  };
  expect(tap(1)).toEqual(["会签"]);
  expect(tap(2)).toEqual(["会签", "法律"]);
  expect(tap(0)).toEqual(["主任"]);
  expect(tap(1)).toEqual(["会签"]);
});

test("proposed people are chosen already, unless only one can be", () => {
  const department = {
    id: "dept-D01",
    name: "办公室",
    user: "dept-D01",
    isRight: true,
    opId: "op7",
    nodes: [{ id: "1003", name: "王芳", opId: "op7" }],
  };
  const read = (...isMuch: string[]) => {
    const nodes = isMuch.map((much) => ({
      id: "op7",
      uuid: "n1",
      name: "会签",
      isMuch: much,
      nodes: [department],
    }));
    const answer = readPeople(people({ flag: "flowinstance", tag: "", node: JSON.stringify(nodes) }));
    return peopleChoices(answer.kind === "people" ? answer.nodes : []);
  };
  expect(read("0")[0]!.choices[0]).toMatchObject({ value: "D01*1003", isSingle: true, isChosen: false });
  expect(read("7")[0]!.choices[0]).toMatchObject({ isSingle: false, isChosen: true });
  expect(read("0", "0").map(({ step, choices }) => [step, choices[0]!.isSingle])).toEqual([
    ["会签", false],
    ["会签", false],
  ]);
});

test("a flow of the other company goes with steps that can be combined, but with no other one", () => {
  const single = { ...chosen("a", "person", "o"), isSingle: true };
  const all = [
    single,
    chosen("b", "person", "o"),
    { ...single, isElsewhere: true },
    { ...single, isElsewhere: true },
  ];
  const tap = (...taps: number[]) => {
    for (const choice of all) choice.isChosen = false;
    for (const index of taps) choose(all, all[index]!);
    return all.flatMap(({ isChosen }, index) => (isChosen ? [index] : []));
  };
  expect([tap(1, 2), tap(2, 1), tap(0, 2), tap(2, 0), tap(2, 3)]).toEqual([[1, 2], [1, 2], [2], [0], [3]]);
});
