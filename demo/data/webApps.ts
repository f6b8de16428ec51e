/** A web app of the store: a small page with what it's about. */
export interface WebApp {
  /** Its place in addresses and in its app id. */
  name: string;
  /**
   * The name that people see, in contrast to the one above, which is made for addresses. The
   * longest below has five characters.
   */
  title: string;
  /**
   * A short phrase without a full stop; the description is a whole sentence that ends with one.
   * New apps should keep to this, so that their texts look like the others.
   */
  summary: string;
  description: string;
  /**
   * The department's name as plain text. It is no id, and several apps share one: the library, the
   * gym and the care app all name 工会.
   */
  developer: string;
  /**
   * A hex colour with six digits. It doesn't identify an app, as pairs such as shuttle and library
   * have the same one; only the green of the gym occurs once.
   */
  color: string;
  /** The lines of its icon, in a square of 24. */
  drawing: string;
  /**
   * Pairs in the order in which they are listed, two to four for each app. Both halves are
   * finished text, so a value may hold several times, an amount with its unit or a state. Days are
   * named in words such as 今天 or 每周二, not as dates, so the rows don't grow old.
   */
  rows: [what: string, value: string][];
  /** It lets people prove who they are, with a ticket from their phone. */
  hasSignIn?: boolean;
}

/**
 * Each name occurs once and has to stay unique, since addresses and app ids are formed from it.
 * Only the expenses app sets hasSignIn; for the others it is undefined, which counts as false.
 * Each drawing is the path data of an SVG in a single string, where a new M starts a separate
 * line. The shuttle's first wheel shows how circles are made: from 4,17 one half arc of radius 2
 * leads to 8,17 and a second one back, which gives a circle around 6,17.
 */
export const webApps: WebApp[] = [
  {
    name: "shuttle",
    title: "班车查询",
    summary: "查看上下班班车的时刻和站点",
    description: "列出各条班车线路的发车时刻。",
    developer: "综合保障部",
    color: "#2E74CF",
    drawing:
      "M4 17a2 2 0 1 0 4 0a2 2 0 1 0-4 0m12 0a2 2 0 1 0 4 0a2 2 0 1 0-4 0M4 17H2V6a1 1 0 0 1 1-1h14a5 7 0 0 1 5 7v5h-2m-4 0H8M16 5l1.5 7H22M2 10h15M7 5v5m5-5v5",
    rows: [
      ["澄岭大厦 → 东站", "17:40、18:20"],
      ["澄岭大厦 → 滨江园区", "17:45、18:30"],
      ["东站 → 澄岭大厦", "7:35、8:05"],
      ["滨江园区 → 澄岭大厦", "7:30、8:00"],
    ],
  },
  {
    name: "attendance",
    title: "考勤打卡",
    summary: "查看当天和本周的打卡记录",
    description: "显示当天和本周的上下班打卡时间。",
    developer: "人力资源部",
    color: "#7A5CC4",
    drawing: "M20.942 13.021a9 9 0 1 0-9.407 7.967M12 7v5l3 3m0 4l2 2l4-4",
    rows: [
      ["今天", "8:21 上班"],
      ["昨天", "8:25 上班，18:04 下班"],
      ["本周出勤", "按时"],
    ],
  },
  {
    name: "expenses",
    hasSignIn: true,
    title: "差旅报销",
    summary: "查看报销单到了哪一步",
    description: "显示每张报销单的办理进度。",
    developer: "计划财务部",
    color: "#CF4238",
    drawing: "M5 21V5a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2v16l-3-2l-2 2l-2-2l-2 2l-2-2zM9 7h6m-6 4h6m-2 4h2",
    rows: [
      ["赴省行调研", "部门已审核"],
      ["年度培训", "已付款"],
      ["客户走访", "待提交票据"],
    ],
  },
  {
    name: "repairs",
    title: "物业报修",
    summary: "报修办公设施并查看进度",
    description: "列出报修事项和处理进度。",
    developer: "综合保障部",
    color: "#717980",
    drawing: "M7 10h3V7L6.5 3.5a6 6 0 0 1 8 8l6 6a2 2 0 0 1-3 3l-6-6a6 6 0 0 1-8-8z",
    rows: [
      ["12层茶水间灯管", "已派工"],
      ["9层会议室空调", "已完成"],
      ["报修电话", "分机 6120"],
    ],
  },
  {
    name: "safety",
    title: "安全随手拍",
    summary: "上报身边的安全隐患",
    description: "显示已上报的隐患和整改情况。",
    developer: "安全保卫部",
    color: "#C77700",
    drawing:
      "M5 7h1a2 2 0 0 0 2-2a1 1 0 0 1 1-1h6a1 1 0 0 1 1 1a2 2 0 0 0 2 2h1a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2M9 13a3 3 0 1 0 6 0a3 3 0 0 0-6 0",
    rows: [
      ["消防通道堆放杂物", "整改中"],
      ["地下车库积水", "已整改"],
    ],
  },
  {
    name: "library",
    title: "图书借阅",
    summary: "查询职工书屋的藏书",
    description: "查询职工书屋有哪些书、能不能借。",
    developer: "工会",
    color: "#2E74CF",
    drawing:
      "M5 5a1 1 0 0 1 1-1h2a1 1 0 0 1 1 1v14a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1zm4 0a1 1 0 0 1 1-1h2a1 1 0 0 1 1 1v14a1 1 0 0 1-1 1h-2a1 1 0 0 1-1-1zM5 8h4m0 8h4M13.803 4.56l2.184-.53c.562-.135 1.133.19 1.282.732l3.695 13.418a1.02 1.02 0 0 1-.634 1.219l-.133.041l-2.184.53c-.562.135-1.133-.19-1.282-.732L13.036 5.82a1.02 1.02 0 0 1 .634-1.219zM14 9l4-1m-2 8l3.923-.98",
    rows: [
      ["《大国金融》", "可借"],
      ["《数字化转型实践》", "已借出，下周归还"],
      ["《岭南古建筑》", "可借"],
    ],
  },
  {
    name: "gym",
    title: "健身预约",
    summary: "预约职工健身房的时段",
    description: "显示职工健身房各时段的余位。",
    developer: "工会",
    color: "#0C8760",
    drawing:
      "M2 12h1m3-4H4a1 1 0 0 0-1 1v6a1 1 0 0 0 1 1h2m0-9v10a1 1 0 0 0 1 1h1a1 1 0 0 0 1-1V7a1 1 0 0 0-1-1H7a1 1 0 0 0-1 1m3 5h6m0-5v10a1 1 0 0 0 1 1h1a1 1 0 0 0 1-1V7a1 1 0 0 0-1-1h-1a1 1 0 0 0-1 1m3 1h2a1 1 0 0 1 1 1v6a1 1 0 0 1-1 1h-2m4-4h-1",
    rows: [
      ["12:00 – 13:00", "余 4 位"],
      ["17:30 – 18:30", "已满"],
      ["18:30 – 19:30", "余 9 位"],
    ],
  },
  {
    name: "visitors",
    title: "访客预约",
    summary: "为来访客人登记通行",
    description: "列出当天登记的来访客人。",
    developer: "安全保卫部",
    color: "#7A5CC4",
    drawing:
      "M7 12h3v4H7zM10 6H4a1 1 0 0 0-1 1v12a1 1 0 0 0 1 1h16a1 1 0 0 0 1-1V7a1 1 0 0 0-1-1h-6M10 4a1 1 0 0 1 1-1h2a1 1 0 0 1 1 1v3a1 1 0 0 1-1 1h-2a1 1 0 0 1-1-1zm4 12h2m-2-4h4",
    rows: [
      ["今天 10:00", "远山科技 2 人"],
      ["今天 15:30", "澄远保险 1 人"],
    ],
  },
  {
    name: "cars",
    title: "用车申请",
    summary: "申请公务用车",
    description: "显示当天可用的公务用车。",
    developer: "综合保障部",
    color: "#717980",
    drawing:
      "M5 17a2 2 0 1 0 4 0a2 2 0 1 0-4 0m10 0a2 2 0 1 0 4 0a2 2 0 1 0-4 0M5 17H3v-6l2-5h9l4 5h1a2 2 0 0 1 2 2v4h-2m-4 0H9m-6-6h15m-6 0V6",
    rows: [
      ["今天可用", "轿车 3 辆，商务车 1 辆"],
      ["我的申请", "暂无"],
    ],
  },
  {
    name: "invoices",
    title: "电子发票",
    summary: "查看开给集团的电子发票",
    description: "列出开给集团的电子发票。",
    developer: "计划财务部",
    color: "#CF4238",
    drawing:
      "M14 3v4a1 1 0 0 0 1 1h4M17 21H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M9 7h1m-1 6h6m-2 4h2",
    rows: [
      ["办公用品", "1,280.00 元"],
      ["会议服务", "6,400.00 元"],
    ],
  },
  {
    name: "care",
    title: "心理关怀",
    summary: "预约心理咨询，全程保密",
    description: "提供咨询时间和咨询热线。",
    developer: "工会",
    color: "#C77700",
    drawing:
      "M19.5 12.572L12 20l-7.5-7.428A5 5 0 1 1 12 6.006a5 5 0 1 1 7.5 6.572M12 6L8.707 9.293a1 1 0 0 0 0 1.414l.543.543c.69.69 1.81.69 2.5 0l1-1a3.18 3.18 0 0 1 4.5 0l2.25 2.25m-7 3l2 2M15 13l2 2",
    rows: [
      ["咨询时间", "每周二、周四 14:00 – 17:00"],
      ["咨询热线", "分机 6199"],
    ],
  },
];
