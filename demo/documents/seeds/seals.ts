/*
 * Builds the form contents for the three kinds of seal request, USE, MAKE and DESTROY, and lists
 * the requests of these kinds that the demo starts with. The table in usualForms.ts calls a
 * builder with the facts drawn from a seed; the builder spreads the shared applicant fields into
 * `stamp` and cuts the ending off the title. Days come from `facts.day` and so move with the
 * seed's `daysAgo`, while the years in document numbers follow today. Only a type is imported from
 * usualForms.ts: that module imports these builders as values, so a value import back would close
 * a cycle at load time.
 */
import { thisYear } from "../../dates.ts";
import type { Seed } from "./seed.ts";
import type { Facts } from "./usualForms.ts";

/** The lists in which seal requests have their files. */
export const sealFileLists = [
  "accAffixInfo",
  "affixInfo",
  "stampAffixInfo",
  "stampEnableAffixInfo",
  "accDelAffixInfo",
];

/**
 * The extension is whatever follows the last dot, so "印模.png" gives "png"; a name without a dot
 * would come back whole.
 */
const file = (affixId: string, fileName: string) => ({
  affixId,
  fileName,
  fileExt: fileName.split(".").at(-1),
});

/** What the record of every seal request holds. */
const requested = ({ author, department }: Facts) => ({
  applyNo: "",
  creUserName: author.name,
  creDeptName: department,
  deptName: "集团本部",
  deptId: author.departments[0],
  orgId: "10",
  orgCode: "10",
});

/** Somebody wants to use a seal; `stamp` is the request's own record. */
export const usualUse = (facts: Facts) => ({
  title: `${facts.title.replace(/用印申请$/, "")}用印`,
  stamp: {
    ...requested(facts),
    fileType: "合同协议",
    applyDate: `${facts.day(1)} 10:20`,
    contactInfo: facts.author.workPhone,
    hqDept: "法律合规部",
    sendToDept: "",
    goOutDate: "",
    goOutSite: "",
    accordingInfo: "总经理办公会已审定",
    businessConfirmUser: "沈丽华",
    businessConfirmUserQT: "",
    authorizationSumString: "80",
    company: "万元",
    stampList: [
      { stampName: "集团本部合同专用章", stampTypeName: "合同专用章", stampNum: "4", isQif: "0" },
      { stampName: "集团本部法定代表人名章", stampTypeName: "法人名章", stampNum: "2", isQif: "1" },
    ],
  },
  contracts: [
    {
      contractName: facts.title.replace(/用印申请$/, ""),
      fileContractNo: `澄岭综合字[${thisYear()}]第0016号`,
      fileLawNo: `法审[${thisYear()}]21号`,
      contractOrg: "汀禾人力服务公司",
      standard: "1",
      authorizationSumIf: "1",
      contractSum: "800000",
      isInspect: "0",
    },
  ],
  baiscAutList: [
    {
      typeName: "合同签署",
      permissionsName: "服务类合同",
      pointsLeaderPermissions: "100万元以下",
      departmentHeadPermissions: "",
      secondLevelPermissions: "",
    },
  ],
});

/** Somebody wants a seal to be made. */
export const usualMake = (facts: Facts) => ({
  title: facts.title.replace(/申请$/, ""),
  stamp: {
    ...requested(facts),
    makeReason: "原印章磨损",
    makeReasonKey: "02",
    oldStampName: "培训中心业务专用章",
    stampType: "业务专用章",
    stampName: "培训中心业务专用章",
    stampGuigeName: "4.2",
    creTime: `${facts.day(1)} 09:00`,
    contactinfo: facts.author.workPhone,
    stampUse: "培训证书用印",
    makeBasis: "印章管理办法",
    receiveDate: facts.day(-10),
    startUseDate: facts.day(-13),
    enableFileNamSymbol: `《关于启用培训中心业务专用章的通知》澄办[${thisYear()}]44号`,
  },
});

/** Somebody hands in a seal that isn't used any more. */
export const usualHandIn = (facts: Facts) => ({
  title: facts.title.replace(/申请$/, ""),
  stamp: {
    ...requested(facts),
    stampType: "部门公章",
    stampName: "集团基建办公室",
    creTime: `${facts.day(1)} 14:30`,
    contactinfo: facts.author.workPhone,
    handOverDept: "办公室",
    handOverReason: "机构撤销，原印章停止使用，按规定上缴办公室统一销毁。",
  },
});

/**
 * Each call makes new objects. The files in `form` sit under names from `sealFileLists`, whereas
 * `GLGWList` holds links to other documents. `daysAgo` also shifts the usual dates: number 32 came
 * 6 days ago, so its `receiveDate`, `day(-10)`, becomes `dayBefore(-4)`, four days from today.
 */
export const seals = (): Seed[] => [
  {
    number: 6,
    kind: "USE",
    title: "劳务派遣协议用印申请",
    urgency: "急件",
    holder: "1001",
    daysAgo: 3,
    author: "1109",
    form: {
      accAffixInfo: [file("a61", "会议纪要.pdf")],
      affixInfo: [file("a62", "劳务派遣协议.docx")],
      GLGWList: [
        { linkTitle: "关于组织员工体检的请示", linkType: "qb", linkId: "d12" },
        { linkTitle: "人力资源部部务会纪要", linkType: "", linkId: "" },
      ],
    },
  },
  {
    number: 32,
    kind: "MAKE",
    title: "培训中心业务章制发申请",
    urgency: "无",
    holder: "1001",
    daysAgo: 6,
    author: "1125",
    form: {
      affixInfo: [file("a71", "制发依据.pdf")],
      stampAffixInfo: [file("a72", "印模.png")],
    },
  },
  {
    number: 33,
    kind: "DESTROY",
    title: "原基建办公室印章上缴申请",
    urgency: "无",
    holder: "1001",
    daysAgo: 7,
    author: "1107",
    form: { accDelAffixInfo: [file("a81", "机构撤销文件.pdf")] },
  },
];
