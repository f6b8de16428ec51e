import { type DocForm, draftRows } from "./form.ts";

/** 签报 */
export const report: DocForm = {
  captions: 90,
  groups: [
    [
      ["标题：", "title", { isTitle: true }],
      ["拟稿人：", "createUser"],
      ["主办部门：", "deptName"],
      ...draftRows,
      ["会签部门：", "hqName"],
    ],
    [
      ["主送：", "zSend"],
      ["事由及授权：", "remark"],
    ],
  ],
};
