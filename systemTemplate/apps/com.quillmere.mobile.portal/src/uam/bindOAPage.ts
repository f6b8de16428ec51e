import { Orv, toast, util } from "#framework";
import { chooseDepartment } from "#library/looks/chooseOne";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { closePage, share } from "#library/pages";
import { type OaUserInfo, readUamUser } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { makeOaCredentialForm, type OaProof } from "../common/signIn/oaCredentialForm.ts";
import { explainRefusal, type OaSignInReply, readDepartments, readReply } from "../common/signIn/oaSignIn.ts";
import { makeBindingColumn } from "../common/signIn/screenParts.ts";
import { getOAInfoNewWKPage } from "../common/signIn/unifiedOaAccount.ts";

const CODE_SENT =
  "验证码已发送至手机及OA邮箱 , 验证码有效时间为12小时 , 若您在长时间内未收到短信 , 请联系OA项目组 , 联系电话:{phone} 。";

/** Binds an OA account to the signed-in unified account. */
export default definePage("/uam/bindOAPage.html", { isGuarded: false }, (page) => {
  page.setId("_body_7");
  const form = makeOaCredentialForm({ codeSentWords: CODE_SENT });
  const bind = (account: OaUserInfo) => bindOA(account, form.forgetBackEnd);
  const submit = () => form.submit((proof) => checkAccount(proof, bind));
  page.add(makeBindingColumn("当前操作：绑定OA系统账号", form.rows, submit, () => page.goBack()));
});

type Bind = (account: OaUserInfo) => void;

const isAccount = (reply: OaSignInReply): reply is OaUserInfo => Boolean(reply.userName && reply.userID);

const stopWithoutAnswer = () => stopWaiting("连接OA服务器超时!");

function checkAccount({ name, password, phoneNumber, messageCode }: OaProof, bind: Bind) {
  const judge = (text: string) => {
    const reply = readReply(text);
    if (String(reply.isMoreDept) === "true") {
      closeWaitDialog();
      chooseDepartment(readDepartments(reply), ({ deptId }) =>
        fetchAccountIn(deptId, { userName: name, password, phoneNumber, authCode: messageCode }, bind),
      );
    } else if (isAccount(reply)) bind(reply);
    else stopWaiting("用户信息错误，请检查！");
  };
  const request = { name, password, phoneNumber, messageCode };
  AjaxUtil.submit(methodUrl("TARNOA_POST_CHECKLOGIN"), request, AjaxUtil.TYPE_POST, judge, stopWithoutAnswer);
}

function fetchAccountIn(deptId: string, proof: Record<string, string>, bind: Bind) {
  const judge = (text: string) => {
    const reply = readReply(text);
    const refusal = explainRefusal(reply);
    if (refusal) stopWaiting(refusal);
    else if (isAccount(reply)) bind(reply);
    else stopWaiting("OA服务器发生异常!");
  };
  showWaitDialog();
  const url = methodUrl("TARNOA_POST_GETUSERINFO");
  AjaxUtil.submit(url, { ...proof, deptId }, AjaxUtil.TYPE_POST, judge, stopWithoutAnswer);
}

/** Without the OA account's login token the workbench asks for it again, before it opens the OA. */
function leave() {
  if (readUamUser()?.onlyUam !== "0") share("uamNeedGetOA", true);
  closeWaitDialog();
  toast("账号绑定成功");
  closePage<"/uam/bindOAPage.html">("fromBindOA");
}

function bindOA(account: OaUserInfo, forgetBackEnd: () => void) {
  const judge = (text: string) => {
    forgetBackEnd();
    const { resultCode, resultDesc } = util.stringToJson(text) || {};
    if (resultCode !== "0000") return stopWaiting(resultDesc || "绑定失败，请联系管理员");
    Orv.uam.getTokenQuietly(
      (reply) => getOAInfoNewWKPage(util.stringToJson(reply).artifact, leave, leave),
      leave,
    );
  };
  const request = {
    uID: Orv.uam.getUidCache(),
    slacctName: account.userName,
    slacctId: account.userID,
  };
  AjaxUtil.submit(Orv.uam.getIfUrl("BINDOA"), request, AjaxUtil.TYPE_POST, judge, () => {
    forgetBackEnd();
    stopWaiting("连接统一认证服务器超时!");
  });
}
