/*
 * Builds the list of what staff have sent in, for site 3 and for site 12, by feeding small tables
 * to readTable and merging the results. Each table gives a channel and a first id, and its rows
 * take the ids that follow, so a row's position decides its id and, through that, its time, likes
 * and views. A row added in the middle therefore renumbers those below it. The export runs from
 * newest to oldest.
 */
import { readTable } from "./table.ts";

const shared = { departments: "办公室" };

/** What the staff have sent in; the first picture of a presented colleague is their portrait. */
const photographs = [
  ...readTable(
    { ...shared, from: 401, channel: "PHOTOGRAPHY_WORKS" },
    "1 | culture | mist lake tea | by:张伟 of:I01 in:办公室 | 江边晨雾 | 清晨五点半，江面还没有醒。",
  ),
  ...readTable(
    { ...shared, from: 471, channel: "PHOTOGRAPHY_WORKS" },
    `
3 | culture | snow van blossom fields tea orchard lake | by:洛桑 of:I02 in:高原邮路班 | 邮路上的四季 | 同一条路，我拍了三年。
5 | culture | city | by:林月 of:I04 in:城南支行 | 下班路上 | 天桥上等红灯的五十秒。
14 | culture | harbour aircraft | by:何立群 of:I06 in:江南分拣中心 | 海与天 | 两张照片，隔着一千公里和同一批货。
22 | culture | blossom courtyard reading headquarters | by:李娜 of:I01 in:信息科技部 | 从窗口看出去 | 同一扇窗，四个季节。
31 | culture | train | by:罗建中 of:I02 in:综合部 | 过桥 | 等了四十分钟，只为这一秒。
`,
  ),
];

/**
 * A scene may stand twice, as in "counter counter": writeBody captions the first picture with the
 * name after "by:" and the second with the scene's own caption. The ids 476 to 479 directly follow
 * the photographs' 471 to 475, so a sixth row in that table would collide with the first one here.
 */
const presented = [
  ...readTable(
    { ...shared, from: 402, channel: "STAFF_PRESENCE" },
    "2 | colleague | seminar headquarters | by:张伟 of:I01 in:办公室 | 办公室里的“活地图” | 问张伟一份十年前的文件在哪儿，他想三秒就能答上来。",
  ),
  ...readTable(
    { ...shared, from: 476, channel: "STAFF_PRESENCE" },
    `
4 | colleague | counter counter | by:林月 of:I04 in:城南支行 | 会手语的柜员 | 林月的窗口前，偶尔会很安静，却总是有笑声。
7 | colleague | robots robots | by:何立群 of:I06 in:江南分拣中心 | 和机器人一起上夜班 | 何立群给每台机器人都起了名字。
13 | colleague | courier snow | by:洛桑 of:I02 in:高原邮路班 | 雪山邮路十六年 | 洛桑的邮车里，永远备着两床棉被和一袋糖。
18 | colleague | village village | by:周晓彤 of:I05 in:理赔部 | 蹚过泥水的理赔员 | 周晓彤的后备箱里有三双雨靴。
`,
  ),
];

/**
 * The scenes cell is empty but has to be there, because readTable goes by position; it becomes an
 * empty array.
 */
const literature = readTable(
  { ...shared, from: 481, channel: "LITERATURE_WORKS" },
  `
1 | culture | | by:周晓彤 of:I05 in:理赔部 | 一盏灯的重量 | 停电那晚，我才知道一盏灯有多重。
6 | culture | | by:洛桑 of:I02 in:高原邮路班 | 写给山的信 | 山没有地址，可是每封信都经过它。
11 | culture | | by:吴秀英 of:I01 in:办公室 | 食堂里的节气 | 我认识二十四节气，是从食堂的菜单开始的。
25 | culture | | by:何立群 of:I06 in:江南分拣中心 | 夜班笔记 | 凌晨三点，传送带的声音像一条河。
`,
);

const clips = readTable(
  { ...shared, from: 486, channel: "MICRO_VIDEO_WORKS" },
  `
2 | parcels | van | video kind:DOCUMENTARY_VIDEO by:罗建中 of:I02 in:综合部 | 跟着邮车去远方 | 一天，三百二十公里，十七个村。
8 | culture | volunteers | video kind:QUICK_FLASHING_VIDEO by:杨帆 of:I01 in:人力资源部 | 快闪：我们的红马甲 | 午休十分钟，大厅里突然响起了歌声。
16 | digital | robots | video kind:DOUYIN_VIDEO by:何立群 of:I06 in:江南分拣中心 | 机器人也会堵车 | 早高峰，不止马路上才有。
28 | service | branch | video kind:MICRO_FILE_VIDEO by:林月 of:I04 in:城南支行 | 早市六点半 | 卷帘门拉起来的时候，天刚亮。
`,
);

const fromBranch = [
  ...readTable(
    { ...shared, site: "12", from: 661, channel: "PHOTOGRAPHY_WORKS" },
    `
1 | culture | tea mist | by:罗建中 of:I02 in:综合部 | 茶山云起 | 雨停了十分钟，云就上来了。
6 | culture | orchard village fields | by:钱晓云 of:I07 in:临溪区营业部 | 收成 | 今年的果子，比去年甜。
`,
  ),
  ...readTable(
    { ...shared, site: "12", from: 666, channel: "STAFF_PRESENCE" },
    `
2 | colleague | courier courier | by:钱晓云 of:I07 in:临溪区营业部 | 渔船上的投递员 | 钱晓云会看潮汐表，比看天气预报还准。
9 | colleague | van van | by:罗建中 of:I02 in:综合部 | 旺季里的后勤兵 | 二十一天，罗建中送出了四千份夜宵。
`,
  ),
  ...readTable(
    { ...shared, site: "12", from: 671, channel: "LITERATURE_WORKS" },
    "4 | culture | | by:钱晓云 of:I07 in:临溪区营业部 | 潮水的时刻表 | 海边的人，一天过两次早晨。",
  ),
];

const all = [...photographs, ...presented, ...literature, ...clips, ...fromBranch];

/**
 * The sort is stable, so items of the same day keep the order of the spread: for one day ago that
 * is 401, 481, 661.
 */
export const works = all.toSorted((one, other) => one.daysAgo - other.daysAgo);
