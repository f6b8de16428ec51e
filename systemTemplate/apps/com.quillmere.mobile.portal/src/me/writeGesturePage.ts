import { closePage, openPortalPage } from "#library/pages";
import { userPreference } from "#library/people/user";
import { defineNewGesturePage } from "../common/gesture/newGesture.ts";
import { switchGesture } from "../common/gesture/ownGesture.ts";

/** Draws the first pattern, or one in place of a forgotten one. */
export default defineNewGesturePage("/me/writeGesturePage.html", {
  title: "手势密码设置",
  purpose: "设置澜启通手势密码，方便您登陆",
  hasRule: true,
  doneWords: "手势密码设置成功",
  onDone: () => switchGesture(true),
  leave,
});

/** Whoever forgot it while signing in goes on with that. */
function leave() {
  if (userPreference().get("gesforget") !== "yes")
    return closePage<"/me/writeGesturePage.html">({ from: "setSuccess" }, "/me/gestureSettingPage.html");
  userPreference().put("gesforget", "no");
  openPortalPage("/loginGesture.html", undefined, { isReplacing: true, animation: "slideright" });
}
