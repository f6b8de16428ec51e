/*
 * Offers two choices, one for the condition "fingerprint" and one for "face"; conditionChoice ties
 * each to the phone's conditions.
 */
import type { StripItem } from "../phone/strip.ts";
import { conditionChoice, group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "指纹与人脸",
  order: 30,
  make: (phone) =>
    group(
      conditionChoice(phone, "fingerprint", "指纹", { match: "匹配", mismatch: "不匹配", none: "不可用" }),
      conditionChoice(phone, "face", "人脸", { match: "通过", mismatch: "未通过" }),
    ),
};
