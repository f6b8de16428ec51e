import { type DocForm, draftRows } from "./form.ts";

/** 传真 */
export const fax: DocForm = {
  captions: 110,
  groups: [
    [
      ["标题：", "title", { isTitle: true }],
      ["文种：", "archiveType"],
      ["拟稿人：", "createUser"],
      ["主办部门：", "deptName"],
      ["办公室核稿：", "hgUserName"],
      ["传真流水号：", "czdbNum"],
      ...draftRows,
      ["发电单位：", "startPeriod"],
      ["会签部门：", "hqName"],
    ],
    [
      ["主送：", "zSend"],
      ["抄送：", "cSend"],
      ["授权及附注：", "mainWord"],
      ["摘要：", "remark"],
    ],
  ],
};
