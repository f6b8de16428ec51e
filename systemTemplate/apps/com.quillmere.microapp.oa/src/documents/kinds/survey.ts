/*
 * Lays out the request for a check or a survey. The type row and the three changing captions read
 * the same checkType, so they agree with each other.
 */
import type { DocDetail } from "#library/documents/documents";
import type { DocForm, DocRow } from "./form.ts";

/** The service counts an empty type as 0. */
const typeOf = ({ checkType }: DocDetail) =>
  checkType === undefined || checkType === null ? undefined : ["检查", "调研"][Number(checkType)];

/** A caption that names what is planned, or both when the request doesn't say. */
const caption = (make: (type: string) => string, both: string) => (detail: DocDetail) => {
  // A type of "1" gives 调研 and so 拟稿调研主题:, while a number beyond the two names gives undefined and
  // the caption for both.
  const type = typeOf(detail);
  return type ? make(type) : both;
};

/**
 * Listed twice with different views, so that each of the four named views shows the number at one
 * place only.
 */
const number = (views: string[]): DocRow => [
  "编号：",
  "serialNumber",
  { isShown: (_detail, view) => views.includes(view) },
];

/** 调研或检查 */
export const survey: DocForm = {
  captions: 110,
  groups: [
    [
      ["申请部门：", "creDeptName"],
      ["联系人：", "creUserName"],
      ["类型：", typeOf],
      ["联系方式：", "contactNumber"],
      ["创建时间：", "creDate"],
      number(["done", "leader"]),
      ["开始时间：", "beginCheckDate"],
      ["结束时间：", "endCheckDate"],
      number(["todo", "read"]),
      [caption((type) => `拟稿${type}主题:`, "拟稿检查或调研主题："), "checkTheme"],
      [caption((type) => `拟${type}地点及行程:`, "拟检查或调研地点及行程："), "placeTravel"],
      [caption((type) => `拟参加${type}人员:`, "拟参加检查或调研人员："), "inspector"],
    ],
  ],
};
