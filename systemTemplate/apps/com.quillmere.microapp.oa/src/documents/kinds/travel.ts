/*
 * Lays out two travel requests as rows that read the fields of a detail. The first works out the
 * transport from flags and opens the travellers on a page of their own; the second takes the
 * transport as ready text.
 */
import type { DocDetail } from "#library/documents/documents";
import { openOaPage } from "#library/pages";
import { type DocForm, isOne, linkRow } from "./form.ts";

/** Only the first that is used is named. */
const vehicles = {
  isPlace: "飞机",
  isMotor: "动车",
  isSpeedRail: "高铁",
  isOther: "其他交通工具",
  isCar: "汽车",
  isShip: "轮船",
};
/**
 * Goes by the order of the entries above, so moving one changes what is shown: with isOther and
 * isCar both set, the answer is 其他交通工具. With no flag set it is undefined.
 */
const vehicle = (detail: DocDetail) => Object.entries(vehicles).find(([flag]) => isOne(detail[flag]))?.[1];

/** 领导出差 */
export const travel: DocForm = {
  captions: 120,
  groups: [
    [
      ["填表时间：", "inputDate"],
      ["出差流程：", "flowFileName"],
      ["出差人：", "creUserName"],
      ["职务或职称：", "post"],
      ["出差开始时间：", "travelDateBegin"],
      ["结束时间：", "travelDateEnd"],
      ["所在部门：", "creDeptName"],
      ["交通工具：", vehicle],
      ["出差地点：", "travelPlace"],
      ["出差事由：", "travelTask"],
      linkRow("查看出差人员名单", ({ peoples }) =>
        openOaPage("/todo/travel/travelPersonListPage.html", { peoples }),
      ),
    ],
  ],
};

/** 银行领导出差 */
export const leaderTravel: DocForm = {
  captions: 130,
  groups: [
    [
      ["姓名：", "travelUserName"],
      ["部门：", "creDeptName"],
      ["职务：", "postName"],
      ["出差开始日期：", "travelDateBegin"],
      ["出差结束日期：", "travelDateEnd"],
      ["出差天数：", "dayNum"],
      ["离开工作地理由：", "travelTask"],
      ["交通工具：", "transportTypeStr"],
      ["外出地点及线路：", "travelPlace"],
      ["其他说明：", "orderExplain"],
      ["是否为调研：", ({ isSurvey }) => (String(isSurvey) === "0" ? "否" : "是")],
      ["活动说明：", "activityExplain"],
      ["主要日程：", "schedule"],
      ["活动背景：", "activityBackground"],
      ["安排计划：", "activityPlan"],
    ],
  ],
};
