import { util } from "#framework";
import type { EndpointKey } from "#library/endpoints";
import { AjaxUtil, type OnFailure, type RequestData } from "#library/requests";
import { methodUrl } from "#library/servers";
import { closeWaitDialog, showWaitDialog } from "#library/waiting";

/** Asks the OA service while the page waits. The answer is what its JSON says, or its text when it is none. */
export function askOa(
  operation: EndpointKey,
  fields: RequestData,
  onAnswer: (answer: unknown) => void,
  onFailure: OnFailure,
) {
  const read = (reply: string) => {
    closeWaitDialog();
    onAnswer(util.stringToJson(reply));
  };
  const fail: OnFailure = (code, message) => {
    closeWaitDialog();
    onFailure(code, message);
  };
  showWaitDialog();
  AjaxUtil.submit(methodUrl(operation), fields, AjaxUtil.TYPE_POST, read, fail);
}

/** The records of a list; anything else counts as none. */
export const recordsOf = (answer: unknown): Record<string, any>[] =>
  Array.isArray(answer) ? answer.filter(util.isJson) : [];
