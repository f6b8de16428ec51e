import { type DocForm, yesNo } from "./form.ts";

/** 发文 */
export const outgoing: DocForm = {
  captions: 90,
  groups: [
    [
      ["标题：", "title", { isTitle: true }],
      ["文种：", "archiveType"],
      ["拟稿人：", "createUser"],
      ["主办部门：", "deptName"],
      ["是否内控：", yesNo("isInC")],
      ["是否归档：", yesNo("isDoss")],
      ["联系电话：", "createPhone"],
      ["拟稿时间：", "createTime"],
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
