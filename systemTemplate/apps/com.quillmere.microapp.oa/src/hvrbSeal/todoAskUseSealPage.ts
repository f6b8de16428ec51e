import { definePage } from "#library/page";
import { sealPage } from "../seals/sealPage.ts";

/** A request to use a seal that waits for the person. */
export default definePage(
  "/hvrbSeal/todoAskUseSealPage.html",
  { title: "", hasWatermark: true },
  sealPage("todo"),
);
