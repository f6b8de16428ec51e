/*
 * Supplies seeds for contracts, each with a form that holds the full contract details. Terms
 * carries what differs between contracts, and makeContract lays it over standard values and works
 * out the instalments. The longer examples are written out in contracts, while usualContract needs
 * just a title and a department. Both are functions, so dates and years are reckoned when they are
 * called, not when the module loads.
 */
import { dayBefore, thisYear } from "../../dates.ts";
import type { ContractNumber } from "../store.ts";
import type { Seed } from "./seed.ts";
import type { Facts } from "./usualForms.ts";

/** The lists in which a contract has its files, each with the files' names by their ids. */
export const contractFileLists = ["affixshtzw", "affixs", "affixshtlx", "affixshtzx", "affixshtgz"];

/**
 * The keys are the values that numbered accepts as contractNo. Every contract made here carries
 * this same object as clHtCodeType, so a change made through one form would show in all of them.
 */
const numberTypes = { ZH: "澄岭综合", WZ: "澄岭物资采购", GC: "澄岭工程建设", KJ: "澄岭科技" };

interface Terms {
  title: string;
  /** Counted in ten thousands, in figures and in words. */
  sum: [figures: number, words: string];
  type: string;
  otherSide: string;
  department?: string;
  linkman?: [name: string, phone: string];
  numbers: ContractNumber[];
  /**
   * Ratios are percentages of the sum and add up to 100 in each list here that is not empty. Their
   * order decides moneyTimes, which counts from 1.
   */
  payments: [ratio: number, condition: string][];
  /** Fields of the record under approval that are special about this one. */
  examine?: Record<string, string>;
  summary?: Record<string, string>;
  /**
   * The outer keys have to be names from contractFileLists: makeContract looks up only those, so
   * files under another key would not reach the form.
   */
  files?: Record<string, Record<string, string>>;
}

/** A contract as its details tell it. */
function makeContract({ title, sum: [sum, words], type, otherSide, ...terms }: Terms) {
  const { department = "办公室", linkman = ["郑浩然", "13800001103"], payments } = terms;
  // The special examine and summary fields are spread last and win over the standard ones, even
  // when empty: a fufillTermEnd of "" clears the default end date. Each moneyValue is in ten
  // thousands like the sum, so 2860 in shares of 20, 70 and 10 percent gives 572, 2002 and 286.
  // Every name in contractFileLists becomes a field, with {} where the contract has no such files,
  // so a reader finds all of the lists present.
  return {
    title,
    examine: {
      contractName: title,
      signBodyNum: "1",
      signBodyPartyA: "集团本部",
      signBodyPartyB: otherSide,
      adminDeptView: "01",
      isJushiJiesuan: "0",
      summaryMoney: String(sum),
      upperMoney: words,
      bianGeng: "0",
      fufillTerm: "2",
      fufillTermType: "year",
      fufillTermBegin: dayBefore(-3),
      fufillTermEnd: dayBefore(-732),
      fixDate: "0",
      censorPerson: "0",
      funcDeptView: "",
      sjlx: "02",
      ifproxy: "02",
      undertakeDept: department,
      taskDept: "周建国",
      contractLinkman: linkman[0],
      linkmanPhone: linkman[1],
      sendTime: `${dayBefore(2)} 16:40`,
      directorView: "财务部、法律合规部",
      companyIntroduce: "近三年履约良好，无重大诉讼。",
      ...terms.examine,
    },
    clHtInfobasic: {
      contractType: type,
      summaryItem: sum,
      underwriteTime: "",
      passPerson: linkman[0],
      othersideDept: otherSide,
      orthersidePerson: "高女士",
      orthersidePhone: "010-55550130",
      orthersideMail: "service@example.com",
      projectNo: "",
      projectName: "",
      moneySourcee: "本年度预算",
      contractLevel: "集团",
      firstCheckTime: dayBefore(-360),
      finalCheckTime: dayBefore(-735),
    },
    clHtSummary: {
      moneyType: "人民币",
      backgroundSummary: "现有合同年底到期，需要在到期前确定新一期的服务单位。",
      summaryAptitude: "邀请三家单位比选，综合评分第一，报价最低。",
      relateInstance: "上期合同履行正常。",
      remark: "",
      ...terms.summary,
    },
    draftMoneyList: payments.map(([ratio, moneyExcuse], index) => ({
      moneyTimes: String(index + 1),
      moneyRatio: `${ratio}%`,
      moneyExcuse,
      moneyValue: (sum * ratio) / 100,
    })),
    clContractCodeList: terms.numbers,
    clHtCodeType: numberTypes,
    ...Object.fromEntries(contractFileLists.map((list) => [list, terms.files?.[list] ?? {}])),
  };
}

/**
 * An empty contractSeq makes the && yield that empty string, so a contract without a sequence
 * number has no year either. For "GC" and "0031" the result holds the name from numberTypes, the
 * current year and 0031; for "ZH" and "" both year and sequence stay empty.
 */
const numbered = (id: string, contractNo: keyof typeof numberTypes, contractSeq: string): ContractNumber => ({
  id,
  contractNoCn: numberTypes[contractNo],
  contractNo,
  contractYear: contractSeq && thisYear(),
  contractSeq,
});

/**
 * Contracts can share this list because makeContract only reads it and builds new objects. A sum
 * of 8.6 becomes two instalments of 4.3.
 */
const inHalves: Terms["payments"] = [
  [50, "签订后十日内"],
  [50, "年度考核合格后"],
];

/** A contract of which nothing special is known. */
export const usualContract = ({ title, department }: Facts) =>
  makeContract({
    title,
    sum: [8.6, "捌万陆仟元整"],
    type: "服务采购",
    otherSide: "澄远机电服务公司",
    department,
    numbers: [numbered("c100", "ZH", "0009")],
    payments: inHalves,
    files: { affixshtgz: { a1001: "签署盖章文本.pdf" } },
  });

/**
 * The title stands both in the seed and in the form, so a change has to be made in both places.
 * Codes given in a seed replace those of its kind: the first contract has 05,98, while the others
 * fall back in rightsOf to 01,05.
 */
export const contracts = (): Seed[] => [
  {
    number: 4,
    kind: "ht",
    title: "澄岭大厦物业服务合同",
    holder: "1001",
    daysAgo: 1,
    codes: "05,98",
    form: makeContract({
      title: "澄岭大厦物业服务合同",
      sum: [120, "壹佰贰拾万元整"],
      type: "服务采购",
      otherSide: "澄远物业服务公司",
      numbers: [{ ...numbered("c1", "ZH", ""), isWrite: "1" }],
      payments: inHalves,
      files: { affixshtzw: { a41: "服务标准.pdf" }, affixshtgz: { a42: "签署盖章文本.pdf" } },
    }),
  },
  {
    kind: "ht",
    title: "智慧园区一期设计施工总承包合同补充协议（二）",
    holder: "1001",
    daysAgo: 5,
    form: makeContract({
      title: "智慧园区一期设计施工总承包合同补充协议（二）",
      sum: [386.5, "叁佰捌拾陆万伍仟元整"],
      type: "工程建设",
      otherSide: "澄建工程设计研究院有限公司",
      department: "信息科技部",
      linkman: ["吕梓萱", "13800001116"],
      numbers: [numbered("c2", "GC", "0031"), numbered("c3", "KJ", "0007")],
      payments: [
        [30, "补充协议签订后十五个工作日内"],
        [60, "新增工程量经监理单位和甲方代表确认，并提交对应金额的增值税专用发票后三十日内"],
        [10, "缺陷责任期满"],
      ],
      examine: {
        signBodyNum: "2",
        signBodyPartyC: "澄岭数字科技有限公司",
        bianGeng: "1",
        htBianGengMemo: "原合同金额2140万元，本协议增加地下管廊监测工程386.5万元。",
        fufillTerm: "8",
        fufillTermType: "month",
        fufillTermEnd: "",
        fixDate: "1",
        censorPerson: "1",
        funcDeptView: "遇汛期停工，工期相应顺延",
        sjlx: "01",
        ifproxy: "01",
        proxyName: "何俊杰",
        proxyDuty: "信息科技部总经理",
        proxySex: "01",
      },
      files: {
        affixshtzw: { a51: "新增工程量清单.xlsx", a52: "施工图变更说明.docx" },
        affixs: { a53: "总经理办公会纪要.pdf" },
        affixshtlx: { a54: "提前进场情况说明.pdf" },
      },
    }),
  },
  {
    number: 20,
    kind: "ht",
    title: "软件开发框架合同",
    holder: "1004",
    daysAgo: 0,
    form: makeContract({
      title: "软件开发框架合同",
      sum: [0, ""],
      type: "技术开发",
      otherSide: "澄岭数字科技有限公司",
      department: "信息科技部",
      linkman: ["施宇航", "13800001117"],
      numbers: [],
      payments: [],
      examine: {
        isJushiJiesuan: "1",
        summaryMoneyMemo: "按实际投入的人月结算，单价见附件，全年不超过200万元。",
      },
      files: { affixshtzw: { a201: "人月单价清单.xlsx" } },
    }),
  },
  {
    number: 26,
    kind: "ht",
    title: "云岭风电场二期风力发电机组及附属设备采购合同",
    holder: "1101",
    daysAgo: 1,
    step: "director",
    author: "1126",
    form: makeContract({
      title: "云岭风电场二期风力发电机组及附属设备采购合同",
      sum: [2860, "贰仟捌佰陆拾万元整"],
      type: "物资采购",
      otherSide: "北川明远风电装备有限公司",
      department: "新能源事业部",
      linkman: ["谢晨曦", "13800001127"],
      numbers: [numbered("c6", "ZH", "0187"), numbered("c7", "WZ", "0342")],
      payments: [
        [20, "合同签订后十五日内"],
        [70, "机组到货并经开箱验收合格"],
        [10, "质保期满且无质量争议"],
      ],
      examine: {
        fufillTerm: "18",
        fufillTermType: "month",
        companyIntroduce: "成立于2009年，注册资本3.2亿元，近三年履约记录良好，无重大诉讼，信用等级为AA。",
      },
      summary: {
        backgroundSummary:
          "云岭风电场二期装机容量5万千瓦，已列入集团年度投资计划。本合同采购八台风力发电机组及塔筒、箱式变压器等附属设备，由供货方负责运输、吊装指导和调试。",
        summaryAptitude: "公开招标，共有五家投标。评标委员会推荐第一名，资质和业绩符合招标文件的要求。",
        relateInstance: "一期设备采购合同已履行完毕，机组平均可利用率为98.6%。",
      },
      files: {
        affixshtzw: { a261: "技术规范书.pdf", a262: "设备清单及分项报价表.xlsx" },
        affixs: { a263: "关于云岭风电场二期采购方案的批复.pdf" },
      },
    }),
  },
];
