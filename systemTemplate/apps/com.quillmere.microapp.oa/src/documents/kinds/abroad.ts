/*
 * Lays out the two forms for trips abroad, which formOf chooses between by isinplan and the view.
 * A row takes its value from a field or from a function of the detail; the forms share the head
 * count, the link to the list of people and the period, which each reads in its own way.
 */
import type { DocDetail } from "#library/documents/documents";
import { openOaPage } from "#library/pages";
import { choiceRow, type DocForm, type DocView, linkRow } from "./form.ts";

const DAY = "2000-01-01".length;

/** Two days stand in one line, two days with their times below each other. */
const period =
  (read: (date: string) => string = (date) => date) =>
  ({ startDate, endDate }: DocDetail) => {
    const [start, end] = [startDate, endDate].map((date) => read(String(date ?? ""))) as [string, string];
    // Only the start's length decides: "2000-01-01" has 10 characters and keeps one line,
    // "2000-01-01 08:30" has 16 and breaks it. Without either date the value is empty.
    return start || end ? `${start} 至${start.length > DAY ? "\n" : " "}${end}` : "";
  };

/**
 * Turns "08:30:00" at the end into "08:30"; a time without seconds doesn't match and stays.
 */
const withoutSeconds = (date: string) => date.replace(/(\d:\d\d):\d\d$/, "$1");

/** Only those who handle the request are told that nobody goes. */
const peopleCount = ({ peopleSum }: DocDetail, view: DocView) =>
  view === "todo" ? peopleSum : peopleSum || "";

const people = linkRow("查看出国人员名单", (detail: DocDetail) =>
  openOaPage("/todo/foreign/personListPage.html", detail),
);

/** 因公出国（境）团组 */
export const group: DocForm = {
  captions: 130,
  groups: [
    [
      choiceRow(130, "组团类型：", "isinplan", { Y: "计划内团组", N: "计划外团组" }),
      ["组团单位：", "zhbDeptname"],
      ["团组名称：", "groupName"],
      ["团组长姓名：", "groupLeader"],
      ["总人数：", peopleCount],
      ["前往国家或地区：", "outArea"],
      ["出国起止日期：", period()],
      ["邀请单位：", "invitation"],
      ["费用来源：", "chargeSource"],
      ["出国任务：", "foreignTask"],
      people,
    ],
  ],
};

/** 外派工作类人员 */
export const dispatched: DocForm = {
  captions: 130,
  groups: [
    [
      ["派出单位：", "zhbDeptname"],
      ["外派人员姓名：", "groupLeader"],
      ["总人数：", peopleCount],
      ["前往国家或地区：", "outArea"],
      [(_detail, view) => (view === "todo" ? "外派起止时间：" : "出国起止时间："), period(withoutSeconds)],
      ["外派工作单位：", "invitation"],
      ["费用来源：", "chargeSource"],
      ["外派任务名称：", "foreignTask"],
      people,
    ],
  ],
};
