import { definePage } from "#library/page";
import { sealPage } from "../seals/sealPage.ts";

/** A request to use a seal that the person has handled. */
export default definePage(
  "/hvrbSeal/doneAskUseSealPage.html",
  { title: "", hasWatermark: true },
  sealPage("done"),
);
