/*
 * Makes up the wording of files, independent of their format. bodyOf writes the text of a document
 * from its form, with a separate layout for contracts. paperNamed takes that result for an
 * accompanying file, keeps its signature and replaces the rest according to the file's name. Dates
 * are counted from the current day and people come from the shared demo data.
 */
import { companyOf, departments } from "../../data/departments.ts";
import { colleagues, membersOf } from "../../data/people.ts";
import { dayBefore } from "../../dates.ts";
import { headOf } from "../steps.ts";
import type { OaDocument } from "../store.ts";

/** What a file says, whatever its format. */
export interface Paper {
  title: string;
  paragraphs: string[];
  /**
   * Rows of cells; the tables made here begin with a row of headings.
   */
  table?: string[][];
  signature: string[];
}

/** What a text is about: a document of the OA, or something else with a title. */
export type Subject = Pick<OaDocument, "title" | "form"> & Partial<OaDocument>;

/** The text of a document itself. */
export function bodyOf({ title, kind, form }: Subject): Paper {
  if (kind === "ht") return contractText(title, form);
  // Only a text counts as the receivers; any other value, or none, leaves the salutation out.
  const receivers = typeof form.zSend === "string" ? [`${form.zSend}：`] : [];
  // Splits after each full stop and keeps it with its sentence: 甲。乙。 becomes 甲。 and 乙。, one
  // paragraph each.
  const points = String(form.remark ?? form.note ?? title).split(/(?<=。)/);
  const contact = form.createUser ? [`联系人：${form.createUser}，电话：${form.createPhone}。`] : [];
  // The office name is chosen with ||, so an empty text in the form is passed over like a missing
  // one.
  return {
    title,
    paragraphs: [...receivers, ...points, ...contact, "各部门负责人："],
    table: responsibilities(),
    signature: [String(form.deptName || form.comingDept || "办公室"), dayBefore(1)],
  };
}

function contractText(title: string, form: OaDocument["form"]): Paper {
  // A contract's form must bring all three entries, as their fields are read without a check.
  const { examine, clHtSummary, draftMoneyList } = form as Record<string, any>;
  return {
    title,
    paragraphs: [
      `甲方：${examine.signBodyPartyA}`,
      `乙方：${examine.signBodyPartyB}`,
      `第一条　${clHtSummary.backgroundSummary}`,
      `第二条　合同金额：${examine.upperMoney || examine.summaryMoneyMemo}`,
      `第三条　本合同自${examine.fufillTermBegin}起履行。`,
      "第四条　付款方式：",
    ],
    table: [
      ["次数", "占比", "付款条件"],
      ...draftMoneyList.map((payment: any) => [payment.moneyTimes, payment.moneyRatio, payment.moneyExcuse]),
    ],
    signature: ["甲方（盖章）：", "乙方（盖章）："],
  };
}

/** A file that comes with a document, made up from what its name promises. */
export function paperNamed(fileName: string, document: Subject): Paper {
  // Only the last ending goes: a.b.pdf becomes a.b.
  const title = fileName.replace(/\.\w+$/, "");
  // The first pattern that fits wins. The last one fits every title, so something is found each
  // time, but it has to stay last.
  const [, make] = tables.find(([words]) => words.test(title))!;
  // The order matters: the later fields overwrite those of bodyOf, and only the signature is left
  // from it.
  return {
    ...bodyOf(document),
    title,
    paragraphs: [`本件随《${document.title}》一并送达。`],
    table: make(),
  };
}

/**
 * Lists the departments directly under company 10. Those under another department fall out,
 * because their parent is not its own company.
 */
const responsibilities = () => [
  ["部门", "负责人", "电话"],
  ...departments
    .filter(({ above }) => companyOf(above).id === above && above === "10")
    .map(({ id, name }) => [name, headOf(id).name, headOf(id).workPhone]),
];

const tables: [RegExp, () => string[][]][] = [
  [
    /值班/,
    () => [
      ["日期", "带班领导", "值班人员", "电话"],
      ...Array.from({ length: 14 }, (_, day) => {
        const people = [...membersOf("D01"), ...membersOf("D011"), ...membersOf("D012")];
        const onDuty = people[day % people.length]!;
        // Rows begin with today and run thirteen days ahead, hence the negative count. The two
        // leaders at places 7 and 8 take turns, while the people on duty start over when their
        // list ends.
        return [dayBefore(-day), colleagues[7 + (day % 2)]!.name, onDuty.name, onDuty.mobile];
      }),
    ],
  ],
  [
    /清单|报价/,
    () => [
      ["序号", "名称", "单位", "数量", "单价（元）"],
      ["1", "应急照明灯", "台", "40", "320"],
      ["2", "抽水泵", "台", "12", "2860"],
      ["3", "绝缘手套", "副", "200", "85.5"],
      ["4", "会议终端", "套", "2", "96000"],
      ["5", "全向麦克风", "只", "6", "3200"],
    ],
  ],
  [/(?:)/, responsibilities],
];
