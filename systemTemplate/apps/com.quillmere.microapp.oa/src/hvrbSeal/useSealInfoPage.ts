/*
 * Lists the seals that the page before hands over as its parameter, each as a block of captions
 * and values. Nothing is fetched here, so there is no failure to show, just words for an empty
 * list.
 */
import type { DocumentForm } from "#library/looks/documentForm";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { recordsOf } from "#library/services/askOa";
import { type Entry, showRecords } from "../seals/records.ts";

/**
 * Here "0" means yes: `isQif` of 0 shows "是", and any other value, a missing one included, shows
 * "否".
 */
const form: DocumentForm<Entry> = {
  captions: 150,
  groups: [
    [
      ["印章名称:", "stampName"],
      ["印章类型:", "stampTypeName"],
      ["用印数:", "stampNum"],
      ["加盖条形骑缝章戳:", ({ isQif }) => (String(isQif) === "0" ? "是" : "否")],
    ],
  ],
};

/** The seals that somebody wants to use. */
export default definePage(
  "/hvrbSeal/useSealInfoPage.html",
  { title: "用印信息", hasWatermark: true },
  (page) => {
    const content = column({ isScrolling: true, backgroundColor: color.ground });
    page.add(content);
    return (seals) => showRecords(content, form, recordsOf(seals), "暂无用印信息");
  },
);
