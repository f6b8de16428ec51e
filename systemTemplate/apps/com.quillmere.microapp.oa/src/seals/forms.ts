import type { DocumentForm, FormRow } from "#library/looks/documentForm";
import { openOaPage } from "#library/pages";
import { linkRow } from "../documents/kinds/form.ts";

/** A seal request waits for the person, or they have handled it. */
export type SealView = "todo" | "done";

/** The record of a request, with what the form shows besides. */
type Fields = Record<string, any>;
export type SealForm = DocumentForm<Fields, SealView>;
type SealRow = FormRow<Fields, SealView>;

const APPROVED = "02";

/** A request gets its number when it's approved. */
const numberRow = (caption: string): SealRow => [
  caption,
  "applyNo",
  { isShown: ({ subflag }, view) => view === "done" && subflag === APPROVED },
];

const urgencies: Record<string, string> = { "01": "无", "02": "紧急", "03": "特急" };

const isContract = ({ fileType }: Fields) => fileType === "合同协议";

const showContracts = linkRow(
  "查看合同信息",
  ({ id }: Fields) => openOaPage("/hvrbSeal/contractInfoPage.html", id),
  { icon: "/images/hvrbSeal/contract.png" },
);

/** 用印申请 */
export const useForm: SealForm = {
  captions: 126,
  groups: [
    [
      numberRow("申请编号:"),
      ["用印事由:", "title"],
      ["文件类型:", "fileType"],
      ["缓急程度:", ({ urgency }) => urgencies[urgency]],
    ],
    [
      ["申请人:", "creUserName"],
      ["申请部门:", "creDeptName"],
      ["联系方式:", "contactInfo"],
      ["申请时间:", "applyDate"],
      ["申请机构:", "deptName"],
      ["申请机构代码:", "orgCode"],
    ],
    [
      ["会签部门:", "hqDept"],
      ["发往单位:", "sendToDept"],
      ["外出使用时间:", "goOutDate"],
      ["外出使用地点:", "goOutSite"],
    ],
    [
      ["合同个数:", "contractCount", { isShown: isContract }],
      (request) => isContract(request) && showContracts(request),
      linkRow("查看用印信息", ({ stampList }: Fields) =>
        openOaPage("/hvrbSeal/useSealInfoPage.html", stampList),
      ),
    ],
    [
      [
        "业务有权审定人: ",
        ({ businessConfirmUser, businessConfirmUserQT }) =>
          businessConfirmUser === "其他" ? `其他 ${businessConfirmUserQT ?? ""}` : businessConfirmUser,
      ],
      [
        "授权金额:",
        ({ authorizationSumString, company }) => `${authorizationSumString ?? ""} ${company ?? ""}`,
        { isShown: isContract },
      ],
      linkRow("查看业务授权内容", ({ baiscAutList }: Fields) =>
        openOaPage("/hvrbSeal/businessAuthInfoPage.html", baiscAutList),
      ),
      ["用印依据说明:", "accordingInfo"],
    ],
  ],
};

/** The reasons for which a new seal takes the place of an old one. */
const replacing = ["02", "03", "04"];

/** 印章制发 */
export const makeForm: SealForm = {
  captions: 120,
  groups: [
    [
      numberRow("制发编号:"),
      ["刻制原因:", "makeReason"],
      ["原印章:", "oldStampName", { isShown: ({ makeReasonKey }) => replacing.includes(makeReasonKey) }],
      ["印章类型:", "stampType"],
      ["印章名称:", "stampName"],
      ["印章直径:", ({ stampGuigeName }) => `${stampGuigeName ?? ""}cm`],
    ],
    [
      ["申请人:", "creUserName"],
      ["申请部门:", "creDeptName"],
      ["申请机构:", "deptName"],
      ["申请时间:", "creTime"],
      ["联系方式:", "contactinfo"],
      ["申请机构代码:", "orgCode"],
    ],
    [
      ["印章用途:", "stampUse"],
      ["刻制依据:", "makeBasis"],
      ["领取日期:", "receiveDate"],
      ["启用日期:", "startUseDate"],
      ["启用文件名及文号:", "enableFileNamSymbol"],
    ],
  ],
};

/** 印章缴销 */
export const handInForm: SealForm = {
  captions: 120,
  groups: [
    [numberRow("缴销编号:"), ["印章类型:", "stampType"], ["印章名称:", "stampName"]],
    [
      ["申请人:", "creUserName"],
      ["申请部门:", "deptName"],
      ["申请机构:", "deptName"],
      ["申请时间:", "creTime"],
      ["联系方式:", "contactinfo"],
      ["机构代码:", "orgCode"],
    ],
    [
      ["原制发部门:", "handOverDept"],
      ["上缴原因:", "handOverReason"],
    ],
  ],
};
