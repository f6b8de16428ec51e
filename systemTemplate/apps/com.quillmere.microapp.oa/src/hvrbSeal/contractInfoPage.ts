/*
 * Fetches the contracts of one request to use a seal and lays each out by the same form. The id
 * comes as the page's parameter, and the answer's list goes through `recordsOf` to `showRecords`.
 * A silent service and an answer that isn't a record both end in a note that can start the same
 * load again.
 */
import { util } from "#framework";
import type { DocumentForm } from "#library/looks/documentForm";
import { showFailure } from "#library/looks/emptyNote";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { askOa, OA_SILENT, recordsOf } from "#library/services/askOa";
import { choiceRow } from "../documents/kinds/form.ts";
import { type Entry, showRecords } from "../seals/records.ts";

/**
 * Plain rows and rows with choices share this width, which keeps their values in line.
 */
const CAPTIONS = 130;

/** Of these choices the service names only the first one. */
const eitherRow = (caption: string, field: string, first: string, second: string) => (contract: Entry) =>
  choiceRow(CAPTIONS, caption, "choice", { first, second })({
    choice: String(contract[field]) === "0" ? "first" : "second",
  });

/**
 * In the rows with two choices "0" picks the first and anything else, even a missing value, the
 * second. A sum of 5000 reads "5000 元" if `authorizationSumIf` is 1 and "不超过 5000 元" otherwise.
 */
const form: DocumentForm<Entry> = {
  captions: CAPTIONS,
  groups: [
    [
      ["合同名称:", "contractName"],
      ["合同编号:", "fileContractNo"],
      ["法审意见书编号:", "fileLawNo"],
      ["合同相对人:", "contractOrg"],
      eitherRow("合同类型:", "standard", "制式合同", "非制式合同"),
      [
        "金额:",
        ({ authorizationSumIf, contractSum }) =>
          `${String(authorizationSumIf) === "1" ? "" : "不超过 "}${contractSum ?? ""} 元`,
      ],
      eitherRow("按合同制度规定应进行法律审查的合同文本已经过审查:", "isInspect", "是", "否"),
    ],
  ],
};

/** The contracts that are to be sealed. */
export default definePage(
  "/hvrbSeal/contractInfoPage.html",
  { title: "用印申请合同列表", hasWatermark: true },
  (page) => {
    const content = column({ isScrolling: true, backgroundColor: color.ground });
    page.add(content);
    // The function has a name so that a retry can call it with the same id.
    return function load(stampUseId) {
      const fail = (words: string) => showFailure(content, words, () => load(stampUseId));
      const show = (answer: unknown) => {
        if (!util.isJson(answer)) return fail("OA系统数据异常");
        showRecords(content, form, recordsOf(answer.stampUseContractList), "暂无合同信息");
      };
      askOa("TARNOA_POST_STAMPUSECONTRACTLIST", { stampUseId }, show, () => fail(OA_SILENT));
    };
  },
);
