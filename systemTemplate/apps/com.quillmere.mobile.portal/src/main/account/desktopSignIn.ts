/*
 * Turns the text of a scanned code into a desktop sign-in or an opened contract. `answerCode`
 * chooses the path, and each sign-in checks its code number before it shows a waiting dialog or
 * sends anything. The intranet and the ticket sign-in share `fetchTicket`, which leaves the dialog
 * open when it succeeds, because a second request follows whose handlers close it. An address
 * named by the code itself must pass `isTrusted` before a ticket is even asked for.
 */
import { Orv, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import {
  closeInternetDiglog,
  closeWaitDialog,
  showInternetDiglog,
  showWaitDialog,
} from "#library/looks/waiting";
import { openOaPage } from "#library/pages";
import { hasUnifiedLogin, readOaUser } from "#library/people/user";
import { OA_APP } from "#library/profile";
import { AjaxUtil, failureWords } from "#library/services/requests";
import { methodUrl, servers } from "#library/services/servers";
import { signIntranetRequest } from "../../intranet/service/signature.ts";

/** What a code on a desktop's sign-in page or on a printed contract holds. */
interface ScannedCode {
  type?: string;
  businessType?: string;
  codeId?: string;
  lgToken?: string;
  systemID?: string;
  redirectUrl?: string;
  businessData?: string;
}

const refuseKind = () => diyAlert("暂不支持的业务类型");

/** Scans a code that signs the person in to a desktop system, or that opens a contract. */
export function scanCode() {
  util.startBarCodeScanner(answerCode);
}

function answerCode(text: string) {
  // Text that isn't a JSON object becomes an empty code. It then matches no branch and ends in
  // `refuseKind`.
  const read = util.stringToJson(text);
  const code: ScannedCode = util.isJson(read) ? read : {};
  const { type, businessType, systemID, businessData } = code;
  // A filled `type` settles the matter alone: `{ type: "OTHER", businessType: "login" }` is
  // refused and never reaches the login branch.
  if (type === "OALogin") signInToOa(code);
  else if (type === "INTRANET") signInToIntranet(code);
  else if (type) refuseKind();
  else if (businessType === "login") signInWithTicket(code);
  else if (businessType === "contract" && systemID === OA_APP && businessData)
    openOaPage("/todo/contract.html", { id: businessData, fromPage: "QRcode" });
  else refuseKind();
}

/**
 * Keyed by the trimmed reply of the check. The values are functions so that nothing is shown until
 * one is picked.
 */
const oaAnswers: Record<string, () => void> = {
  "": () => diyAlert("OA系统异常"),
  "001": () => toast("认证成功，已登录PC端OA系统"),
  "002": () => diyAlert("证书错误，请检查OA证书"),
  "003": () => diyAlert("二维码已过期，请刷新"),
  "004": () => diyAlert("OA证书与当前账号不匹配"),
};

function signInToOa({ codeId }: ScannedCode) {
  if (!codeId) return diyAlert("登录Token不存在！请联系OA项目组");
  // A person with a unified account may have no OA record, and the request below needs its user
  // and department.
  const user = readOaUser();
  if (!user) return diyAlert("请使用OA账户登录澜启通方可进行操作");
  showWaitDialog();
  AjaxUtil.submit(
    methodUrl("TARNOA_POST_CHECKLOGINCODE"),
    { userId: user.userID, deptId: user.userDeptID, codeId },
    AjaxUtil.TYPE_POST,
    (reply) => {
      closeWaitDialog();
      const answer = reply.trim();
      // `hasOwn` keeps a reply such as `toString` from finding a function that the object
      // inherits.
      if (Object.hasOwn(oaAnswers, answer)) oaAnswers[answer]!();
    },
    (code) => {
      closeWaitDialog();
      diyAlert(failureWords(code, "加载失败"));
    },
  );
}

/**
 * Calls `use` with the ticket, or else stops the waiting and tells of the failure. After `use` the
 * caller has to close its own dialog.
 */
function fetchTicket(use: (ticket: string) => void, stopWaiting: () => void) {
  const fail = () => {
    stopWaiting();
    diyAlert("统一认证票据获取失败");
  };
  const read = (reply: string) => {
    // A reply of `{"artifact":"t1"}` passes on `t1`; one that can't be read, or that lacks the
    // field, counts as a failure.
    const ticket = util.stringToJson(reply)?.artifact;
    if (ticket) use(ticket);
    else fail();
  };
  // Who has signed in with an OA account isn't sent away to sign in with a unified one.
  if (hasUnifiedLogin()) Orv.uam.getToken(read, fail);
  else Orv.uam.getTokenQuietly(read, fail);
}

const INTRANET_SYSTEM = "SYS03";

function signInToIntranet({ lgToken }: ScannedCode) {
  if (!lgToken) return diyAlert("登录Token不存在！请联系内网项目组");
  // Both kinds of account send the same record but for the identity: a ticket for a unified
  // sign-in, the OA user's id otherwise.
  const confirm = (identity: Record<string, unknown>) =>
    confirmAtIntranet({ ...identity, lgToken, systemCode: INTRANET_SYSTEM });
  showWaitDialog();
  if (hasUnifiedLogin())
    fetchTicket((artifact) => confirm({ artifact, loginType: "uamartifact" }), closeWaitDialog);
  else confirm({ userid: readOaUser()?.userID, loginType: "oa" });
}

/** The intranet isn't behind the gateway: it knows its requests by their signature. */
function confirmAtIntranet(record: Record<string, unknown>) {
  const request = new Orv.Ajax();
  request.addHeader("Content-Type", "application/json;charset=UTF-8");
  request.setTimeout(8);
  request.setAction(methodUrl("QRCODELOGIN"));
  request.setPostData(JSON.stringify(signIntranetRequest(record)));
  request.submit(
    (text) => {
      closeWaitDialog();
      // The fallback lets the fields be taken apart even when the reply yields no object.
      const { success, msg } = util.stringToJson(text) || {};
      if (success === "true") diyAlert("认证成功，已登录PC端内网系统");
      else if (success === "false") diyAlert(msg || "连接内网服务出现问题");
    },
    () => {
      closeWaitDialog();
      diyAlert("连接内网服务出现问题");
    },
  );
}

/** A ticket signs its holder in, so it goes only to a host that the installation trusts, and never in clear. */
function isTrusted(address: string): boolean {
  const [, host] = /^https:\/\/([a-z0-9.-]+)(?::\d+)?(?:[/?#]|$)/i.exec(address) ?? [];
  // Commas and white space both separate the hosts, so `other.example, desk.example` gives two.
  // Whole names are compared: `a.desk.example` needs an entry of its own.
  const trusted = (Orv.getClientConfig().trustedSignInHosts ?? "").toLowerCase().split(/[\s,]+/);
  return Boolean(host) && trusted.includes(host!.toLowerCase());
}

function signInWithTicket({ codeId, systemID, redirectUrl }: ScannedCode) {
  if (!codeId) return diyAlert("登录Token不存在！请联系二维码生成项目组");
  // This has to come before `fetchTicket`, so that no ticket is fetched for an address that won't
  // get it.
  if (redirectUrl && !isTrusted(redirectUrl)) return refuseKind();
  const address = redirectUrl || `${servers().UAM_DOMAIN}/api/twoDimensionCode.shtml`;
  const judge = (text: string) => {
    closeInternetDiglog();
    // `String` accepts both the boolean `true` and the text `"true"`.
    const { success, msg } = util.stringToJson(text) || {};
    if (!text) diyAlert("扫码登录异常");
    else if (String(success) === "true") diyAlert("扫码登录成功");
    else if (msg) diyAlert(msg);
  };
  const fail = () => {
    closeInternetDiglog();
    diyAlert("连接登录服务超时");
  };
  // The dialog opens before the ticket is requested, since each outcome from here on closes it.
  showInternetDiglog();
  fetchTicket((uamToken) => {
    const postData = { codeId, systemId: systemID, uamToken };
    AjaxUtil.submit(address, { postData }, AjaxUtil.TYPE_POST, judge, fail);
  }, closeInternetDiglog);
}
