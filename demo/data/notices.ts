/*
 * Keeps the notices of the OA as short hand-written entries and turns them into HTML pages. When
 * the module loads, each entry gets an id and a list of attachments and becomes part of
 * noticeBoard; writeNotice later takes one of these and joins heading, paragraphs, picture and
 * signature. Entries hold their age in days instead of a date, so the date is worked out at each
 * call and moves along with the calendar.
 */
import { dayBefore } from "../dates.ts";

/** A notice as its office has written it. */
interface Notice {
  title: string;
  /** Its text, a paragraph each; one that begins with "<" is HTML already. */
  text: string[];
  office: string;
  /** How old it is. */
  days: number;
  /** Each with its size, as the list of attachments shows it. */
  files?: [name: string, size: string][];
  /** A picture stands within the text. */
  hasPicture?: boolean;
}

/**
 * The texts go in as they are, so they may contain markup themselves.
 */
const cells = (tag: "td" | "th", ...texts: string[]) =>
  texts.map((text) => `<${tag}>${text}</${tag}>`).join("");
/**
 * The first row has index 0, which counts as false, and so becomes the header with th cells; the
 * later ones get td. It's called while the notices below are being set up, so both helpers have to
 * be defined above them.
 */
const table = (...rows: string[][]) =>
  `<table border="1" cellspacing="0" cellpadding="6">${rows
    .map((row, index) => `<tr>${cells(index ? "td" : "th", ...row)}</tr>`)
    .join("")}</table>`;

/** Newest first. */
const notices: Notice[] = [
  {
    title: "关于办公楼消防演练的通知",
    text: [
      "各部门：",
      "演练定于周五下午三点，请各部门按路线图有序撤离。",
      "听到警报后请立即停止工作，由本部门安全员带队，走最近的楼梯到东侧广场集合。电梯在演练期间停用。",
      "行动不便的同事请提前与办公室联系。",
    ],
    office: "办公室",
    days: 0,
    files: [
      ["撤离路线.pdf", "86KB"],
      ["集合地点.png", "240KB"],
    ],
  },
  {
    title: "员工食堂本周菜单及加班餐预订",
    text: [
      "加班餐请在当天下午四点前预订，送餐时间为十八点至十八点三十分。",
      table(
        ["日期", "午餐", "晚餐"],
        ["周一", "红烧排骨、清炒时蔬", "牛肉面"],
        ["周二", "清蒸鲈鱼、番茄炒蛋", "鸡丝粥、烧卖"],
        ["周三", "宫保鸡丁、蒜蓉西兰花", "水饺"],
        ["周四", "土豆烧牛肉、凉拌木耳", "馄饨"],
        ["周五", "狮子头、上汤娃娃菜", "炒饭"],
      ),
    ],
    office: "办公室",
    days: 1,
  },
  {
    title: "三层会议室改造完成并恢复使用",
    text: ["三层会议室已更换桌椅与会议终端，即日起恢复预订。", "使用后请关闭屏幕和空调，并把桌椅放回原处。"],
    office: "办公室",
    days: 2,
    hasPicture: true,
    files: [["会议终端使用说明.docx", "52KB"]],
  },
  {
    title: "关于调整工作日班车线路和发车时间的公告",
    text: [
      "因地铁施工，二号线、五号线班车自下周一起绕行，早班车提前十分钟发车。",
      "其他线路不变。请大家留意站点公告牌。",
    ],
    office: "办公室",
    days: 3,
    files: [
      ["班车时刻表.xlsx", "31KB"],
      ["站点照片.zip", "4.2MB"],
    ],
  },
  {
    title: "年度健康体检安排",
    text: [
      "今年体检在市第一医院和康宁体检中心进行，请在月底前登录人力资源系统选择时间与地点。",
      "体检前一天晚上十点后请勿进食。",
    ],
    office: "人力资源部",
    days: 5,
    files: [["体检项目清单.xlsx", "28KB"]],
  },
  {
    title: "关于开展网络安全宣传周活动的通知",
    text: [
      "活动期间将组织钓鱼邮件识别练习和密码安全讲座，请各部门安排人员参加。",
      "收到可疑邮件请不要点击其中的链接，并转告信息科技部。",
    ],
    office: "信息科技部",
    days: 6,
  },
  {
    title: "第二季度差旅报销截止时间提醒",
    text: ["第二季度的差旅费用请在本月二十五日前提交，逾期并入下一季度。"],
    office: "财务部",
    days: 8,
  },
  {
    title: "图书角新书上架",
    text: ["图书角新到图书六十余册，涵盖管理、科技与文学。每人可借两册，借期三十天。"],
    office: "培训中心",
    days: 9,
  },
  {
    title: "关于启用新版电子印章申请流程的公告",
    text: ["自下月一日起，用印申请统一在办公系统提交，纸质申请单不再受理。"],
    office: "办公室",
    days: 12,
    files: [["常见问题.pdf", "112KB"]],
  },
  {
    title: "新员工入职培训报名",
    text: ["培训为期三天，内容包括公司制度、办公系统使用和合规要求。请各部门在周三前报送名单。"],
    office: "培训中心",
    days: 14,
  },
  {
    title: "地下停车场清洗期间临时停车安排",
    text: ["本周六清洗地下二层，请在周五晚八点前将车辆移至地面停车区。"],
    office: "办公室",
    days: 16,
  },
  {
    title: "羽毛球友谊赛获奖名单",
    text: ["信息科技部获得团体第一名，财务部、客户服务中心分获第二、三名。感谢大家的参与！"],
    office: "办公室",
    days: 19,
  },
  {
    title: "关于办公楼空调系统检修的通知",
    text: ["本周日八时至十八时检修空调主机，期间办公楼不供冷。需要加班的同事请提前做好准备。"],
    office: "办公室",
    days: 21,
  },
];

/** The OA's notices with the ids of their attachments. */
export const noticeBoard = notices.map(({ files = [], ...notice }, index) => {
  // Ids follow the position in the list: the first notice is n1 and its two files are n1a1 and
  // n1a2. A new notice at the top therefore moves the ids of all others.
  const id = `n${index + 1}`;
  // Without files the default empty array gives an empty list, so attachments is there for each
  // notice.
  const attachments = files.map(([name, size], place) => ({ id: `${id}a${place + 1}`, name, size }));
  return { ...notice, id, attachments };
});

export type PostedNotice = (typeof noticeBoard)[number];

/** The text as web editors write it; `picture` is the data address of one that stands within. */
export function writeNotice({ title, text, office, days }: PostedNotice, picture?: string): string {
  // A part that is HTML already, like the table of the menu, must not be wrapped: a table can't
  // stand inside a paragraph.
  const paragraphs = text.map((part) => (part.startsWith("<") ? part : `<p>${part}</p>`));
  const image = picture ? `<p><img src="${picture}" width="640"></p>` : "";
  const end = `<p style="text-align:right">${office}<br>${dayBefore(days)}</p>`;
  return `<h3 style="text-align:center">${title}</h3>${paragraphs.join("")}${image}${end}`;
}
