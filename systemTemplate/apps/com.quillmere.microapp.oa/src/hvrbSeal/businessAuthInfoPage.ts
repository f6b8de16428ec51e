/*
 * Shows the rights handed over by the page before it, one block of captions and values for each
 * record, and asks the service for nothing itself. `showRecords` gets the words for an empty list
 * along with the form.
 */
import type { DocumentForm } from "#library/looks/documentForm";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { recordsOf } from "#library/services/askOa";
import { type Entry, showRecords } from "../seals/records.ts";

/**
 * A dash takes the place of a missing or empty value, so that a right nobody holds still has its
 * row.
 */
const right = (field: string) => (entry: Entry) => entry[field] || "——";

const form: DocumentForm<Entry> = {
  captions: 162,
  groups: [
    [
      ["权限类型:", right("typeName")],
      ["权限名称:", right("permissionsName")],
      ["分管行领导权限:", right("pointsLeaderPermissions")],
      ["部门主要负责人权限:", right("departmentHeadPermissions")],
      ["二级部负责人权限:", right("secondLevelPermissions")],
    ],
  ],
};

/** Who may decide on what a request to use a seal is about. */
export default definePage(
  "/hvrbSeal/businessAuthInfoPage.html",
  { title: "业务授权内容", hasWatermark: true },
  (page) => {
    const content = column({ isScrolling: true, backgroundColor: color.ground });
    page.add(content);
    return (rights) => showRecords(content, form, recordsOf(rights), "暂无业务授权内容");
  },
);
