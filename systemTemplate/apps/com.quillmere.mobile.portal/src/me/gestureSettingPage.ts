import { Orv, toast } from "#framework";
import { ask } from "#library/looks/dialogs";
import { makeGroup, makeRow, makeSettings } from "#library/looks/settingRows";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { isGestureOn, switchGesture } from "../common/gesture/ownGesture.ts";

/** Where people choose to sign in with an unlock pattern. */
export default definePage("/me/gestureSettingPage.html", { title: "手势密码设置" }, (page) => {
  const toggle = new Orv.SwitchButton({ description: "手势密码开关", switchStatus: isGestureOn() });
  const show = () => toggle.setSwitchStatus(isGestureOn());
  toggle.onChange("onChange", (_former, isOn) => {
    if (isOn === "true") return openPortalPage("/me/forgetGesturePage.html", { action: "open" });
    const turnOff = () => {
      switchGesture(false);
      show();
    };
    ask({ content: "确认关闭手势密码功能吗", onSure: turnOff, onCancel: show });
  });

  const makeLink = (label: string, open: () => void) => {
    const onClick = () => (isGestureOn() ? open() : toast("请先打开手势密码开关"));
    return makeRow({ label, isLink: true, onClick });
  };
  page.add(
    makeSettings(
      makeGroup([
        makeRow({ label: "手势密码开关", end: toggle }),
        makeLink("修改手势密码", () => openPortalPage("/me/oldGesturePage.html")),
        makeLink("忘记手势密码", () =>
          openPortalPage("/me/forgetGesturePage.html", { action: "forget", from: "setting" }),
        ),
      ]),
    ),
  );
  page.addEvent("onBack", show);
});
