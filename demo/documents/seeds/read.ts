/*
 * Lists documents that are already handled or are there to be read, as short rows that listed
 * expands into seeds. One call covers one person and one list, and the details of a special row
 * come from its last element, filled by numbered or energyWeek where needed. Rows may stand in any
 * order of days, since createWork sorts them later. Each row becomes a document of its own, even
 * where two people have the same title.
 */
import { dayBefore } from "../../dates.ts";
import type { Kind } from "../kinds.ts";
import type { Seed } from "./seed.ts";

/**
 * Author and rest go by position, so a row with a rest but no author has to hold undefined in
 * between. historyOf then puts in its default author, 1103.
 */
type Row = [daysAgo: number, kind: Kind, title: string, author?: string, rest?: Partial<Seed>];

/**
 * The rest is spread last, so it can add a number, a form or an urgency and would also override
 * the fields before it.
 */
const listed = (holder: string, list: "done" | "toRead", rows: Row[]): Seed[] =>
  rows.map(([daysAgo, kind, title, author, rest]) => ({
    kind,
    title,
    holder,
    list,
    daysAgo,
    author,
    ...rest,
  }));

/**
 * The year is the first four characters of today's date, so dayBefore has to return a date that
 * begins with the year. In 2031 the serial "7" would give 澄集发〔2031〕7号, with year and serial
 * repeated in their own fields.
 */
const numbered = (serial: string): Record<string, unknown> => {
  const year = dayBefore(0).slice(0, 4);
  return { archiveCode: `澄集发〔${year}〕${serial}号`, year, outSerialNum: serial };
};

/**
 * A function, so that swDate is reckoned afresh whenever readOrDone runs. Its dayBefore(2) matches
 * the 2 in the row that uses it; the two have to be changed together.
 */
const energyWeek = (): Partial<Seed> => ({
  number: 10,
  urgency: "急件",
  form: {
    comingDept: "省联合会",
    comingSort: "通知",
    scheduledTime: "10",
    hostOfficeName: "文电处",
    swDate: dayBefore(2),
  },
  handling: [
    {
      primaryDeptName: "办公室",
      hostOfficeName: "文电处",
      delWithName: "正在办理",
      dealDescribe: "已拟定活动方案",
      userName: "褚文博",
    },
  ],
});

/** What people have handled already, and what was sent to them for reading. */
export const readOrDone = (): Seed[] => [
  ...listed("1001", "toRead", [
    [0, "fw", "关于调整集团办公时间的通知", "1109", { number: 9, form: numbered("11") }],
    [2, "sw", "关于开展节能宣传周活动的通知", undefined, energyWeek()],
    [5, "fw", "关于印发总经理办公会会议纪要（第九期）的通知", "1103", { number: 11 }],
    [1, "qb", "关于上半年集团新闻宣传工作情况的报告", "1104"],
    [1, "sw", "关于召开全省能源保供工作视频会议的通知", undefined, { urgency: "特急" }],
    [3, "fw", "关于表彰集团先进集体和先进个人的通报", "1109"],
    [3, "worknotice", "机关食堂试行线上订餐", "1107"],
    [4, "cz", "关于商请提供变电站改造经验材料的传真", "1127"],
    [6, "sw", "关于转发《电力可靠性管理办法》并做好贯彻落实工作的通知"],
    [7, "dy", "关于赴青岚检查储能电站消防安全的申请", "1126"],
    [8, "fw", "关于做好离退休人员走访慰问工作的通知", "1109"],
    [9, "qb", "关于集团档案数字化二期进展的报告", "1107"],
    [11, "sw", "关于组织观看安全生产警示教育片的通知"],
    [13, "fw", "关于启用新版公文模板的通知", "1105"],
  ]),
  ...listed("1001", "done", [
    [3, "qb", "关于组织员工体检的请示", "1109", { number: 12 }],
    [8, "fw", "关于印发公文处理办法的通知", "1105", { number: 13, form: numbered("7") }],
    [9, "kaoqinLeave", "郑浩然年休假申请", "1103", { number: 14 }],
    [4, "sw", "关于报送第二季度经济运行分析材料的通知"],
    [4, "fw", "关于成立集团数据治理工作小组的通知", "1116"],
    [5, "travel", "金海峰赴省城参加法治培训出差申请", "1122"],
    [6, "qb", "关于租用应急发电车的请示", "1127"],
    [7, "fw", "关于做好节日期间值班和廉洁自律工作的通知", "1103"],
    [10, "worknotice", "集团网站栏目调整征求意见", "1118"],
    [10, "hyjy", "行长专题会议纪要（网点安全专题）", "5102"],
    [11, "sw", "关于核实分布式光伏并网容量数据的函"],
    [12, "foreign", "朱明辉赴境外参加融资路演的申请", "1111"],
    [14, "cz", "关于确认调度会参会人员名单的传真", "1104"],
    [15, "dy", "关于赴桐溪调研充电设施布局的申请", "1126"],
    [16, "fw", "关于开展“安全生产月”活动的通知", "1127"],
    [18, "qb", "关于更换大楼中央空调水泵的请示", "1107"],
    [20, "fw", "关于规范会议室预订和使用的通知", "1104"],
    [22, "sw", "关于开展重点建设项目档案专项检查的通知"],
    [25, "leader_travel", "云若曦赴汀州出差申请", "5106"],
    [27, "ht", "办公楼电梯维护保养合同"],
    [30, "fw", "关于做好一季度督办事项销号工作的通知", "1105"],
    [33, "leader_leave", "苏志明事假申请", "5107"],
    [36, "qb", "关于举办公文写作培训班的请示", "1125"],
    [41, "USE", "物资采购框架协议用印申请"],
  ]),
  ...listed("1002", "toRead", [[0, "fw", "关于调整集团办公时间的通知", "1109", { number: 17 }]]),
  ...listed("1003", "done", [
    [12, "fw", "关于春季植树活动的通知", "1104", { number: 19 }],
    [14, "qb", "关于购置办公用纸和耗材的请示", "1107"],
  ]),
];
