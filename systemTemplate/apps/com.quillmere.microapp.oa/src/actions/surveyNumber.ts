/*
 * Shows a survey's number with a button that takes one in two steps: the first request asks
 * whether a number was already taken, and only a clear no leads to the second, which takes it.
 * Both replies go through judge, which tells yes, no and unreadable apart.
 */
import { toast } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { withButton } from "#library/looks/documentForm";
import type { Part } from "#library/looks/layout";
import { readOaUser } from "#library/people/user";
import { askOa, submitToOa } from "#library/services/askOa";
import type { TodoWork } from "../todo/todoWork.ts";

const fail = () => diyAlert("连接OA服务器超时!");

/** The service writes a flag as true, 1 or "1". Nothing for a reply that has none. */
function readFlag({ flag }: any): boolean | undefined {
  if (["true", "1"].includes(String(flag))) return true;
  // An empty flag counts as no. A missing one turns into the text "undefined", is in neither list
  // and is reported as bad data.
  return ["false", "0", ""].includes(String(flag)) ? false : undefined;
}

const judge = (onYes: (answer: any) => void, onNo: () => void) => (answer: any) => {
  const flag = readFlag(answer);
  if (flag === undefined) diyAlert("OA返回数据异常");
  else if (flag) onYes(answer);
  else onNo();
};

/** The number of a survey, which the service gives once. */
export const makeSurveyNumber = (work: TodoWork): Part =>
  withButton(String(work.detail.serialNumber ?? ""), "取号", () => {
    const id = work.detail.recordid;
    const take = () => {
      const show = ({ serialNumber }: any) => {
        toast("取号成功");
        work.change({ serialNumber });
      };
      const fields = { id, deptId: readOaUser()?.deptId };
      submitToOa(
        "TARNOA_POST_QUHAO",
        fields,
        judge(show, () => toast("取号失败")),
        fail,
      );
    };
    // Here yes is the answer that stops: a number was already taken. So take stands in the place
    // of onNo.
    askOa(
      "TARNOA_POST_IFHADQUHAO",
      { id },
      judge(() => toast("已经取号"), take),
      fail,
    );
  });
