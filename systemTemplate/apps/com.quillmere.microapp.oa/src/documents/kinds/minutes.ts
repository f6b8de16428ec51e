import type { DocForm } from "./form.ts";

/** 行长专题会议纪要 */
export const minutes: DocForm = {
  captions: 120,
  groups: [
    [
      ["标题：", "title", { isTitle: true }],
      ["主办部门：", "deptName"],
      ["拟稿人：", "createUser"],
      ["联系电话：", "createPhone"],
      ["文种：", "archiveType"],
      ["拟稿时间：", "createTime"],
      ["印刷份数：", "yinshuanum"],
      ["会签部门：", "hqName"],
      // Minutes are archived unless they say otherwise.
      ["是否归档：", ({ isDoss }) => (String(isDoss) === "0" ? "否" : "是")],
      ["议题：", "topics"],
      ["送：", "zSend"],
      ["发：", "cSend"],
      ["出席：", "attendUserNames"],
      ["列席：", "toAttendUserNames"],
      ["主题词：", "mainWord"],
      ["附注：", "remark"],
    ],
  ],
};
