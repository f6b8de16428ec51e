import { definePage } from "#library/page";
import { sealPage } from "../seals/sealPage.ts";

/** A request to have a seal made or to hand one in that the person has handled. */
export default definePage(
  "/hvrbSeal/doneRCAndDBSealPage.html",
  { title: "", hasWatermark: true },
  sealPage("done"),
);
