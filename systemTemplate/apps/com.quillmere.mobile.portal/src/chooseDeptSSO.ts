import { showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { LOGINTYPE_UAM, userPreference } from "#library/people/user";
import type { PortalPages } from "#library/portalPages";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { initApp } from "./appstore/initApp.ts";
import { addDepartmentChoice } from "./common/signIn/departmentChoice.ts";
import { endSignIn } from "./common/signIn/ending.ts";
import { hasAccount, readDepartments, readReply, reportStrangeReply } from "./common/signIn/oaSignIn.ts";

/** A unified user chooses in which department of their OA account to work. */
export default definePage("/chooseDeptSSO.html", { title: "部门选择" }, (page) => {
  page.setId("_body_5");
  const opened: PortalPages["/chooseDeptSSO.html"] = {};
  const showDepartments = addDepartmentChoice((deptId) => enter(deptId, opened.userinfo?.userId));
  return (params) => {
    opened.userinfo = params?.userinfo;
    if (opened.userinfo) showDepartments(readDepartments(opened.userinfo));
  };
});

function enter(deptId: string, userId?: string) {
  const judge = (text: string) => {
    const reply = readReply(text);
    if (!reply.userID || !hasAccount(reply)) {
      stopWaiting("OA服务器发生异常!");
      return reportStrangeReply(LOGINTYPE_UAM, "choose_dept_sso_login_error");
    }
    userPreference().put("userinfo", text);
    userPreference().put("currentLoginType", LOGINTYPE_UAM);
    initApp();
    endSignIn();
  };
  showWaitDialog();
  const url = methodUrl("TARNOA_POST_GETUSERMSGBYUSERID");
  AjaxUtil.submit(url, { userId, deptId }, AjaxUtil.TYPE_POST, judge, () => stopWaiting("连接OA服务器超时!"));
}
