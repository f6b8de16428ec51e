/*
 * Builds the branch's share of the published items from small text tables, one readTable call for
 * each channel or for each list within a channel. A row has six cells parted by bars, and an empty
 * cell still needs its bars, or the later cells would move to the wrong place. Within each table
 * the first cell rises from row to row; nothing here sorts the rows, so a new one must be put in
 * at the right place.
 */
import { readTable } from "./table.ts";

/**
 * Spread first into the options of each call, so that a call could replace one of these values by
 * naming it again. The departments are one string with spaces between the names.
 */
const frame = { site: "12", organisation: "江南省分公司", departments: "综合部 市场部 寄递业务部" };

/** What the branch publishes on its own site. */
export const branch = [
  ...readTable(
    { ...frame, from: 601, channel: "GROUP_NEWS" },
    `
0 | group | seminar | top | 省分公司召开四季度经营调度会 | 会议通报了前三季度经营情况，要求各市公司盯紧旺季运能和服务质量。
1 | parcels | fleet | | 全省旺季运能准备就绪 | 新增干线车辆二百一十台，临时场地十七处，全部完成试运行。
3 | rural | tea | hot | 江南茶叶产销对接会在临溪举行 | 三十六家茶企与寄递、银行板块现场签约。
6 | people | award | | 省分公司表彰十佳投递员 | 他们中投递里程最长的一位，二十年走了四十万公里。
10 | bank | branch | | 第一百家“乡村振兴示范网点”揭牌 | 网点里设了助农取款、代卖土产和远程问诊三个专区。
15 | digital | | | 全省揽投站用上智能排班 | 排班从两个小时缩短到五分钟，还能照顾到每个人的请求。
`,
  ),
  ...readTable(
    { ...frame, from: 611, channel: "COMPREHENSIVE_NEWS" },
    `
2 | service | courier | | 云泽市分公司：把包裹送到渔船上 | 休渔期结束，投递员跟着第一班船出了海。
5 | culture | sport | | 省分公司职工运动会开幕 | 十五支代表队参加九个项目的比赛。
8 | safety | | | 临溪区营业部开展消防演练 | 从报警到全员撤离用时两分四十秒。
13 | green | volunteers | | 青年志愿者清理江滩 | 一个上午，他们捡回了六百公斤垃圾。
`,
  ),
  ...readTable(
    { ...frame, from: 621, channel: "MEDIA_FOCUS", list: "CENTER_MEDIA" },
    "7 | rural | tea | by:国民经济导报 | 江南茶山上的“移动仓库” | 冷链车开到茶园边，鲜叶两小时进厂。",
  ),
  ...readTable(
    { ...frame, from: 626, channel: "MEDIA_FOCUS", list: "LOCAL_MEDIA" },
    `
1 | service | | by:江南民生频道 | 暴雨中的投递员群像 | 记者跟拍了五位投递员的一天。
9 | bank | counter | by:云泽晚报 | 会说方言的智能柜台 | 老人不用再为听不懂普通话发愁。
`,
  ),
  ...readTable(
    { ...frame, from: 631, channel: "VIDEO_NEWS", list: "BROADCAST_VIDEO" },
    "2 | parcels | fleet | video | 江南新闻：旺季第一车 | 凌晨两点，第一辆增开的干线车出发了。",
  ),
  ...readTable(
    { ...frame, from: 636, channel: "VIDEO_NEWS", list: "PROPAGANDA_VIDEO" },
    "20 | rural | tea | video | 宣传片《江南好邮路》 | 山一程，水一程，都是回家的路程。",
  ),
  ...readTable(
    { ...frame, from: 641, channel: "BRANCH_NOTICE_ANNOUNCEMENTS" },
    `
1 | notice | | by:钱晓云 | 省分公司办公楼停水通知 | 周三九时至十七时停水，请各部门提前准备。
6 | notice | | by:罗建中 旺季支援报名表.xlsx | 关于机关人员支援旺季生产的通知 | 每人支援两天，请在报名表中填写可用的日期。
`,
  ),
  ...readTable(
    { ...frame, from: 651, channel: "INSTITUTION_DYNAMIC", list: "工作动态" },
    `
0 | service | branch | | 省分公司机关开展“窗口体验日” | 二十名机关干部到营业窗口跟班一天。
4 | digital | | 使用手册.pdf | 新版考勤系统本周启用 | 请各部门核对人员名单，有误的在周四前反馈。
`,
  ),
];
