/*
 * Lays out the form of a received document. Its type is plain text unless the page hands in a
 * control for isDeal, and the same field decides whether the days for handling are shown.
 */
import type { DocDetail } from "#library/documents/documents";
import { formRow } from "#library/looks/documentForm";
import { type DocForm, type DocRow, isOne, yesNo } from "./form.ts";

/**
 * The keys are text, so a number is converted before the lookup. A missing flag finds nothing.
 */
const fileTypes: Record<string, string> = { "1": "办件", "0": "阅件", "2": "阅件" };
const fileType = ({ isDeal }: DocDetail) => fileTypes[String(isDeal ?? "")];

const CAPTIONS = 90;

/** Who may choose the type sees the choice in its place. */
const typeRow: DocRow = (detail, _view, controls) => {
  // A control that returns nothing falls back to the text; without that either, there is no row.
  const value = controls.isDeal?.(detail) || fileType(detail);
  return value && formRow(CAPTIONS, "文件类型：", value);
};

/** 收文 */
export const incoming: DocForm = {
  captions: CAPTIONS,
  groups: [
    [
      ["标题：", "title", { isTitle: true }],
      ["文种：", "comingSort"],
      ["联系人：", "contactUser"],
      ["收文编号：", "swCode"],
      ["来文单位：", "comingDept"],
      ["主办单位：", "deptName"],
      ["是否内控：", yesNo("isInC")],
      ["收文日期：", "swDate"],
      ["来文字号：", "inNumber"],
      ["是否归档：", yesNo("isDoss")],
      ["联系电话：", "contactPhone"],
      ["协办单位：", "xbDeptName"],
      typeRow,
      ["办理天数：", "scheduledTime", { isShown: hasDays }],
      [
        "主办处室：",
        "hostOfficeName",
        { isShown: ({ hostOfficeName }, _view, canChoose) => canChoose || Boolean(hostOfficeName) },
      ],
      ["备注：", "note"],
    ],
  ],
};

function hasDays({ isDeal, scheduledTime }: DocDetail, view: string) {
  return isOne(isDeal) && (view === "read" || (view === "done" && Boolean(scheduledTime)));
}
