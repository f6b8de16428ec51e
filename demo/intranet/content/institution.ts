/*
 * Makes one channel out of two lists, work news and daily services, and sorts them together by
 * daysAgo. Each table is in order by itself, but joined they would start again from the newest
 * halfway through.
 */
import { readTable } from "./table.ts";

/**
 * Holds what both lists share, so that a call gives only its from, list name and rows.
 */
const part = (from: number, list: string, table: string) =>
  readTable(
    { from, channel: "INSTITUTION_DYNAMIC", list, departments: "综合部 信息科技部 人力资源部" },
    table,
  );

export const institutionNews = [
  ...part(
    521,
    "工作动态",
    `
0 | digital | controlRoom | | 信息科技部完成核心机房年度切换演练 | 演练历时四小时，业务没有中断。
1 | group | | 任务分解表.xlsx 会议纪要.pdf | 本部召开重点工作推进会 | 会议把二十六项重点工作分到人、排到周。
4 | people | classroom | | 人力资源部举办面试官培训 | 三十名业务骨干通过考核，取得面试官资格。
6 | group | headquarters | | 本部办公楼外立面清洗本周开始 | 清洗期间请关好窗户，并留意大厅的绕行提示。
8 | service | | | 办公用品申领改为线上办理 | 提交申请后，物品当天下午送到楼层服务台。
`,
  ),
  ...part(
    531,
    "生活服务",
    `
2 | culture | courtyard | video | 西院改造完工，午休多了一个去处 | 添了二十把椅子、四张棋桌和一条绕院步道。
3 | service | | | 快递柜搬到东门大厅 | 取件时间延长到晚上九点。
5 | culture | | | 理发室恢复营业 | 每周二、周四下午开放，可在移动端预约。
10 | culture | sport | | 健身房延长开放时间 | 工作日开放到晚上九点半。
12 | culture | reading | | 图书角征集“最想重读的一本书” | 写下书名和一句话，入选的书将由工会购买。
14 | green | | | 地下车库新增四十个充电桩 | 充满后请及时移车，把位置留给下一位同事。
`,
  ),
].toSorted((one, other) => one.daysAgo - other.daysAgo);
