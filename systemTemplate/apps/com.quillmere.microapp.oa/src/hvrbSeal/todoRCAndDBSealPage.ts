import { definePage } from "#library/page";
import { sealPage } from "../seals/sealPage.ts";

/** A request to have a seal made or to hand one in that waits for the person. */
export default definePage(
  "/hvrbSeal/todoRCAndDBSealPage.html",
  { title: "", hasWatermark: true },
  sealPage("todo"),
);
