import { Orv, util } from "#framework";
import { usePage } from "#library/page";
import { AjaxUtil } from "#library/requests";
import { screenShotControl } from "#library/screenRights";
import { methodUrl } from "#library/servers";
import { LOGINTYPE_UAM, userPreference } from "#library/user";
import { showWaitDialog, stopWaiting } from "#library/waiting";
import { initApp } from "./appstore/initApp.ts";
import { addDepartmentChoice } from "./common/signIn/departmentChoice.ts";
import { endSignIn } from "./common/signIn/ending.ts";
import { hasAccount, readDepartments, readReply, reportStrangeReply } from "./common/signIn/oaSignIn.ts";

interface Account {
  userId: string;
  deptName: string;
  deptId: string;
}

/** A unified user chooses in which department of their OA account to work. */
export default function chooseDeptSSO() {
  const { page } = Orv;
  page.setId("_body_5");
  usePage({ title: "部门选择" });
  const opened: { account?: Account } = {};
  const showDepartments = addDepartmentChoice((deptId) => enter(deptId, opened.account?.userId));
  page.addEvent("onLoad", (params?: { userinfo?: Account }) => {
    opened.account = util.isJson(params) ? params?.userinfo : undefined;
    if (opened.account) showDepartments(readDepartments(opened.account));
    screenShotControl();
  });
  page.render();
}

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
