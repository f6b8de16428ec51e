import { thisYear } from "../../dates.ts";
import type { Seed } from "./seed.ts";

/** Outgoing documents, faxes, internal reports and minutes that wait for somebody. */
export const official = (): Seed[] => [
  {
    number: 1,
    kind: "fw",
    title: "关于年度计划的通知",
    holder: "1001",
    daysAgo: 0,
    step: "draft",
    form: {
      deptName: "办公室",
      archiveCode: `澄集发〔${thisYear()}〕12号`,
      year: thisYear(),
      outSerialNum: "12",
    },
    codes: "05",
    attachments: ["值班表 A&B.pdf", "值班室.png", "往年值班表.zip"],
  },
  {
    kind: "fw",
    title:
      "关于进一步加强集团系统用电高峰期间电力安全生产、重点设备巡检维护和应急物资储备工作并按月向办公室报送进展情况的通知",
    urgency: "01",
    holder: "1001",
    daysAgo: 0,
    codes: "05,03,23,43",
    author: "1105",
    form: {
      hqName: "人力资源部、财务部、信息科技部、法律合规部、省分公司综合部",
      mainWord:
        "授权办公室根据天气和负荷情况调整报送时间。附件所列应急物资清单为最低标准，各单位可以按实际增加。",
      remark:
        "近期多地用电负荷快速上升，预计下月中旬达到峰值。为保证用电高峰期间生产安全和可靠供应，通知从五个方面提出要求：一是落实各级负责人带班制度，重点时段领导到岗；二是对运行十年以上的主变压器、开关柜和电缆接头逐台巡检，发现缺陷二十四小时内登记、七十二小时内处理；三是按清单补足发电车、抽水泵、照明和防护物资，本月底前完成盘点；四是与当地应急、气象部门建立每日会商，预警信息一小时内传到班组；五是每月二十五日前报送进展，重大情况随时报告。通知所需经费在安全生产专项中列支，不另行安排。",
    },
    attachments: ["应急物资储备清单.xlsx", "巡检记录表（样式）.docx", "调度会照片.png"],
  },
  {
    kind: "fw",
    title: "关于印发《澄岭集团差旅费管理办法（修订）》的通知",
    holder: "1001",
    daysAgo: 1,
    author: "1112",
    codes: "05,03,45,28,30",
    form: {
      hqName: "人力资源部、法律合规部",
      remark:
        "办法主要修订三处：住宿标准按城市分为四档；市内交通费改为包干使用；取消纸质审批单，统一在移动办公平台提交。原办法自新办法施行之日起废止。",
    },
    attachments: ["差旅费管理办法（修订稿）.docx", "修订对照表.docx"],
  },
  {
    kind: "fw",
    title: "关于联合开展绿色信贷支持新能源项目的通知",
    holder: "1001",
    daysAgo: 2,
    codes: "05,12,180",
    author: "1103",
    form: {
      tbType: "Y",
      hqName: "汀禾银行综合管理部、财务部",
      zSend: "汀禾银行各支行，集团各分公司",
      remark:
        "由汀禾银行牵头设立三十亿元专项额度，优先支持分布式光伏、储能和充电设施项目。集团各分公司负责推荐项目，银行在收齐材料后十个工作日内答复。",
    },
    attachments: ["项目推荐表.xlsx"],
    deliveredTexts: ["汀禾银行来函.pdf"],
  },
  {
    kind: "cz",
    title: "关于商请协助安排省外考察接待事宜的传真",
    urgency: "02",
    holder: "1001",
    daysAgo: 0,
    author: "1104",
    form: {
      archiveType: "函",
      zSend: "青岚市能源局办公室",
      cSend: "青岚分公司",
      mainWord: "联系人：冯雪梅。随行车辆两台，请协助办理进场手续。",
      remark:
        "集团考察组一行八人拟于下周三到青岚市学习储能电站建设经验，行程两天，恳请协助联系现场讲解和会议室。",
    },
  },
  {
    number: 3,
    kind: "qb",
    title: "关于采购会议室视频设备的请示",
    holder: "1001",
    daysAgo: 1,
    author: "1116",
    form: {
      hqName: "办公室、财务部",
      remark:
        "十二层第一、第三会议室的视频终端已使用九年，今年以来发生故障十七次，厂家不再供应配件。拟更换高清终端两套、全向麦克风六只、八十六英寸显示屏两块，预算三十八万六千元，在信息化专项中列支。拟采用竞争性谈判，从集团供应商库中邀请四家单位参加，预计四周内完成安装调试。更换期间会议改用第二会议室，不影响月度调度会。妥否，请批示。",
    },
    attachments: ["设备清单及报价.xlsx"],
  },
  {
    kind: "qb",
    title: "关于二季度末集团公文时限检查情况的报告",
    holder: "1001",
    daysAgo: 3,
    author: "1105",
    form: {
      isInC: "1",
      remark:
        "二季度共流转公文一千二百四十六件，按时办结率百分之九十四点二，比上季度提高一点八个百分点。超时的七十二件中，会签环节占六成。建议会签时限由三个工作日改为两个工作日，逾期未答复的视为无意见；急件由办公室每日提醒。",
    },
  },
  {
    kind: "hyjy",
    title: "行长专题会议纪要（支持小微企业专题）",
    holder: "1001",
    daysAgo: 2,
    codes: "05,12,177",
    author: "5102",
    form: {
      topics:
        "一、听取普惠金融业务上半年经营情况汇报；二、研究“设备更新贷”产品方案；三、讨论支行网点延时服务安排。",
      attendUserNames: "邹德胜、柏建平、云若曦、喻晓彤、窦静怡、章鹏飞、苏志明",
      remark: "会议要求产品方案在月底前完成合规审查，下月起在三家支行试行。",
    },
    attachments: ["设备更新贷产品方案.docx"],
  },
  { number: 15, kind: "qb", title: "关于扩容数据中心存储的请示", holder: "1002", daysAgo: 0, author: "1120" },
  { number: 16, kind: "fw", title: "关于开展网络安全自查的通知", urgency: "01", holder: "1002", daysAgo: 1 },
  { number: 22, kind: "qb", title: "关于校园招聘预算的请示", holder: "1005", daysAgo: 0, author: "1109" },
  {
    number: 30,
    kind: "fw",
    title: "关于组织新员工入职培训的通知",
    holder: "1005",
    daysAgo: 1,
    author: "1109",
  },
  { kind: "qb", title: "关于调整补充医疗保险方案的请示", holder: "1005", daysAgo: 2, author: "1110" },
  {
    kind: "fw",
    title: "关于修订考勤管理规定的通知",
    urgency: "01",
    holder: "1003",
    daysAgo: 1,
    step: "head",
  },
  { kind: "qb", title: "关于更新公务用车的请示", holder: "1003", daysAgo: 2, step: "head", author: "1104" },
  {
    number: 25,
    kind: "fw",
    title: "关于召开年中工作会议的通知",
    holder: "1101",
    daysAgo: 1,
    step: "director",
  },
  { kind: "qb", title: "关于设立新能源事业部的请示", holder: "1101", daysAgo: 2, step: "director" },
];
