import type { DocBean, DocDetail } from "#library/documents/documents";
import type { FileTypeState } from "#library/oaPages";
import type { Permissions } from "./permissions.ts";

/** A document that the person has opened, with all that is known of it. */
export interface Work {
  /** Its row in the list or message. */
  bean: DocBean;
  detail: DocDetail;
  permissions: Permissions;
  /** Who handles it and how far they are. */
  handling: object[];
}

/** Where a document may go besides the steps of its own flow, as the route page is told. */
export const routeNameOf = ({ permissions }: Work) =>
  permissions.has("177") ? "送至银行" : permissions.has("179") ? "送至集团" : "";

/** What keeps an incoming document from being handed on; each state but "1" has its words. */
export function fileTypeState({ bean, detail, permissions }: Work): FileTypeState {
  if (bean.beanState !== "sw") return "1";
  const type = String(detail.isDeal ?? "");
  if (permissions.has("182") && type === "") return "2";
  return type === "1" && !detail.deptName ? "3" : "1";
}

export const fileTypeWords = {
  "1": "",
  "2": "请选择文件类型",
  "3": "文件类型为办件时，主办单位不能为空，请选择主办单位后进行提交",
} as const;
