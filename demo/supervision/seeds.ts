import { departmentOf } from "../data/departments.ts";
import { dayBefore, thisYear } from "../dates.ts";
import type { SupervisedItem, Task } from "./store.ts";

/** All days are counted from today: -3 was three days ago. */
const day = (days: number) => dayBefore(-days);

type TaskRow = [title: string, dept: string, plan: [number, number], actual?: [number, number?]];

const makeTask = ([taskTitle, creDeptName, plan, [begin, end] = [] as never]: TaskRow): Task => ({
  taskTitle,
  creDeptName,
  planBeginDate: day(plan[0]),
  planEndDate: day(plan[1]),
  taskBeginDate: begin === undefined ? "" : day(begin),
  taskBeginEnd: end === undefined ? "" : day(end),
  secondDept: "",
  supervisor: "曹振华",
});

const steps = ["制定工作方案", "落实经费和人员", "组织采购", "现场实施", "测试和培训", "总结验收"];

/** The usual steps one after the other, the first ones done in time. */
function makeUsualTasks(host: string, begin: number, end: number, count: number, done: number): Task[] {
  const length = (end - begin) / count;
  return Array.from({ length: count }, (_, index) => {
    const plan: [number, number] = [
      Math.round(begin + index * length),
      Math.round(begin + (index + 1) * length),
    ];
    const title = `${steps[index % steps.length]}${index < steps.length ? "" : "（第二批）"}`;
    const isBegun = index === done && plan[0] < 0;
    return makeTask([title, host, plan, index < done ? plan : isBegun ? [plan[0]] : undefined]);
  });
}

const archives = (title: string, age: number) => ({
  commingTitle: title,
  commingCode: `澄岭发〔${thisYear()}〕118号`,
  commingDate: day(-age),
  commingUnit: "集团本部",
});

const matter = (title: string, age: number) => ({
  matterTitle: title,
  matterCode: `督〔${thisYear()}〕23号`,
  matterDate: day(-age),
  matterContent: `${title}，请有关部门抓紧落实。`,
});

const sources: Record<string, (title: string, age: number) => Record<string, string>> = {
  archives: (title, age) => archives(`关于推进${title}的通知`, age),
  otherArchives: (title, age) => archives(`关于协助${title}的函`, age),
  metting: (title, age) => ({
    meetingDate: day(-age),
    meetingTitle: "总经理办公会",
    meetingType: "05",
    meetingSpirit: `会议要求尽快完成${title}，每月报告进展。`,
  }),
};

type ItemRow = [
  title: string,
  type: string,
  hostId: string,
  days: [begin: number, end: number],
  tasks: [count: number, done: number],
];

const makeItem =
  (userId: string, prefix: string) =>
  ([title, type, hostId, [begin, end], [count, done]]: ItemRow, index: number): SupervisedItem => ({
    id: `${prefix}${index + 1}`,
    title,
    userId,
    type,
    source: (sources[type] ?? matter)(title, 5 - begin),
    hostId,
    assistants: "",
    leader: "周建国",
    supervisor: "曹振华",
    cycle: "每月",
    endDate: day(end),
    content: `按计划完成${title}，遇到影响工期的问题当日上报。`,
    tasks: makeUsualTasks(departmentOf(hostId)!.name, begin, end, count, done),
    feedback: [],
    files: [],
    sourceFiles: [],
    followers: new Set(),
    urges: [],
  });

const groupRows: ItemRow[] = [
  ["数据中心节能改造", "archives", "D04", [-60, 30], [5, 2]],
  ["移动办公平台二期建设", "archives", "D04", [-120, -12], [20, 9]],
  ["灾备中心切换演练", "archives", "D04", [-70, -3], [6, 5]],
  ["办公终端更新换代", "archives", "D04", [-90, 2], [14, 11]],
  ["集团数据分类分级目录编制和发布", "archives", "D04", [-45, 6], [4, 0]],
  ["公文系统国产化适配", "archives", "D04", [-200, -40], [8, 8]],
  ["视频会议系统升级", "archives", "D04", [-150, -60], [5, 5]],
  ["统一身份认证上线", "archives", "D04", [-180, -75], [6, 6]],
  ["机房消防隐患整改", "archives", "D04", [-110, -80], [3, 3]],
  ["网络安全等级保护测评", "archives", "D04", [-140, -95], [4, 4]],
];

const bankRows: ItemRow[] = [
  ["营业网点适老化改造", "metting", "B01", [-80, 45], [12, 7]],
  ["小微企业贷款流程优化", "metting", "B03", [-100, -9], [9, 4]],
  ["普惠金融专项检查整改", "archives", "B03", [-60, 4], [7, 6]],
  ["绿色信贷指引落实", "otherArchives", "B03", [-30, 60], [5, 0]],
  ["手机银行客户满意度提升", "leaderSurvey", "B02", [-50, 20], [6, 3]],
  ["反洗钱系统名单更新", "leaderAuditing", "B03", [-90, -30], [4, 4]],
  ["金库安防设备更换", "matter", "B01", [-75, -20], [5, 5]],
  ["社保卡即时制卡推广", "metting", "B02", [-40, 50], [16, 3]],
  ["汛期网点应急预案修订", "archives", "B01", [-35, 3], [3, 2]],
  ["个人贷款档案电子化", "leaderAuditing", "B02", [-160, -50], [8, 8]],
  ["员工合规培训", "metting", "B01", [-20, 40], [4, 1]],
  ["闲置房产清查", "matter", "B01", [-65, -6], [6, 2]],
];

/** What the person of the demo looks after, at the group and at the bank. */
export function createSupervised(): SupervisedItem[] {
  const [first, ...others] = groupRows.map(makeItem("1004", "s"));
  return [{ ...first!, ...savingEnergy() }, ...others, ...bankRows.map(makeItem("5004", "b"))];
}

/** The item with all that an item can have: tasks of every status, feedback and files. */
const savingEnergy = (): Partial<SupervisedItem> => ({
  source: archives("关于加快节能改造的通知", 65),
  assistants: "财务部",
  cycle: "每周",
  content: "每周五前反馈进展。",
  tasks: (
    [
      ["制定改造方案", "信息科技部", [-60, -40], [-60, -42]],
      ["采购制冷设备", "财务部", [-50, -30], [-48, -25]],
      ["更换配电柜", "信息科技部", [-30, -5], [-28]],
      ["安装制冷设备", "信息科技部", [-10, 10], [-8]],
      ["能耗验收", "办公室", [12, 25]],
    ] satisfies TaskRow[]
  ).map(makeTask),
  feedback: [
    {
      id: "f1",
      feedbackdate: day(-3),
      deptName: "信息科技部",
      username: "李娜",
      title: "制冷设备已到货",
      reports: [{ masterUnit: "信息科技部", feedbackInfo: "设备已到货，明天开始安装。" }],
      files: [{ affixId: "a2", fileName: "到货清单.pdf", fileExt: "pdf" }],
    },
  ],
  files: [{ affixId: "a1", fileName: "进度表.xlsx", fileExt: "xlsx" }],
});
