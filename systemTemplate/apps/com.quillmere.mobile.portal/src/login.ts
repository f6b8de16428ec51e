import { Orv, toast, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { stopWaiting } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { readRememberedUser } from "#library/people/rememberedUsers";
import { screenShotControl } from "#library/people/screenRights";
import { isSwitchedOn, LOGINTYPE_OA, readLoginType, readOaUser, userPreference } from "#library/people/user";
import type { TypedSignIn } from "#library/portalPages";
import { isPageWaiting } from "./common/signIn/ending.ts";
import { askFingerprint, FINGERPRINT_HELP } from "./common/signIn/fingerprint.ts";
import { makeOaCredentialForm } from "./common/signIn/oaCredentialForm.ts";
import { isRemembered } from "./common/signIn/oaSignIn.ts";
import { sendOaSignIn } from "./common/signIn/oaSignInRequest.ts";
import { hasLoginToken, quickSignIn } from "./common/signIn/quickSignIn.ts";
import {
  makeBiometricEntry,
  makeEnds,
  makeLink,
  makeRememberSwitch,
  makeReminder,
  makeSignInColumn,
  makeSupportLines,
} from "./common/signIn/screenParts.ts";
import { fetchScreenRights } from "./common/signIn/screenRightsRequest.ts";

type Form = ReturnType<typeof makeOaCredentialForm>;

const CODE_SENT =
  "验证码已发送至短信或澄e信，验证码有效时间为12个小时，若您在长时间内未收到验证码，请联系OA项目组，联系电话：{phone}。";
const REMINDER =
  "温馨提醒：用户名与PC端一致，一般为中文名、中文名+数字或中文名+字母，非身份证、工号；密码请使用英文键盘填写；手机号与PC端个人信息模块的手机号保持一致。";

const REFUSALS = {
  refusalWords: "登录发生错误",
  onRefusal: stopWaiting,
  failureWords: "连接OA服务器超时!",
};

/** Signs in with an OA account. */
export default definePage("/login.html", { isGuarded: false, hasOwnScreenShotControl: true }, (page) => {
  page.setId("_body_3");
  const { portalSupportPhone, oaSupportPhone } = Orv.getClientConfig();
  const form = makeOaCredentialForm({ codeSentWords: CODE_SENT, isForSignIn: true });
  const remember = makeRememberSwitch("issavepsw", "password");
  const help = makeLink("帮助及使用手册", "/images/login/help.png", () =>
    openPortalPage("/help/helpListPage.html"),
  );
  page.add(
    makeSignInColumn(
      ...form.rows,
      makeEnds(remember.panel, help),
      makeMainButton(
        "OA账号登录",
        () => form.submit((proof, backEnd) => sendOaSignIn({ ...REFUSALS, proof, backEnd })),
        { marginTop: 8 },
      ),
      makeLink("使用统一认证账号登录", "/images/login/exchange.png", () =>
        openPortalPage("/loginSSO.html", undefined, { isReplacing: true }),
      ),
      makeBiometricEntry(signInByFingerprint, () => diyAlert(FINGERPRINT_HELP)).panel,
      makeReminder(REMINDER),
      makeSupportLines({ 澜启通技术支持: portalSupportPhone, OA技术支持: oaSupportPhone }),
    ),
  );
  page.addEvent("onPressBackKey", isPageWaiting);
  return (typed) => {
    util.getMessageTokenAsyn();
    remember.show();
    if (typed?.name) fillAsTyped(form, typed);
    else fillFromLastSignIn(form);
    fillWhenNamed(form);
    fetchScreenRights(screenShotControl);
  };
});

function fillAsTyped(form: Form, { name, password, phoneNumber, messageCode }: TypedSignIn) {
  form.fill({ username: name, password, phone: phoneNumber, checkcode: messageCode });
}

function fillFromLastSignIn(form: Form) {
  const user = readOaUser();
  if (!user?.userName) return;
  const password = userPreference().get("password");
  if (!password) return fillFromRow(form, user.userName);
  const checkcode = userPreference().get("verifyCode") || "";
  form.fill({ username: user.userName, password, phone: user.userPhone ?? "", checkcode });
}

function fillFromRow(form: Form, name: string) {
  const row = readRememberedUser(name);
  if (row) form.fill({ ...row, password: isRemembered() ? row.password : undefined });
}

/** Leaving an unchanged name fills nothing: that would undo what was typed below it. */
function fillWhenNamed(form: Form) {
  const filled = { name: form.nameInput.getValue() };
  form.nameInput.addEvent("onBlur", () => {
    const name = form.nameInput.getValue();
    if (name === filled.name) return;
    filled.name = name;
    fillFromRow(form, name);
  });
}

function signInByFingerprint() {
  const loginType = readLoginType();
  const user = readOaUser();
  if (loginType && loginType !== LOGINTYPE_OA) return toast("此功能暂时只对OA用户开放");
  if (!loginType || !user || !isSwitchedOn(user.userID, "fingerprintSwitch"))
    return toast("请登录后开启指纹/面容登录功能");
  if (!hasLoginToken()) return;
  askFingerprint(
    { department: user.deptName, userName: user.userName },
    () => quickSignIn(user, "生物识别登录(login)"),
    () => toast("认证失败，请使用用户名/密码登录"),
  );
}
