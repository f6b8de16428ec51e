import { companyOf, type Department, departmentOf, departments } from "../data/departments.ts";
import { type Colleague, colleagueOf, membersOf } from "../data/people.ts";
import type { WorkItem } from "./store.ts";

/** The groups into which a document's opinions are sorted, and where on the page each stands. */
export const opinionFields = {
  ld: { name: "领导批示", position: "1" },
  bm: { name: "部门意见", position: "1" },
  bgs: { name: "办公室意见", position: "2" },
  hq: { name: "会签意见", position: "2" },
  cb: { name: "承办意见", position: "" },
};

export type OpinionField = keyof typeof opinionFields;

/** People of one department, among whom the sender chooses; without people it's chosen as a whole. */
export interface Team {
  department: Department;
  people: Colleague[];
}

/** A station on a document's road. */
export interface Step {
  /** What a choice of it sends; its instance stands for it where there is nothing to choose. */
  id: string;
  instance: string;
  name: string;
  field: OpinionField;
  /** Where its handler can send the document. */
  next: StepName[];
  teams: (item: WorkItem) => Team[];
  /** Several people can get the document. */
  takesMany?: boolean;
  /** It can be chosen together with other steps. */
  isCombinable?: boolean;
  /** The service asks for its people without asking for the step. */
  isFixed?: boolean;
  /** Only one person comes into question, so the document goes there at once. */
  isDirect?: boolean;
  isSubflow?: boolean;
}

export type StepName =
  | "draft"
  | "registry"
  | "office"
  | "head"
  | "director"
  | "review"
  | "cosign"
  | "legal"
  | "finance"
  | "staff"
  | "back"
  | "printing";

/** Who does what in each company. */
const companies: Record<string, Record<"director" | "office" | "legal" | "finance" | "printing", string>> = {
  "10": { director: "1101", office: "D01,D011,D012", legal: "D05", finance: "D03,D031", printing: "D012" },
  "20": { director: "5101", office: "B01", legal: "B03", finance: "B02", printing: "B01" },
};

const heads: Record<string, string> = {
  D01: "1003",
  D011: "1102",
  D012: "1105",
  D02: "1108",
  D03: "1111",
  D031: "1113",
  D04: "1115",
  D041: "1116",
  D042: "1119",
  D05: "1122",
  D06: "1124",
  D07: "1126",
  D08: "1201",
  B01: "5101",
  B02: "5103",
  B03: "5106",
};

export const headOf = (departmentId: string) => colleagueOf(heads[departmentId]!)!;

const homeOf = (userId: string) => departmentOf(colleagueOf(userId)!.departments[0]!)!;

const teamOf = (colleague: Colleague): Team[] => [
  { department: departmentOf(colleague.departments[0]!)!, people: [colleague] },
];

const duty = (name: "office" | "legal" | "finance" | "printing") => (item: WorkItem) => {
  const ids = companies[companyOf(homeOf(item.userId).id).id]![name].split(",");
  return withoutSender(
    ids.map((id) => departmentOf(id)!),
    item,
  );
};

const withoutSender = (among: Department[], item: WorkItem): Team[] =>
  among
    .map((department) => ({
      department,
      people: membersOf(department.id).filter(({ id }) => id !== item.userId),
    }))
    .filter(({ people }) => people.length > 0);

const ownCompany = (item: WorkItem) => {
  const company = companyOf(homeOf(item.userId).id);
  return departments.filter((department) => companyOf(department.id) === company);
};

const fromOffice: StepName[] = ["director", "review", "staff", "cosign", "legal", "finance"];

export const steps: Record<StepName, Step> = {
  draft: { id: "op1", instance: "n101", name: "拟稿", field: "bm", next: ["head"], teams: () => [] },
  registry: { id: "op2", instance: "n102", name: "收文登记", field: "bgs", next: ["staff"], teams: () => [] },
  office: {
    id: "op3",
    instance: "n103",
    name: "办公室承办",
    field: "bgs",
    next: fromOffice,
    teams: () => [],
  },
  head: {
    id: "op7",
    instance: "n1",
    name: "送部门负责人",
    field: "bm",
    next: ["director"],
    teams: (item) => teamOf(headOf(homeOf(item.userId).id)),
  },
  director: {
    id: "op8",
    instance: "n2",
    name: "送主任",
    field: "ld",
    next: ["review", "printing", "cosign", "legal"],
    teams: (item) => teamOf(colleagueOf(companies[companyOf(homeOf(item.userId).id).id]!.director)!),
    isDirect: true,
  },
  review: {
    id: "op9",
    instance: "n3",
    name: "送办公室核稿",
    field: "bgs",
    next: fromOffice,
    teams: duty("office"),
  },
  cosign: {
    id: "op10",
    instance: "n4",
    name: "送部门会签",
    field: "hq",
    next: ["back"],
    teams: (item) =>
      ownCompany(item)
        .filter(({ id, above }) => companies[above] && headOf(id).id !== item.userId)
        .map((department) => ({ department, people: [] })),
    takesMany: true,
    isCombinable: true,
  },
  legal: {
    id: "op11",
    instance: "n5",
    name: "送法律合规审核",
    field: "hq",
    next: ["back"],
    teams: duty("legal"),
    isCombinable: true,
  },
  finance: {
    id: "op12",
    instance: "n6",
    name: "送财务审核",
    field: "hq",
    next: ["back"],
    teams: duty("finance"),
    isCombinable: true,
  },
  staff: {
    id: "op13",
    instance: "n7",
    name: "送承办人办理",
    field: "cb",
    next: ["back"],
    teams: (item) => withoutSender(ownCompany(item), item),
    takesMany: true,
    isFixed: true,
    isSubflow: true,
  },
  back: {
    id: "op14",
    instance: "n8",
    name: "送回主办人",
    field: "bgs",
    next: fromOffice,
    teams: ({ from }) => (from ? teamOf(colleagueOf(from.userId)!) : []),
    isDirect: true,
  },
  printing: {
    id: "op15",
    instance: "n9",
    name: "送编号印发",
    field: "bgs",
    next: [],
    teams: duty("printing"),
  },
};

/** Where a person can send the document that waits for them. */
export const nextSteps = (item: WorkItem): StepName[] =>
  steps[item.step].next.filter((name) => steps[name].teams(item).length > 0);

export const stepBy = (key: "id" | "instance", value: string) =>
  (Object.keys(steps) as StepName[]).find((name) => steps[name][key] === value);
