import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { makeContractPage } from "../contracts/contractPage.ts";

/** A contract that waits for the person, that they have handled, or whose printed code they have scanned. */
export default definePage("/todo/contract.html", { title: "", hasWatermark: true }, (page) => {
  const load = makeContractPage(page);
  return (order) => {
    const { fromPage: view } = order;
    if (view !== "QRcode") return load({ view, bean: readJson(order.bean)! });
    load({ view, bean: { beanId: order.id, beanWriteId: "", beanState: "ht", beanType: "合同" } });
  };
});
