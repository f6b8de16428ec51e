import { diyAlert } from "#library/looks/dialogs";
import { readBareText, submitToOa } from "#library/services/askOa";
import type { RequestData } from "#library/services/requests";

const SAVED = "0001";
const FAILED = "网络错误，存号失败...";

export const tellIncomplete = () => diyAlert("请先填写完合同号信息...");

/** Has the service keep the number that the person has given to a contract; `goOn` runs only when it does. */
export function saveNumber(fields: RequestData, goOn: () => void) {
  const judge = (answer: unknown) => {
    const words = readBareText(answer);
    if (words === SAVED) goOn();
    else diyAlert(words || FAILED);
  };
  submitToOa("TARNOA_POST_SAVECONTRACTCODE", fields, judge, () => diyAlert(FAILED));
}
