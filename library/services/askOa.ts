import { util } from "#framework";
import { diyAlert, withExplanation } from "../looks/dialogs.ts";
import { closeWaitDialog, showWaitDialog } from "../looks/waiting.ts";
import { asksByAddress, type ChangingKey, type ReadingKey } from "./endpoints.ts";
import { AjaxUtil, failureWords, NO_REPLY, type OnFailure, type RequestData } from "./requests.ts";
import { methodUrl } from "./servers.ts";
import { endSubmission, underWay } from "./submissions.ts";

export const OA_SILENT = "连接OA服务超时";
const PERHAPS_DONE = "上次提交没有收到答复，可能已经办理，请返回列表确认";

/** Repeating these harms nobody, or their pages find out by themselves what has become of an earlier try. */
const repeatable: ReadonlySet<ReadingKey | ChangingKey> = new Set([
  "SETNODISTURB",
  "CLOSENODISTURB",
  "APPMGR_POST_FEEDBACK",
]);

const asking =
  <Key extends ReadingKey | ChangingKey>(isSubmission: boolean) =>
  (
    operation: Key,
    fields: RequestData,
    /**
     * Gets what the reply's JSON says, or its text when it is none: records, lists, `true`, 1 and words all occur.
     * It is never `null`, so a field of it can be read whatever the service has sent.
     */
    onAnswer: (answer: any) => void,
    /** What the page does about a failure, or what the user is told of it unless the service was silent. */
    failure: string | OnFailure = () => diyAlert(OA_SILENT),
  ) => {
    const isAwaited = showWaitDialog();
    const submission = isSubmission && JSON.stringify([operation, fields]);
    const withoutIdea = JSON.stringify([operation, fields.idea ? { ...fields, idea: "" } : fields]);
    // A second tap waits for what the first one has sent.
    if (submission && underWay().has(submission)) return;
    if (submission) underWay().add(submission);
    // Who has given up waiting does something else by now, but has to hear what became of a submission.
    const isWanted = () => isSubmission || isAwaited();
    const finish = (isAnswered: boolean, act: () => void) => {
      const isDoubtful = submission && endSubmission(submission, isAnswered, withoutIdea);
      if (!isWanted()) return;
      closeWaitDialog();
      if (isDoubtful && !repeatable.has(operation)) withExplanation(PERHAPS_DONE, act);
      else act();
    };
    const read = (reply: string) => finish(true, () => onAnswer(util.stringToJson(reply) ?? ""));
    const fail: OnFailure = (code, message) =>
      finish(code !== NO_REPLY, () => {
        if (typeof failure === "string") diyAlert(failureWords(code, failure));
        else failure(code, message);
      });
    const type = asksByAddress.has(operation) ? AjaxUtil.TYPE_GET : AjaxUtil.TYPE_POST;
    AjaxUtil.submit(methodUrl(operation), fields, type, read, fail);
  };

/** Asks the OA service while the page waits. */
export const askOa = asking<ReadingKey>(false);

/** The same for what must not happen twice, such as handing a document on: it's never sent again before its answer. */
export const submitToOa = asking<ChangingKey>(true);

/** The records of a list; anything else counts as none. */
export const recordsOf = <Found = Record<string, any>>(answer: unknown): Found[] =>
  Array.isArray(answer) ? (answer.filter(util.isJson) as Found[]) : [];

/** Where the service answers in plain words, a web page or a record stands for a failure. */
export const hasNoWords = (answer: unknown) =>
  typeof answer !== "string" || /^\s*(<(!doctype|html)|\{\s*["}])/i.test(answer);

const fineCodes = [0, 1, 200];

/**
 * Whether an answer is a failure where success has no words of its own: a web page, broken JSON, a no, or a record
 * that names an error.
 */
export function isFailure(answer: any): boolean {
  if (typeof answer === "string") return answer === "false" || /^\s*[<{[]/.test(answer);
  if (util.isJson(answer)) return answer.code !== undefined && !fineCodes.includes(Number(answer.code));
  return answer === false;
}

/** Words or figures that the service has sent bare, such as "0017"; nothing for any other answer. */
export const readBareText = (answer: unknown): string =>
  ["string", "number"].includes(typeof answer) && !isFailure(answer) ? String(answer).trim() : "";

/** Why the service refuses something, in its own words, or in these when it has sent none for people. */
export const refusalWords = (answer: unknown, words: string) =>
  answer && !hasNoWords(answer) ? (answer as string) : words;
