/*
 * Turns a seed into the form that its kind usually shows. `usualForm` looks up the author, derives
 * subject, genre and department, and hands these facts to the builder that `forms` holds for the
 * kind. Related kinds spread a shared base (`drafted`, `outgoing` or `request`) and then add
 * fields, so a field written after the spread wins over one of the same name in the base. Dates
 * are worked out during the call and stay relative to today.
 */
import { departmentOf } from "../../data/departments.ts";
import { type Colleague, colleagueOf } from "../../data/people.ts";
import { dayBefore } from "../../dates.ts";
import type { Kind } from "../kinds.ts";
import { usualContract } from "./contracts.ts";
import { usualHandIn, usualMake, usualUse } from "./seals.ts";
import type { Seed } from "./seed.ts";

export interface Facts {
  title: string;
  /** What the title is about, without its "关于…的通知". */
  subject: string;
  /**
   * The word that ends the title, or "通知" when the title ends in none of the known ones; "申请"
   * isn't among them, so a title ending in it gets "通知" too.
   */
  genre: string;
  author: Colleague;
  /**
   * The name of the author's first department; forms that need its id read
   * `author.departments[0]`.
   */
  department: string;
  /** A day before today, counted from the day on which the document came. */
  day: (earlier: number) => string;
}

/** What the forms of a kind show unless a seed says something else. */
export function usualForm(seed: Seed): Record<string, unknown> {
  // The `!` only quiets the type checker: `author` has to be the id of a known colleague with at
  // least one department, since both are read below without a check.
  const author = colleagueOf(seed.author ?? "1103")!;
  return forms[seed.kind]({
    title: seed.title,
    subject: seed.title.replace(/^关于/, "").replace(/的?(通知|请示|报告|函|意见|申请|纪要)$/, ""),
    genre: seed.title.match(/(通知|请示|报告|意见|方案|办法|纪要|通报|函)$/)?.[0] ?? "通知",
    author,
    department: departmentOf(author.departments[0]!)!.name,
    // Negative arguments lead past the day of arrival: with `daysAgo` 3, `day(1)` is four days ago
    // and `day(-5)` is two days from today.
    day: (earlier) => dayBefore(seed.daysAgo + earlier),
  });
}

/** The members of a group that goes abroad. */
export const travellers = (...ids: string[]) =>
  ids.map((id, index) => {
    // Gender, birthday and home follow from the position in the list, not from the person: the
    // first gets 1972-01-10, the sixth 1987-06-15. The month is written as "0" plus one digit, so
    // a group may have nine members at most.
    const { name, post, departments } = colleagueOf(id)!;
    return {
      userName: name,
      gender: index % 2 ? "女" : "男",
      birthday: `${1972 + index * 3}-0${index + 1}-1${index}`,
      homeplace: index % 2 ? "汀州" : "青岚",
      deptName: departmentOf(departments[0]!)!.name,
      zhicheng: post,
    };
  });

const drafted = ({ title, author, department, day }: Facts) => ({
  title,
  createUser: author.name,
  deptName: department,
  isInC: "0",
  isDoss: "1",
  createPhone: author.workPhone,
  createTime: `${day(1)} 15:20`,
});

/**
 * Shared by `fw` and `cz`; the subject is set into the middle of a sentence, which is why it comes
 * without "关于" and its ending.
 */
const outgoing = (facts: Facts) => ({
  ...drafted(facts),
  archiveType: facts.genre,
  hqName: "财务部、法律合规部",
  zSend: "各部门、各分公司、各子公司",
  cSend: "集团领导，董事会办公室",
  mainWord: "经总经理办公会授权，由主办部门负责解释。",
  remark: `就${facts.subject}明确责任分工、时间安排和报送要求，请各单位对照执行，执行中的问题及时向主办部门反映。`,
});

/**
 * Begin and end lie five and seven days after arrival, which makes three days with both ends
 * counted.
 */
const request = ({ author, department, day }: Facts) => ({
  creUserName: author.name,
  creDeptName: department,
  travelDateBegin: day(-5),
  travelDateEnd: day(-7),
});

/**
 * Typed by `Kind`, so a new kind doesn't compile until it has a builder here.
 */
const forms: Record<Kind, (facts: Facts) => Record<string, unknown>> = {
  fw: (facts) => ({
    ...outgoing(facts),
    deptid: facts.author.departments[0],
    year: facts.day(0).slice(0, 4),
  }),
  // The number joins year, month and day: 2024-05-07 gives "传2024-0507". The slices rely on dates
  // written as YYYY-MM-DD.
  cz: (facts) => ({
    ...outgoing(facts),
    hgUserName: "吴秀英",
    czdbNum: `传${facts.day(0).slice(0, 4)}-${facts.day(0).slice(5).replace("-", "")}`,
    startPeriod: "中国澄岭集团办公室",
  }),
  // `Number` drops leading zeros before adding: on 2024-05-07 a title of 20 characters gives 507 +
  // 20, so "收〔2024〕527号", and `inNumber` ends in 7 + 12, so "19号".
  sw: ({ title, genre, day }) => ({
    title,
    comingSort: genre,
    contactUser: "省联合会综合处 林先生",
    swCode: `收〔${day(0).slice(0, 4)}〕${Number(day(0).slice(5).replace("-", "")) + title.length}号`,
    comingDept: "省联合会",
    deptId: "D01",
    deptName: "办公室",
    isInC: "0",
    isDoss: "1",
    swDate: day(0),
    inNumber: `联办发〔${day(0).slice(0, 4)}〕${Number(day(0).slice(8)) + 12}号`,
    contactPhone: "010-55508800",
    xbDeptId: "D03,D05",
    xbDeptName: "财务部,法律合规部",
    isDeal: "1",
    note: "请主办单位在收文后十个工作日内提出办理意见。",
  }),
  qb: (facts) => ({
    ...drafted(facts),
    hqName: "财务部",
    zSend: "集团领导",
    remark: `现就${facts.subject}提出初步方案。所需费用在本年度预算内列支，拟按集团采购办法组织实施。妥否，请批示。`,
  }),
  // The archive type is fixed here and doesn't depend on the ending of the title.
  hyjy: (facts) => ({
    ...drafted(facts),
    archiveType: "纪要",
    yinshuanum: "25",
    hqName: "人力资源部、财务部",
    topics: "一、听取上月重点工作进展；二、研究下阶段安排。",
    zSend: "集团领导",
    cSend: "各部门、各分公司",
    attendUserNames: "周建国、沈丽华、朱明辉、何俊杰、金海峰",
    toAttendUserNames: "王芳、吴秀英、褚文博",
    mainWord: "会议 纪要",
    remark: "会议材料由办公室存档。",
  }),
  worknotice: ({ title, author, department }) => ({
    title,
    flowType: "普通",
    approveUserName: "王芳",
    approveUserId: "1003",
    recUserNames: "张伟、陈静、赵磊",
    recDeptNames: "办公室、人力资源部、信息科技部",
    groupNames: "部门联络员",
    isFeedback: "0",
    lianxifangshi: author.workPhone,
    createDeptName: department,
    text: "请各部门按分工抓好落实，每周五下班前把进展报办公室汇总；需要协调的事项请随时提出。",
    userid: author.id,
    flag: "1",
    button: {},
  }),
  // The check dates repeat the travel dates from `request`; change both together.
  dy: (facts) => ({
    ...request(facts),
    checkType: "1",
    contactNumber: facts.author.workPhone,
    creDate: facts.day(1),
    beginCheckDate: facts.day(-5),
    endCheckDate: facts.day(-7),
    serialNumber: "",
    checkTheme: facts.subject,
    placeTravel: "汀州、桐溪",
    inspector: "王芳、张伟、郑浩然",
  }),
  // `peopleSum` isn't counted from `members`, so a seed that replaces the one has to give the
  // other as well, as the seeds in requests.ts do.
  foreign: ({ title, day }) => ({
    title,
    isinplan: "Y",
    zhbDeptname: "信息科技部",
    groupName: "技术交流团",
    groupLeader: "李娜",
    peopleSum: "3",
    outArea: "新加坡",
    startDate: day(-20),
    endDate: day(-25),
    invitation: "新加坡能源技术协会",
    chargeSource: "信息科技部年度外事经费",
    foreignTask: "参加技术交流",
    members: travellers("1002", "1006", "1117"),
  }),
  // `peoples` is a list written as JSON text, unlike the plain array in `members` of `foreign`.
  travel: (facts) => ({
    ...request(facts),
    title: facts.title,
    inputDate: facts.day(0),
    flowFileName: "集团领导出差审批流程",
    post: facts.author.post,
    isPlace: "0",
    isMotor: "0",
    isSpeedRail: "1",
    isOther: "0",
    isCar: "0",
    isShip: "0",
    travelPlace: "汀州",
    travelTask: "调研汀州分公司经营情况，走访两家重点客户。",
    peoples: JSON.stringify([
      {
        id: "1",
        userName: facts.author.name,
        gender: "男",
        deptName: facts.department,
        zhicheng: facts.author.post,
      },
      { id: "2", userName: "郑浩然", gender: "男", deptName: "秘书处", zhicheng: "秘书" },
    ]),
  }),
  // Approval and return stay empty as for a leave not yet decided; a seed for a leave already
  // taken fills in `APPROVE_TIME` and moves the dates into the past.
  kaoqinLeave: ({ title, author, department, day }) => ({
    SERIAL: `QJ${day(0).replaceAll("-", "")}03`,
    TITLE: title,
    APPLY_USERNAME: author.name,
    DUTY: author.post,
    WORK_YEARS: "12",
    LEAVE_TYPE: "休假",
    VACATION_TYPES: "年休假",
    START_DATE: day(-3),
    END_DATE: day(-8),
    DAY_NUM: "5",
    DEPT_NAME: department,
    AREA: "国内",
    VACATION_PLACE: "青岚市",
    ACCEPTOR: "韩雨桐",
    APPROVAL_USER: "王芳",
    APPROVE_TIME: "",
    CANCEL_TIME: "",
    TRUE_DAYS: "",
    SHIYOU: "回家探望父母。休假期间工作由同处室同事代管，手机保持畅通。",
    REMARK: "",
  }),
  // From the sixth to the tenth day after arrival are five days with both ends counted, in keeping
  // with `DAY_NUM`.
  leader_leave: ({ author, department, day }) => ({
    APPLY_USERNAME: author.name,
    DEPT_NAME: department,
    DUTY: author.post,
    jobDate: "1996-07-01",
    LEAVE_TYPES: "年休假",
    START_DATE: day(-6),
    END_DATE: day(-10),
    DAY_NUM: "5",
    VACATION_PLACE: "汀州",
    REMARK: "休假期间由喻晓彤负责联络。",
  }),
  // `dayNum` and the three days in `schedule` are fixed text that matches the span set by
  // `request`.
  leader_travel: (facts) => ({
    ...request(facts),
    travelUserName: facts.author.name,
    postName: facts.author.post,
    dayNum: "3",
    travelTask: "参加省联合会组织的银企对接会，并走访桐溪支行。",
    transportTypeStr: "高铁、汽车",
    travelPlace: "汀州—桐溪—汀州",
    orderExplain: "往返当日均在工作时间内。",
    isSurvey: "1",
    activityExplain: "与参会企业座谈，了解中长期资金需求。",
    schedule: "第一日报到；第二日上午开会，下午走访；第三日返回。",
    activityBackground: "桐溪支行新开业，绿色贷款业务刚刚起步。",
    activityPlan: "返回后一周内提交调研报告。",
  }),
  ht: usualContract,
  lw: ({ title, genre }) => ({
    title,
    comingDeptName: "省联合会",
    inSort: genre,
    printNumber: 1,
    sendDept: "D01",
  }),
  USE: usualUse,
  MAKE: usualMake,
  DESTROY: usualHandIn,
};
