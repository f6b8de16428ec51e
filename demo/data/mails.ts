/** A mail that everybody who has a mailbox finds in theirs. */
export interface Mail {
  id: string;
  /** The user id of a colleague. */
  from: string;
  subject: string;
  /** A paragraph each. */
  text: string[];
  /**
   * Its age in days, 0 for today. Together with the time it has to fit the order of the list
   * below, where the newest mail stands first.
   */
  days: number;
  time: string;
  /**
   * Empty for a mail without attachments, never left out.
   */
  files: MailFile[];
  /** It was read before. */
  isRead?: boolean;
}

interface MailFile {
  /**
   * Any text, not just a number: one id below holds Chinese characters, a space and a percent
   * sign, so it needs encoding before it can be part of an address.
   */
  id: string;
  name: string;
  /**
   * Text for display with its unit, such as "1.2 MB"; it can't be used as a byte count.
   */
  size: string;
}

/** Newest first. */
export const mails: Mail[] = [
  {
    id: "1",
    from: "1101",
    subject: "年中会议日程",
    text: [
      "各位同事：",
      "年中会议定于下周三上午九点在三层报告厅召开，日程见附件。",
      "请各部门在周五下班前确认参会名单，并准备五分钟的工作汇报。",
      "如有冲突请直接回复本邮件。",
    ],
    days: 0,
    time: "09:12",
    files: [{ id: "1", name: "年中会议日程.pdf", size: "124 KB" }],
  },
  {
    id: "2",
    from: "1112",
    subject: "Re: 下半年部门预算",
    text: ["您好：", "预算表已按昨天的意见修改，差旅费用下调了百分之八，请核对第二页。"],
    days: 0,
    time: "08:40",
    files: [{ id: "部门预算 100%", name: "部门预算（第二稿）.xlsx", size: "46 KB" }],
  },
  {
    id: "3",
    from: "1121",
    subject: "三层会议室装修照片",
    text: ["照片和原始文件都在附件里，压缩包请在电脑上打开。", "大家看看终端放在左侧是否合适？"],
    days: 1,
    time: "17:25",
    files: [
      { id: "3", name: "会议室.png", size: "1.2 MB" },
      { id: "4", name: "原始照片.zip", size: "8.6 MB" },
    ],
  },
  {
    id: "4",
    from: "1110",
    subject: "补充医疗保险信息确认",
    text: ["请登录人力资源系统确认本人及子女的参保信息，截止时间为本月二十日。已确认的同事无需再次操作。"],
    days: 2,
    time: "10:03",
    files: [],
    isRead: true,
  },
  {
    id: "5",
    from: "1117",
    subject: "办公系统周日凌晨升级",
    text: ["周日零点至四点升级办公系统，期间无法登录。升级完成后手机端无需重新安装。"],
    days: 4,
    time: "16:30",
    files: [],
    isRead: true,
  },
];
