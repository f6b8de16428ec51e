import { closePage } from "#library/pages";
import { defineNewGesturePage } from "../common/gesture/newGesture.ts";

/** Draws a pattern in place of the known one. */
export default defineNewGesturePage("/me/updateGesturePage.html", {
  title: "修改手势密码",
  purpose: "设置您的新手势密码",
  doneWords: "修改成功",
  leave: () => closePage<"/me/updateGesturePage.html">({ from: "setSuccess" }, "/me/gestureSettingPage.html"),
});
