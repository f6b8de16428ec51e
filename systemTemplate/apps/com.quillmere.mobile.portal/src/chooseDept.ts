import { titleBar } from "#library/looks/titleBar";
import { showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { LOGINTYPE_OA, userPreference } from "#library/people/user";
import type { UnfinishedSignIn } from "#library/portalPages";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl, refreshOAGetUserInfo } from "#library/services/servers";
import { addDepartmentChoice } from "./common/signIn/departmentChoice.ts";
import {
  explainRefusal,
  finishOaSignIn,
  hasAccount,
  readDepartments,
  readReply,
  reportStrangeReply,
} from "./common/signIn/oaSignIn.ts";

/** An OA account with several departments signs in to one of them. */
export default definePage("/chooseDept.html", { title: "部门选择", isGuarded: false }, (page) => {
  page.setId("_body_4");
  const opened: { signIn?: UnfinishedSignIn } = {};
  /** The answer keeps the back key from closing the page, too. */
  const goToSignIn = () => {
    openPortalPage("/login.html", opened.signIn?.loginInfo, { isReplacing: true });
    return true;
  };
  titleBar().backButton.addEvent("onClick", goToSignIn);
  page.addEvent("onPressBackKey", goToSignIn);
  const showDepartments = addDepartmentChoice((deptId) => signInTo(deptId, opened.signIn!));
  return (signIn) => {
    opened.signIn = signIn;
    showDepartments(readDepartments(signIn.deptsInfo));
  };
});

function signInTo(deptId: string, signIn: UnfinishedSignIn) {
  const { loginInfo, deptsArr, oaServerCurCompanyFlag, secretStr } = signIn;
  const judge = (text: string) => {
    const reply = readReply(text);
    const refusal = explainRefusal(reply);
    if (refusal) return stopWaiting(refusal);
    if (!hasAccount(reply)) {
      stopWaiting("OA服务器发生异常!");
      return reportStrangeReply(LOGINTYPE_OA, "choose_dept_login_error");
    }
    if (deptsArr) userPreference().put(`${reply.userID}_deptsArr`, deptsArr);
    finishOaSignIn({ proof: loginInfo, token: secretStr, reply: text });
  };
  const request = {
    userName: loginInfo.name,
    password: loginInfo.password,
    phoneNumber: loginInfo.phoneNumber,
    authCode: loginInfo.messageCode,
    deptId,
    token: secretStr,
    type: "oaMultiDept",
    encryption: "1",
    orgId: loginInfo.orgId || undefined,
  };
  if (oaServerCurCompanyFlag) refreshOAGetUserInfo(oaServerCurCompanyFlag);
  showWaitDialog();
  AjaxUtil.submit(methodUrl("TARNOA_POST_GETUSERINFO"), request, AjaxUtil.TYPE_POST, judge, () =>
    stopWaiting("连接OA服务器超时!"),
  );
}
