import { setTimeout } from "#framework";
import { closeDiyAlertWithTitle, diyAlertWithTitle } from "#library/looks/dialogs";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { makeContractPage } from "../contracts/contractPage.ts";

/** A contract that waits for the leader, as their secretary sees it: nothing here changes it. */
export default definePage(
  "/secretaryAndLeader/leaderContract.html",
  { title: "", hasWatermark: true },
  (page) => {
    const load = makeContractPage(page);
    const leave = () => {
      closeDiyAlertWithTitle();
      setTimeout(500, () => page.goBack());
    };
    const onNoContract = () => diyAlertWithTitle(undefined, "OA响应合同数据异常", leave);
    return ({ bean }) => load({ view: "leader", bean: readJson(bean)!, onNoContract });
  },
);
