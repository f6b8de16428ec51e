import type { DocDetail } from "#library/documents/documents";
import type { DocForm } from "./form.ts";

export const wantsFeedback = ({ isFeedback }: DocDetail) => ["1", "Y"].includes(String(isFeedback));

/** 工作通知 */
export const workNotice: DocForm = {
  captions: 110,
  groups: [
    [
      ["标题：", "title", { isTitle: true }],
      ["缓急：", "flowType"],
      ["审批人：", "approveUserName"],
      ["送交人员：", "recUserNames"],
      ["送交部门：", "recDeptNames"],
      ["发送群组：", "groupNames"],
      ["是否反馈：", (detail) => (wantsFeedback(detail) ? "是" : "否")],
      ["联系电话：", "lianxifangshi"],
      ["起草人部门：", "createDeptName"],
    ],
    [["工作通知内容：", "text", { isLong: true }]],
  ],
};

/** Who has passed the notice on to the person, and why; it stands below the files. */
export const transfer: DocForm = {
  captions: 110,
  groups: [
    [
      ["发送人：", "issUserName"],
      ["转批意见：", "worknoticeFlowInfoIdea"],
    ],
  ],
};
