/*
 * Supplies the starting entries of the OA work lists. Each seed is a short tuple, which createWork
 * expands into a full row, with ids taken from its position in the whole table and a date from its
 * age in days. Inserting a seed in the middle therefore renumbers all that follow, and the
 * contract code in control.ts names "d4" directly.
 */
import { dayBefore } from "../dates.ts";

/** A row of the OA work lists. */
export interface DocumentRow {
  beanId: string;
  beanWriteId: string;
  /** The kind, which chooses the page that opens the document. */
  beanState: string;
  beanType: string;
  beanTitle: string;
  preTime: string;
  /** "01" is urgent, "02" very urgent. */
  hj?: string;
}

export type WorkListName = "todo" | "toRead" | "done";

/** A document in one of a person's lists. */
export interface WorkItem {
  /**
   * An OA account id, not a sign-in name. Somebody with two accounts, such as "1004" and "5004",
   * has separate items under each.
   */
  userId: string;
  list: WorkListName;
  row: DocumentRow;
}

type Seed = [
  userId: string,
  list: WorkListName,
  kind: string,
  title: string,
  daysAgo: number,
  urgency?: string,
];

/**
 * Each kind used in the seeds needs an entry: the lookup is asserted, so the compiler would not
 * notice a missing one and beanType would be undefined.
 */
const kindNames: Record<string, string> = {
  fw: "发文",
  sw: "收文",
  qb: "签报",
  ht: "合同",
  lw: "来文签收",
  travel: "出差审批",
  kaoqinLeave: "请假审批",
  worknotice: "工作通知",
  hyjy: "会议纪要",
  foreign: "出国（境）审批",
  USE: "用印申请",
};

/** Newest first, as the OA lists them. */
const seeds: Seed[] = [
  ["1001", "todo", "fw", "关于年度计划的通知", 0],
  ["1001", "todo", "sw", "关于做好汛期安全生产工作的函", 0, "02"],
  ["1001", "todo", "qb", "关于采购会议室视频设备的请示", 1],
  ["1001", "todo", "ht", "澄岭大厦物业服务合同", 1],
  ["1001", "todo", "travel", "周建国赴汀州调研出差申请", 2, "01"],
  ["1001", "todo", "USE", "劳务派遣协议用印申请", 3],
  ["1001", "todo", "lw", "省联合会关于报送统计资料的通知", 4],
  ["1001", "todo", "worknotice", "第三季度重点工作分解表", 6],
  ["1001", "toRead", "fw", "关于调整集团办公时间的通知", 0],
  ["1001", "toRead", "sw", "关于开展节能宣传周活动的通知", 2, "急件"],
  ["1001", "toRead", "hyjy", "总经理办公会会议纪要（第九期）", 5],
  ["1001", "done", "qb", "关于组织员工体检的请示", 3],
  ["1001", "done", "fw", "关于印发公文处理办法的通知", 8],
  ["1001", "done", "kaoqinLeave", "郑浩然年休假申请", 9],
  ["1002", "todo", "qb", "关于扩容数据中心存储的请示", 0],
  ["1002", "todo", "fw", "关于开展网络安全自查的通知", 1, "01"],
  ["1002", "toRead", "fw", "关于调整集团办公时间的通知", 0],
  ["1003", "todo", "kaoqinLeave", "冯雪梅年休假申请", 0],
  ["1003", "done", "fw", "关于春季植树活动的通知", 12],
  ["1004", "todo", "ht", "软件开发框架合同", 0],
  ["5004", "todo", "sw", "关于报送风险评估报告的通知", 1, "01"],
  ["1005", "todo", "qb", "关于校园招聘预算的请示", 0],
  ["1006", "todo", "worknotice", "移动办公平台升级安排", 0],
  ["1101", "todo", "foreign", "李娜赴境外参加技术交流的申请", 0],
  ["1101", "todo", "fw", "关于召开年中工作会议的通知", 1],
];

export function createWork(): WorkItem[] {
  // The fourth seed becomes "d4" and "w4". Without an urgency the spread adds nothing, so hj is
  // absent rather than undefined.
  return seeds.map(([userId, list, kind, beanTitle, daysAgo, urgency], index) => ({
    userId,
    list,
    row: {
      beanId: `d${index + 1}`,
      beanWriteId: `w${index + 1}`,
      beanState: kind,
      beanType: kindNames[kind]!,
      beanTitle,
      preTime: `${dayBefore(daysAgo)}T08:00:00`,
      ...(urgency && { hj: urgency }),
    },
  }));
}
