import { dayBefore } from "../../dates.ts";
import type { Seed } from "./seed.ts";
import { travellers } from "./usualForms.ts";

/** Requests for surveys, journeys and leave. */
export const requests = (): Seed[] => [
  {
    kind: "dy",
    title: "关于赴汀州、桐溪调研农村电网改造的申请",
    holder: "1001",
    daysAgo: 1,
    author: "1127",
    codes: "05,43",
    form: {
      checkTheme: "农村电网改造升级后的运行维护、低电压治理和用户满意度情况",
      placeTravel:
        "第一天汀州市区至北溪镇变电所；第二天桐溪县三个行政村，走访农户二十家；第三天上午与两县分公司座谈，下午返回",
      inspector: "王芳、张伟、郑浩然、谢晨曦，省分公司运维专家两人",
    },
  },
  {
    kind: "foreign",
    title: "关于组团赴丹麦、德国考察海上风电运维的申请",
    holder: "1001",
    daysAgo: 2,
    form: {
      groupName: "海上风电运维技术考察团",
      groupLeader: "何俊杰",
      peopleSum: "6",
      outArea: "丹麦、德国",
      invitation: "丹麦风能协会、北海海上运维中心",
      chargeSource: "集团外事专项经费，按规定标准包干",
      foreignTask:
        "考察海上风电场运维船队调度、叶片无人机巡检和备件共享机制，与两家运维企业商谈人员培训合作，形成可以用于青岚海上风电项目的运维方案。",
      members: travellers("1115", "1002", "1116", "1126", "1112", "1006"),
    },
    attachments: ["邀请函及译文.pdf", "日程安排.docx"],
  },
  {
    kind: "foreign",
    title: "外派老挝项目部财务负责人的申请",
    holder: "1001",
    daysAgo: 4,
    form: {
      isinplan: "W",
      zhbDeptname: "财务部",
      groupName: "",
      groupLeader: "秦思远",
      members: travellers("1112"),
      peopleSum: "1",
      outArea: "老挝",
      startDate: `${dayBefore(-30)} 08:30:00`,
      endDate: `${dayBefore(-395)} 18:00:00`,
      invitation: "南芒水电项目部",
      chargeSource: "项目部管理费",
      foreignTask: "负责项目部财务核算与资金管理",
    },
  },
  {
    number: 5,
    kind: "travel",
    title: "周建国赴汀州调研出差申请",
    urgency: "01",
    holder: "1001",
    daysAgo: 2,
    author: "1101",
    form: {
      travelPlace: "汀州市、桐溪县",
      travelTask:
        "调研汀州分公司用电高峰准备情况，检查桐溪县两处变电所的防汛措施，并与当地政府商谈充电示范街区合作。",
    },
  },
  {
    kind: "kaoqinLeave",
    title: "吴秀英年休假申请",
    holder: "1001",
    daysAgo: 5,
    author: "1102",
    codes: "05,78,79",
    form: { APPROVE_TIME: dayBefore(6), START_DATE: dayBefore(5), END_DATE: dayBefore(1) },
  },
  { kind: "leader_leave", title: "邹德胜年休假申请", holder: "1001", daysAgo: 3, author: "5101" },
  { kind: "leader_travel", title: "柏建平赴桐溪出差申请", holder: "1001", daysAgo: 3, author: "5103" },
  {
    number: 18,
    kind: "kaoqinLeave",
    title: "冯雪梅年休假申请",
    holder: "1003",
    daysAgo: 0,
    step: "head",
    author: "1104",
  },
  {
    number: 24,
    kind: "foreign",
    title: "李娜赴境外参加技术交流的申请",
    holder: "1101",
    daysAgo: 0,
    step: "director",
  },
  {
    kind: "travel",
    title: "何俊杰赴青岚出差申请",
    holder: "1101",
    daysAgo: 3,
    step: "director",
    author: "1115",
  },
];
