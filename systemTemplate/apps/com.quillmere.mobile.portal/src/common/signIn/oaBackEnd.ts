import { Orv, perPage } from "#framework";
import { type Answer, makeDialog } from "#library/looks/dialogParts";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { readCompanyFlag } from "#library/people/user";
import { OA_SILENT } from "#library/services/askOa";
import { refreshOAGetUserInfo, refreshOALoginServer } from "#library/services/servers";
import {
  type BackEnd,
  fetchOaAccountIds,
  type OaAccountIds,
  type OaCredentials,
  saveBankServerFlag,
  saveGroupServerFlag,
} from "./oaServerLookup.ts";

export const WRONG_INPUT = "用户信息输入错误，请检查用户名、密码、手机号是否填写正确。";

const chooser = perPage(() => makeDialog({ canceledOnTouchOutside: "true" }));

/** Asks somebody with accounts on both back ends which one is meant; closing the dialog gives the request up. */
function chooseBackEnd(choose: (backEnd: BackEnd) => void) {
  const items = [
    { text: "澄岭OA", value: "2" },
    { text: "汀禾银行OA", value: "1" },
  ];
  const choice = new Orv.Radio({
    layout: "VBox",
    width: 200,
    height: 96,
    marginTop: 8,
    marginBottom: 8,
    items,
  });
  const settle = () => {
    if (choice.getValue()) choose(choice.getValue());
  };
  const answers: Answer[] = [
    { words: "取消", kind: "quiet" },
    { words: "确定", act: settle },
  ];
  chooser().show({ title: "请选择", parts: [choice], answers });
}

const kinds = {
  "2": { idsOf: ({ group }: OaAccountIds) => group, saveFlags: saveGroupServerFlag },
  "1": { idsOf: ({ bank }: OaAccountIds) => bank, saveFlags: saveBankServerFlag },
};

/** Runs `goOn` with the back end that holds the account, under the wait layer. Without one it says so instead. */
function settle(ids: OaAccountIds, goOn: (backEnd: BackEnd) => void) {
  const holders = (["2", "1"] as const).filter((backEnd) => kinds[backEnd].idsOf(ids).length > 0);
  const isOnBoth = holders.length > 1;
  const take = (backEnd: BackEnd) => {
    const { idsOf, saveFlags } = kinds[backEnd];
    saveFlags(idsOf(ids), isOnBoth ? "3" : backEnd);
    goOn(backEnd);
  };
  if (holders.length === 0) return stopWaiting(WRONG_INPUT);
  if (!isOnBoth) return take(holders[0]);
  closeWaitDialog();
  chooseBackEnd((backEnd) => {
    showWaitDialog();
    take(backEnd);
  });
}

export const withoutBlanks = (text: string) => text.replace(/\s/g, "");

/**
 * Sends a page's OA requests to the back end on which the typed account lives. What was found holds for that
 * account: another name is looked up again. `demoAccount` isn't looked up at all.
 */
export function makeBackEndFinder(demoAccount = "") {
  const former: BackEnd = readCompanyFlag() === "1" ? "1" : "2";
  const found: { name: string; backEnd: BackEnd | "" } = { name: "", backEnd: "" };
  const use = (name: string, backEnd: BackEnd | "") => {
    Object.assign(found, { name: withoutBlanks(name), backEnd });
    refreshOALoginServer(backEnd || former);
    refreshOAGetUserInfo(backEnd || former);
  };
  return {
    /** Runs `send` when the back end is known; the wait layer is open then, and `send` closes it. */
    find(credentials: OaCredentials & Record<string, unknown>, send: () => void) {
      const { name } = credentials;
      showWaitDialog();
      if (demoAccount && name === demoAccount) use(name, "");
      if (found.name === withoutBlanks(name)) return send();
      const judge = (ids: OaAccountIds) =>
        settle(ids, (backEnd) => {
          use(name, backEnd);
          send();
        });
      fetchOaAccountIds(credentials, judge, () => stopWaiting(OA_SILENT));
    },
    /** Empty for the demo account and as long as nobody was looked up. */
    current: () => found.backEnd,
    forget: () => void Object.assign(found, { name: "", backEnd: "" }),
  };
}
