import { toast } from "#framework";
import { text } from "#library/looks/layout";
import { font } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { hasUnifiedLogin, readOaUser, userPreference } from "#library/people/user";
import { openSignInPage } from "#library/services/signInAgain";
import { makeGesturePad, makeTryCounter } from "./common/gesture/gesturePad.ts";
import { isOwnGesture } from "./common/gesture/ownGesture.ts";
import { readOaPassword } from "./common/signIn/oaSignIn.ts";
import { sendOaSignIn } from "./common/signIn/oaSignInRequest.ts";
import { makeEnds, makeLink, makeSignInColumn } from "./common/signIn/screenParts.ts";
import { readKeptProof, uamLoginCommom } from "./common/signIn/unifiedSignIn.ts";

/** Signs in with an unlock pattern, which stands for the credentials of the last sign-in. */
export default definePage("/loginGesture.html", { isGuarded: false }, (page) => {
  const tries = makeTryCounter("密码错误，剩余绘制次数");
  const verify = (pattern: string) => {
    if (tries.isOver()) return;
    if (isOwnGesture(pattern)) return hasUnifiedLogin() ? signInUnified() : signInOa();
    tries.countWrongOne();
    if (tries.isOver()) signInByTyping();
  };
  const otherWay = makeLink("更换其他登录方式", "/images/login/exchange.png", signInByTyping);
  const forgotten = makeLink("忘记手势密码", "/images/login/help.png", () =>
    openPortalPage("/me/forgetGesturePage.html", { action: "forget", from: "login" }, { isReplacing: true }),
  );
  page.add(
    makeSignInColumn(
      text("输入手势密码解锁", { ...font.title, marginTop: 16 }),
      makeGesturePad(verify),
      makeEnds(otherWay, forgotten),
    ),
  );
});

const signInByTyping = () => openSignInPage({ isReplacing: true });

function signInUnified() {
  const proof = readKeptProof();
  if (proof) uamLoginCommom(proof);
  else giveUp("登录信息有误");
}

function giveUp(words: string) {
  closeWaitDialog();
  toast(words);
  signInByTyping();
}

function signInOa() {
  const user = readOaUser();
  const proof = {
    name: user?.userName ?? "",
    password: readOaPassword(),
    phoneNumber: user?.userPhone ?? "",
    messageCode: String(userPreference().get("verifyCode") ?? ""),
  };
  if (Object.values(proof).includes("")) return giveUp("登录信息有误");
  showWaitDialog();
  sendOaSignIn({ proof, onRefusal: giveUp, failureWords: "OA系统提示：网络错误，获取用户数据失败" });
}
