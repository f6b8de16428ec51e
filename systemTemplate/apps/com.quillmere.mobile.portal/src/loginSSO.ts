import { Orv, toast, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import {
  hasUnifiedLogin,
  isSwitchedOn,
  readLoginType,
  readUamUser,
  userPreference,
} from "#library/people/user";
import { AjaxUtil, failureWords } from "#library/services/requests";
import { isPageWaiting } from "./common/signIn/ending.ts";
import { signInByFace } from "./common/signIn/faceCheck.ts";
import { askFingerprint, FINGERPRINT_HELP } from "./common/signIn/fingerprint.ts";
import { makeCodeButton, makeInputRow, makeNameRow, makePasswordRow } from "./common/signIn/inputRows.ts";
import {
  type BiometricEntry,
  makeBiometricEntry,
  makeEnds,
  makeLink,
  makeRememberSwitch,
  makeReminder,
  makeSignInColumn,
  makeSupportLines,
} from "./common/signIn/screenParts.ts";
import { readKeptProof, uamLoginCommom } from "./common/signIn/unifiedSignIn.ts";

const CODE_SENT = "短信验证码已发送，有效期为4小时，有效期内不必重复获取";
const REMINDER = "温馨提醒：未激活账号首次登录请使用身份证号码，默认密码为身份证号后6位";
const FACE_HELP = "温馨提示：\n1.用户首次使用请前往“我的”-“智能识别登录设置”进行操作";
const NOT_CHOSEN = "请登录后开启指纹/面容登录功能";

/** Signs in with a unified account. */
export default definePage("/loginSSO.html", { isGuarded: false }, (page) => {
  page.setId("_body_4");
  const { portalSupportPhone, uamSupportPhone } = Orv.getClientConfig();
  const remember = makeRememberSwitch("uamSavePass", "uamPassword");
  const form = makeForm(remember.isOn);
  const help = { isOpen: false };
  const findPassword = makeLink("忘记密码", "/images/login/help.png", () => {
    help.isOpen = true;
    openPortalPage("/help/findPassword.html");
  });
  const biometric = makeBiometricEntry(signInWithoutTyping, () =>
    diyAlert(hasFaceSignIn() ? FACE_HELP : FINGERPRINT_HELP),
  );
  page.add(
    makeSignInColumn(
      ...form.rows,
      makeEnds(findPassword, remember.panel),
      makeMainButton("统一认证账号登录", () => uamLoginCommom(form.read()), { marginTop: 8 }),
      makeLink("使用OA账号登录", "/images/login/exchange.png", () =>
        openPortalPage("/login.html", undefined, { isReplacing: true }),
      ),
      biometric.panel,
      makeReminder(REMINDER),
      makeSupportLines({ 澜启通技术支持: portalSupportPhone, 统一认证技术支持: uamSupportPhone }),
    ),
  );
  const show = () => {
    remember.show();
    form.fill();
    showBiometric(biometric);
  };
  page.addEvent("onBack", () => {
    // The activation has stored a new password; reading the help has changed nothing, so what was typed stays.
    if (!help.isOpen) show();
    help.isOpen = false;
  });
  page.addEvent("onPressBackKey", isPageWaiting);
  return () => {
    util.pushInitAndroid();
    util.getMessageTokenAsyn();
    show();
  };
});

/** Account, password and SMS code. The service itself judges what is typed. */
function makeForm(isRemembering: () => boolean) {
  const codeButton = makeCodeButton(() => askForCode(read(), codeButton.countDown));
  const account = makeNameRow("手机号/身份证号/人力工号");
  const password = makePasswordRow("密码（首次登录为身份证号后6位）");
  const code = makeInputRow(
    { emptyText: "请输入短信验证码", icon: "/images/login/code.png", inputType: "number", isCode: true },
    codeButton.label,
  );
  const read = () => ({
    pracct: account.input.getValue(),
    password: password.input.getValue(),
    randomCode: code.input.getValue(),
  });
  const fill = () => {
    const store = userPreference();
    const [lastAccount, lastCode] = [store.get("uamuserid"), store.get("uamVerifyCode")];
    if (lastAccount) account.input.setValue(lastAccount);
    if (lastCode) code.input.setValue(lastCode);
    password.input.setValue((isRemembering() && store.get("uamPassword")) || "");
  };
  return { rows: [account, password, code].map(({ row }) => row), read, fill };
}

function askForCode({ pracct, password }: { pracct: string; password: string }, countDown: () => void) {
  const judge = (text: string) => {
    const { resultCode, resultDesc } = util.stringToJson(text) || {};
    if (resultCode !== "0000") return stopWaiting(resultDesc || "验证码获取失败");
    closeWaitDialog();
    countDown();
    toast(CODE_SENT);
  };
  const fail = (code?: string) => stopWaiting(failureWords(code, "验证码获取失败"));
  showWaitDialog();
  AjaxUtil.submit(Orv.uam.getIfUrl("GETRANDOMCODE"), { pracct, password }, AjaxUtil.TYPE_POST, judge, fail);
}

const hasFaceSignIn = () => isSwitchedOn(readUamUser()?.userID, "faceRecognitionSwitch");

/** The savings bank's staff sign in by typing only. */
function showBiometric({ panel, label, icon }: BiometricEntry) {
  panel.setDisplay(readUamUser()?.isBank !== "6");
  if (!hasFaceSignIn()) return;
  label.setValue("使用智能识别登录");
  icon.setSrc("/images/login/face.png");
}

function signInWithoutTyping() {
  const user = readUamUser();
  if (readLoginType() && !hasUnifiedLogin())
    return toast("请先使用用户名密码登录统一认证，并开启生物识别登录");
  const isByFinger = isSwitchedOn(user?.userID, "fingerprintSwitch");
  if (!hasUnifiedLogin() || !user || !(isByFinger || hasFaceSignIn())) return toast(NOT_CHOSEN);
  const proof = readKeptProof();
  if (!proof) return toast("因您的本地环境发生变化，请使用用户名密码重新登录");
  if (!isByFinger) return signInByFace(user, proof);
  askFingerprint(
    { department: user.userDeptName, userName: user.userName },
    () => uamLoginCommom(proof, { isReplay: true }),
    () => toast("认证失败，请使用用户名/密码登录"),
  );
}
