/*
 * Holds the leaders and the classes of study material, and the articles that belong to each. The
 * ids tie them together: a table's list is "L1" or "C1", the same text as the id in leaderList or
 * learningClasses. Nothing checks this link, so an id must be changed in both places.
 */
import { readTable } from "./table.ts";

/**
 * Name and post are one string, with a wide space between them. A leader may stand here without a
 * table of articles, as "L5" does.
 */
export const leaderList = [
  ["L1", "沈国平　党组书记、董事长"],
  ["L2", "顾明远　总经理"],
  ["L3", "苏文清　副总经理"],
  ["L4", "韩志刚　副总经理"],
  ["L5", "陆晓岚　总会计师"],
].map(([id, name]) => ({ id, name, creator: "办公室" }));

/**
 * The exclamation marks only tell the compiler that both columns are there; a row that lacks one
 * would still give undefined at run time.
 */
export const learningClasses = [
  ["C1", "重要讲话"],
  ["C2", "理论文章"],
  ["C3", "学习体会"],
].map(([classId, className]) => ({ classId: classId!, className: className! }));

/**
 * The list is a leader's id, not a heading as in other channels.
 */
const leader = (from: number, list: string, table: string) =>
  readTable({ from, channel: "LEADER_NEWS", list, departments: "办公室" }, table);

const lesson = (from: number, list: string, table: string) =>
  readTable({ from, channel: "LEARNING_IN_PROGRESS", list, departments: "党建工作部" }, table);

/**
 * The tables for "L3" and "L4" have one row each and the from values 371 and 372, so neither "L3"
 * nor its neighbour can grow without renumbering.
 */
export const leadersAndLessons = [
  ...leader(
    361,
    "L1",
    `
1 | group | robots | | 沈国平调研江南智能分拣中心 | 沈国平走进作业现场，详细了解设备运行和夜班职工的休息情况。
4 | group | signing | top | 沈国平会见云泽市负责人 | 双方就县域物流和普惠金融合作交换了意见。
11 | party | meeting | hot new | 沈国平为机关党员讲授专题党课 | 党课从一封三十年前的群众来信讲起。
25 | group | | | 沈国平看望老职工代表 | 他向老职工介绍了集团近年的发展，并听取了大家的建议。
`,
  ),
  ...leader(
    366,
    "L2",
    `
2 | group | seminar | | 顾明远主持召开经营分析会 | 会议逐项对照全年目标，研究了四季度的十二项重点工作。
9 | bank | counter | | 顾明远到汀禾银行网点开展“厅堂一日” | 他在大堂引导客户，也在柜台后面看完了一笔业务的全过程。
30 | digital | | | 顾明远调研客户服务中心 | 顾明远戴上耳机，旁听了一个小时的客户来电。
`,
  ),
  ...leader(
    371,
    "L3",
    "6 | rural | orchard | | 苏文清到临溪区调研农产品上行 | 苏文清要求把服务送到果园边，把损耗降到最低。",
  ),
  ...leader(
    372,
    "L4",
    "8 | safety | van | | 韩志刚检查干线运输安全 | 检查组随机抽查了六辆邮车的轮胎、灯光和行车记录。",
  ),
  ...lesson(
    381,
    "C1",
    `
2 | study | award | | 在集团劳动模范表彰会上的讲话（摘要） | 今天受表彰的同志，没有一位是坐在办公室里等来成绩的。
9 | study | | | 在物流工作座谈会上的讲话（摘要） | 物流一头连着生产，一头连着消费，慢不得，也乱不得。
16 | study | | | 在普惠金融推进会上的讲话（摘要） | 贷款不只是一个数字，后面是一家人的生计。
`,
  ),
  ...lesson(
    386,
    "C2",
    `
3 | study | | | 以新质生产力引领企业转型 | 文章从技术、组织和人才三个方面讨论了转型的路径。
12 | study | reading | | 普遍服务的时代内涵 | 普遍服务不是把同一件事做到每个地方，而是让每个地方都有合适的服务。
21 | study | | | 国有企业治理现代化的几点思考 | 制度的生命力在于执行，执行的关键在于责任清楚。
`,
  ),
  ...lesson(
    391,
    "C3",
    `
1 | study | | | 把群众的小事当成自己的大事 | 读完那封来信，我想起了刚工作时师傅说过的一句话。
7 | study | classroom | | 青年理论学习小组：一次关于“效率”的争论 | 争论了两个小时，我们决定去分拣线上站一个夜班。
18 | study | | | 在驻村的日子里学会调查研究 | 坐在门槛上聊出来的问题，会议室里听不到。
`,
  ),
];
