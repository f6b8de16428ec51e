import { setTimeout } from "#framework";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { makeGestureBody, makeGesturePad, makeTryCounter } from "../common/gesture/gesturePad.ts";
import { isOwnGesture, switchGesture } from "../common/gesture/ownGesture.ts";

/** Time to read that no try is left. */
const NEXT_STEP = 500;

/** Asks for the present pattern before it is changed. */
export default definePage("/me/oldGesturePage.html", { title: "修改手势密码" }, (page) => {
  const tries = makeTryCounter("密码错误，剩余绘制次数");
  const askForPassword = () => {
    switchGesture(false);
    openPortalPage("/me/forgetGesturePage.html", { action: "update" }, { isReplacing: true });
  };
  const verify = (pattern: string) => {
    if (tries.isOver()) return;
    if (isOwnGesture(pattern))
      return openPortalPage("/me/updateGesturePage.html", undefined, { isReplacing: true });
    tries.countWrongOne();
    if (tries.isOver()) setTimeout(NEXT_STEP, askForPassword);
  };
  page.add(makeGestureBody("请绘制手势密码，以验证身份", makeGesturePad(verify)));
});
