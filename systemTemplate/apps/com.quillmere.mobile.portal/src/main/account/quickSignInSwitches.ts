/*
 * Makes the switches for fingerprint or face sign-in and for signing in without a prompt, and
 * keeps them in step with what is stored for the user. Changes run through `choose`, which stores
 * first and then sets both buttons from storage. Turning the fingerprint switch on waits for the
 * phone's prompt, while the other changes are stored at once.
 */
import { Orv, toast, util } from "#framework";
import { hasUnifiedLogin, isSwitchedOn, type SignInSwitch, setSwitch } from "#library/people/user";
import { mainShell } from "../mainShell.ts";

interface Person {
  userID: string;
  userName: string;
  deptName?: unknown;
  userDeptName?: string;
}

/**
 * Keyed by the prompt's failure code as text; other codes get a general message.
 */
const failures: Record<string, string> = {
  "0": "用户取消",
  "100": "当前设备不支持指纹/面容登录或功能未启用，请检查系统设置",
};

/** The two switches with which a person chooses how to sign in the next time. */
export function makeQuickSignInSwitches(user: Person) {
  const { userID, userName } = user;
  const makeSwitch = (name: SignInSwitch, description: string) =>
    new Orv.SwitchButton({ description, switchStatus: isSwitchedOn(userID, name) });
  const fingerprint = makeSwitch("fingerprintSwitch", "指纹/面容登录设置");
  const noLogin = makeSwitch("noLoginSwitch", "免登录设置");

  // Both buttons are read back, so that if storing one switch affects the other, the screen still
  // shows it.
  const choose = (name: SignInSwitch, isOn: boolean) => {
    setSwitch(userID, name, isOn);
    fingerprint.setSwitchStatus(isSwitchedOn(userID, "fingerprintSwitch"));
    noLogin.setSwitchStatus(isSwitchedOn(userID, "noLoginSwitch"));
  };
  const bindFingerprint = () => {
    // The two kinds of user record keep the department's name in different fields.
    const department = hasUnifiedLogin() ? user.userDeptName : user.deptName;
    const succeed = () => {
      choose("fingerprintSwitch", true);
      toast(`已为${userName}开启生物认证`);
    };
    // The prompt may stay open after this, and the next finger may be the right one.
    const fail = (code: unknown) => {
      // The tap has already moved the button to on, so storing `false` also moves it back.
      choose("fingerprintSwitch", false);
      toast(failures[String(code)] ?? "认证失败");
    };
    util.openTouchID(`请绑定指纹：${department ?? ""} ${userName}`, succeed, fail);
  };
  fingerprint.onChange("onChange", (_former, isOn) => {
    // The new state arrives as text, and `"false"` would be truthy if it were tested directly.
    if (isOn === "true") return bindFingerprint();
    choose("fingerprintSwitch", false);
    toast("已关闭生物认证");
  });
  noLogin.onChange("onChange", (_former, isOn) => {
    choose("noLoginSwitch", isOn === "true");
    toast(isOn === "true" ? `已为${userName}开启免登录` : "已关闭免登录");
  });
  // Face sign-in has been chosen instead.
  mainShell().refreshTouchID = () => {
    for (const name of ["fingerprintSwitch", "noLoginSwitch"] as const) choose(name, false);
  };
  return { fingerprint, noLogin };
}
