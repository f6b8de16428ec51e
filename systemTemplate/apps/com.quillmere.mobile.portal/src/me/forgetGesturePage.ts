import { Orv, system, toast, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { makeDialog } from "#library/looks/dialogParts";
import { diyAlert } from "#library/looks/dialogs";
import { column, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { readOaUser, readUamUser, userPreference } from "#library/people/user";
import type { GestureOrder } from "#library/portalPages";
import { openSignInPage } from "#library/services/signInAgain";
import { makeTryCounter } from "../common/gesture/gesturePad.ts";
import { readSignInPassword, switchGesture } from "../common/gesture/ownGesture.ts";
import { makePasswordRow } from "../common/signIn/inputRows.ts";

/** Asks for the sign-in password before a pattern is drawn. */
export default definePage("/me/forgetGesturePage.html", { title: "手势密码设置" }, (page) => {
  const opened: { order?: GestureOrder } = {};
  const help = makeHelpDialog();
  const tries = makeTryCounter("密码错误，剩余输入次数");
  const { row, input } = makePasswordRow("请输入登陆密码");

  const verify = () => {
    system.hideKeyboard();
    const typed = input.getValue();
    if (!typed.trim()) return diyAlert("请输入正确的密码！", () => input.setRequestFocus());
    if (!readOaUser() && !readUamUser()) return toast("登录信息有误");
    if (tries.isOver()) return help.show();
    if (typed === readSignInPassword()) return goOn(opened.order);
    input.setValue("");
    tries.countWrongOne();
    if (tries.isOver()) help.show();
  };

  page.add(
    column(
      { isScrolling: true, padding: 24, backgroundColor: color.paper },
      text("请输入您的澜启通登录密码，以验证身份"),
      text("登录密码", { ...font.note, marginTop: 24 }),
      row,
      makeMainButton("下一步", verify, { marginTop: 24 }),
    ),
  );
  return (order) => {
    opened.order = order;
    userPreference().put("gesforget", "no");
  };
});

/** The former pattern ends here; the switch goes on again when there is a new one. */
function goOn(order?: GestureOrder) {
  if (order?.from === "login") userPreference().put("gesforget", "yes");
  if (order?.action !== "open") switchGesture(false);
  openPortalPage("/me/writeGesturePage.html", undefined, { isReplacing: true });
}

/** For people who don't know their password, either: from here they can only sign in anew. */
function makeHelpDialog() {
  const { portalSupportPhone } = Orv.getClientConfig();
  const dialog = makeDialog();
  const number = text(`电话${portalSupportPhone}`, {
    color: color.green,
    marginBottom: 24,
    onClick: () => util.tel(portalSupportPhone),
  });
  const signInAnew = () => {
    switchGesture(false);
    openSignInPage({ isReplacing: true });
  };
  const answers = [{ words: "关闭", act: signInAnew }];
  return { show: () => dialog.show({ message: "请联系管理员找回密码", parts: [number], answers }) };
}
