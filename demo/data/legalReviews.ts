/** A contract or rule that the legal department looks through. */
export interface LegalReview {
  /**
   * Unique across both lists, as makeReviews counts on from one to the other.
   */
  id: number;
  list: "todo" | "done";
  beanType: string;
  beanTitle: string;
  /** "01" is urgent, "02" very urgent. */
  hj: string;
  applicant: string;
  summary: string;
}

type Row = [beanType: string, beanTitle: string, hj: string, applicant: string, summary: string];

const todo: Row[] = [
  [
    "合同审查",
    "数据中心维保合同法律审查",
    "01",
    "信息科技部",
    "合同期限两年，服务范围为机房空调、供配电和消防设备。请重点审查违约责任与保密条款。",
  ],
  [
    "合同审查",
    "年度广告投放框架协议法律审查",
    "02",
    "办公室",
    "供应商要求预付百分之五十。请审查付款条件和知识产权归属。",
  ],
  ["制度审查", "供应商管理办法合规审查", "", "财务部", "修订了供应商准入和退出的条件，新增廉洁承诺。"],
  ["授权审查", "省分公司业务授权书审查", "", "省分公司综合部", "授权范围与上年相同，有效期至明年年底。"],
];

/**
 * Only the contract's name differs here, so the whole row is built from it: "班车租赁合同" gets the
 * title "班车租赁合同法律审查" and an empty hj, which is neither of the two urgent values.
 */
const done: Row[] = [
  "办公楼租赁合同",
  "员工体检服务合同",
  "培训场地租用协议",
  "会议终端采购合同",
  "物业服务合同",
  "班车租赁合同",
  "保密协议范本",
  "软件许可协议",
  "档案数字化服务合同",
  "食堂食材供应合同",
  "绿植租摆合同",
  "印刷服务协议",
].map((name) => ["合同审查", `${name}法律审查`, "", "办公室", "已审查通过，意见已反馈经办部门。"]);

const makeReviews = (list: LegalReview["list"], rows: Row[], first: number) =>
  rows.map(([beanType, beanTitle, hj, applicant, summary], index): LegalReview => {
    return { id: first + index, list, beanType, beanTitle, hj, applicant, summary };
  });

export const legalReviews = [...makeReviews("todo", todo, 1), ...makeReviews("done", done, todo.length + 1)];
