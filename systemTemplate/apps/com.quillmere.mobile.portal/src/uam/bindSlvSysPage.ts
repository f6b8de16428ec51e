import { Orv, system, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import type { PortalPages } from "#library/portalPages";
import { makeNameRow, makePasswordRow } from "../common/signIn/inputRows.ts";
import { makeBindingColumn } from "../common/signIn/screenParts.ts";

/** Binds an account of another system to the signed-in unified account, for the app that asks for it. */
export default definePage("/uam/bindSlvSysPage.html", { isGuarded: false }, (page) => {
  page.setId("_body_8");
  const name = makeNameRow("请输入用户名");
  const password = makePasswordRow("请输入密码");
  const opened: { order: PortalPages["/uam/bindSlvSysPage.html"] } = { order: {} };
  const leave = () => {
    if (opened.order.appId) Orv.setCurrentAppId(opened.order.appId);
    page.goBack();
  };
  const bind = () => {
    system.hideKeyboard();
    bindAccount(String(opened.order.sysId), name.input.getValue(), password.input.getValue(), leave);
  };
  page.add(makeBindingColumn("当前操作：绑定从系统账号", [name.row, password.row], bind, leave));
  page.addEvent("onPressBackKey", () => {
    leave();
    return true;
  });
  return (order) => {
    opened.order = order ?? {};
    const { appId, sysId } = opened.order;
    if (appId && sysId) return;
    toast("参数错误");
    if (appId) leave();
    else openPortalPage("/loginSSO.html", undefined, { isReplacing: true });
  };
});

function bindAccount(sysId: string, name: string, password: string, leave: () => void) {
  const succeed = () => {
    closeWaitDialog();
    toast("账号绑定成功");
    leave();
  };
  const refuse = (text: string) => {
    closeWaitDialog();
    const { rspCode, rspDesc } = util.stringToJson(text) || {};
    // The service's own codes have four digits; of any other failure the user has already been told.
    if (rspCode && !/^\d{4}$/.test(rspCode)) return;
    diyAlert(rspCode && rspDesc ? `错误${rspCode}:${rspDesc}` : "账号绑定失败，请稍后再试");
  };
  showWaitDialog();
  Orv.uam.bindSlvSys(sysId, name, password, succeed, refuse);
}
