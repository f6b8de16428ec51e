/*
 * Shows the travellers that the opening page hands over as JSON text in peoples; the list is added
 * empty and filled once the parameters arrive.
 */
import { util } from "#framework";
import { definePage } from "#library/page";
import { recordsOf } from "#library/services/askOa";
import { makeTravellerList } from "../../documents/people.ts";

/** Who goes on a journey. */
export default definePage(
  "/todo/travel/travelPersonListPage.html",
  { title: "", hasWatermark: true },
  (page) => {
    const list = makeTravellerList("出差人员列表");
    page.add(list.panel);
    return (given) => list.show(recordsOf(util.stringToJson(given?.peoples)));
  },
);
