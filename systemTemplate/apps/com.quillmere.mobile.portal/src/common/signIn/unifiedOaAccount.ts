import { Orv, toast, util } from "#framework";
import { chooseDepartment } from "#library/looks/chooseOne";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { share } from "#library/pages";
import { readUamUser, userPreference } from "#library/people/user";
import { dealOAInfo, type OaAccount } from "#library/services/oaAccounts";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { SESSION_LOST } from "#library/services/signInAgain";
import { hasAccount, makeLoginToken } from "./oaSignIn.ts";

/** What proves a unified account, under the names of the unified authentication. */
export interface UnifiedProof {
  pracct: string;
  password: string;
  randomCode: string;
}

/** The user has an OA account now or none at all; or the OA service said nothing; or the user chose none of several. */
type Outcome = "settled" | "strange" | "unavailable" | "unchosen";
type OnOutcome = (outcome: Outcome) => void;

/** Nothing when the reply tells of no accounts, but of maintenance or of a ticket that doesn't hold any more. */
function readAccounts(text: string): OaAccount[] | undefined {
  const reply = util.stringToJson(text) || {};
  return util.isJson(reply) && String(reply.code) !== SESSION_LOST ? dealOAInfo(reply) : undefined;
}

const companyFlags = { jt: "2", bank: "1" };

function storeAccount(account: OaAccount, token: string) {
  const store = userPreference();
  store.put("_secret", token);
  store.put("userinfo", JSON.stringify(account));
  store.put(`${account.userID}_curCompanyFlag`, companyFlags[account.serverFlag]);
  store.put("uamuserinfo", JSON.stringify({ ...readUamUser(), onlyUam: "0" }));
}

/** Finds the OA account that goes with the signed-in unified account, and stores it. */
export function settleOaAccount({ pracct, password }: UnifiedProof, artifact: string, done: OnOutcome) {
  const token = makeLoginToken(pracct, password);
  const end: OnOutcome = (outcome) => {
    closeWaitDialog();
    share("uamNeedGetOA", outcome === "unavailable" || outcome === "unchosen");
    if (outcome === "strange") toast("OA数据返回异常!");
    if (outcome === "unavailable") toast("OA服务暂时不可用，请稍后再试");
    done(outcome);
  };
  const judge = (text: string) => {
    const accounts = readAccounts(text);
    if (!accounts) return end("unavailable");
    if (accounts.length > 1) return letChoose(accounts, token, end);
    const [account] = accounts;
    if (!account) userPreference().put("userinfo", "");
    else if (hasAccount(account)) storeAccount(account, token);
    end(text ? "settled" : "strange");
  };
  const request = { artifact, token, encryption: "1", type: "uam" };
  AjaxUtil.submit(methodUrl("OALOGINBYARTIFACTURL"), request, AjaxUtil.TYPE_POST, judge, () =>
    end("unavailable"),
  );
}

function letChoose(accounts: OaAccount[], token: string, end: OnOutcome) {
  closeWaitDialog();
  const rows = accounts.map(({ deptName, orgName }) => ({ deptName: `${deptName}(${orgName})` }));
  const choose = (_row: unknown, index: number) => {
    const account = accounts[index]!;
    if (hasAccount(account)) confirmAccount(account, token, end);
    else end("settled");
  };
  chooseDepartment(rows, choose, () => end("unchosen"));
}

/** The login token begins to hold when the OA service knows which of the accounts is meant. */
function confirmAccount({ userID, userDeptID, serverFlag }: OaAccount, token: string, end: OnOutcome) {
  const request = new Orv.Ajax();
  request.setTimeout(5);
  request.setAction(methodUrl("checkLoginByArtifactByUserIdUrl"));
  for (const [name, value] of Object.entries({ userId: userID, token, userDeptID, serverFlag }))
    request.add(name, value);
  const judge = (text: string) => {
    const accounts = readAccounts(text);
    const account = accounts?.find((known) => known.serverFlag === serverFlag);
    if (account) storeAccount(account, token);
    end(accounts ? "settled" : "unavailable");
  };
  showWaitDialog();
  request.submit(judge, () => end("unavailable"));
}

/**
 * Asks once more, from the workbench, for the OA account of a user who signed in while the OA service was
 * down. `ok` runs when it has answered, whether there is an account or not.
 */
export function getOAInfoNewWKPage(artifact: string, ok: () => void, fail: () => void) {
  const proof = { pracct: "", password: "", randomCode: "", ...Orv.uam.getLoginInfoCache() };
  settleOaAccount(proof, artifact, (outcome) =>
    outcome === "settled" || outcome === "strange" ? ok() : fail(),
  );
}
