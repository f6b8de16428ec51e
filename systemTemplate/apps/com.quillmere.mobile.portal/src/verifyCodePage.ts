import { Orv, system, toast, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import type { PortalPages } from "#library/portalPages";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { makeCodeButton, makeInputRow } from "./common/signIn/inputRows.ts";
import { openUnifiedSignIn, uamLoginCommom } from "./common/signIn/unifiedSignIn.ts";

type Account = PortalPages["/verifyCodePage.html"];

/** The seconds from 60 to 0, the first and the last of them shown for a moment longer. */
const COUNTED = 62;
const sayAgain = (left: number) => `${Math.min(left - 1, 60)}秒后再次获取验证码`;

const resultOf = (reply: string) => util.stringToJson(reply)?.result;

/** Confirms by SMS code a phone from which a unified account signs in for the first time. */
export default definePage("/verifyCodePage.html", {}, (page) => {
  page.setId("_body_6");
  const opened: { account?: Account } = {};
  const codeButton = makeCodeButton(() => {
    // One code for however many taps: nobody gets more than ten a day.
    codeButton.label.setDisabled(true);
    sendMsg(countDown, () => codeButton.label.setDisabled(false));
  });
  const countDown = () => codeButton.countDown(COUNTED, sayAgain);
  const { row, input } = makeInputRow(
    { emptyText: "请输入短信验证码", inputType: "number", isCode: true },
    codeButton.label,
  );
  const verify = () => {
    if (input.getValue()) return verifyCodeMsg(input.getValue(), opened.account);
    toast("请正确填写验证码");
    input.setRequestFocus();
  };
  const look = { isScrolling: true, padding: 24, backgroundColor: color.paper };
  page.add(column(look, row, makeMainButton("确认", verify, { marginTop: 24 })));
  return (account) => {
    opened.account = util.stringToJson(account);
    // The first code was sent before this page opened.
    countDown();
  };
});

function giveUp(reason: string) {
  toast(reason);
  openPortalPage("/loginSSO.html", undefined, { isReplacing: true });
}

function sendMsg(countDown: () => void, allowAnother: () => void) {
  const request = new Orv.Ajax();
  request.setAction(methodUrl("APPMGR_POST_SENDMSG"));
  request.setTimeout(60);
  request.addHeader("Accept", "application/json");
  // The gateway knows the client by this very spelling.
  request.addHeader("ClientId", "com.qiullmere.mobile.portal");
  request.addHeader("OperationCode", "com.quillmere.apigateway.oa.oaapi.common");
  request.addHeader("User-Agent", "quillmere/mobile/oa");
  request.submit(
    (reply) => {
      countDown();
      const result = resultOf(reply);
      if (result === "SUC_SEND_MSG") return toast("已发送短信");
      giveUp(result === "ERR_OUT_TEN" ? "当日短信累计发送10次，请次日再试！" : "网络异常，请稍后再试");
    },
    () => {
      allowAnother();
      toast("网络异常，请稍后再试");
    },
  );
}

function verifyCodeMsg(code: string, account?: Account) {
  system.hideKeyboard();
  const request = {
    userid: readOaUser()?.userID,
    deviceid: util.getImei() || util.getMessageToken(),
    code,
    os: util.getOs(),
    phonemodel: util.getPhoneModel(),
    uamloginid: account?.uamloginid ?? "",
    uamloginpwd: account?.uamloginpwd ?? "",
  };
  const judge = (reply: string) => {
    closeWaitDialog();
    const result = resultOf(reply);
    if (result === "ERR_WRONG_CODE") return toast("验证码错误");
    if (result !== "SUC_LOGIN") return giveUp("网络错误，请稍后再试");
    // The answer holds neither the person's record nor a session: now that the phone is known, these can be had.
    const proof = { pracct: request.uamloginid, password: request.uamloginpwd, randomCode: code };
    uamLoginCommom(proof, { isReplay: true, onFailure: openUnifiedSignIn });
  };
  showWaitDialog();
  AjaxUtil.submit(methodUrl("APPMGR_POST_VERIFYCODE"), request, AjaxUtil.TYPE_POST, judge, () => {
    closeWaitDialog();
    toast("网络异常，请稍后再试");
  });
}
