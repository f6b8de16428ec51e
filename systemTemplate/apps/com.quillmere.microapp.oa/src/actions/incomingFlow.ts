import { toast, util } from "#framework";
import { chooseOne } from "#library/looks/chooseOne";
import { diyAlert } from "#library/looks/dialogs";
import { closePage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, submitToOa } from "#library/services/askOa";
import type { Work } from "../documents/work.ts";

const FAILED = "加载失败，请检查网络！";
const fail = () => diyAlert(FAILED);

/** Lets the person choose one of the flows for incoming documents; `types` are their ids, as the service joins them. */
export function chooseFlow(types: string, onChoose: (flow: string) => void) {
  const show = (answer: unknown) => {
    const flows = util.isJson(answer) ? Object.entries(answer) : [];
    if (flows.length === 0) return fail();
    const options = flows.map(([, name]) => String(name));
    chooseOne({ title: "请选择一个收文流程:", options, onChoose: (_, index) => onChoose(flows[index]![0]) });
  };
  askOa("TARNOA_POST_GETFLOWTYPEBYFILETYPEID", { fileType: types, orgId: readOaUser()?.orgId }, show, fail);
}

/** Gives a flow to a document that was signed in without one. It still waits for the person. */
export function correctFlow({ detail }: Work) {
  const user = readOaUser();
  const fields = { deptId: user?.userDeptID, orgId: user?.orgId, userId: user?.userID, temp: "SW" };
  const save = (flowType: string) => {
    const judge = (answer: any) => {
      if (String(answer.code) === "0") return closePage<"/todo/todoMainPage.html">({ needReload: 1 });
      toast("流程更正失败，请联系OA管理员");
    };
    const update = { inId: detail.recordid, flowType, orgId: user?.orgId };
    submitToOa("TARNOA_POST_UPDATEFLOWTYPE", update, judge, fail);
  };
  const read = ({ msg }: any) => (msg ? chooseFlow(String(msg), save) : toast("当前无可更正流程！"));
  askOa("TARNOA_POST_GETCREFILETYPEIDANDNAME", fields, read, fail);
}
