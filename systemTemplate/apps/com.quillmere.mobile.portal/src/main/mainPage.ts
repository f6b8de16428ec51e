import { Orv, setTimeout, util } from "#framework";
import { ask } from "#library/looks/dialogs";
import { definePage } from "#library/page";
import { type BackResult, onTold, openPortalPage, tellPages } from "#library/pages";
import { hasUnifiedLogin, readLoginType, readUamUser, userPreference } from "#library/people/user";
import { PORTAL_APP } from "#library/profile";
import { forgetIntranetSession } from "../intranet/service/session.ts";
import { refreshAvtSetting } from "./account/ownAvatar.ts";
import { registerForMessages } from "./account/pushRegistration.ts";
import { makeHomeFrame } from "./frame/homeFrame.ts";
import { mainShell } from "./mainShell.ts";
import { readAllMsg, refreshMessageListFromBack, reloadMessages } from "./messages/readMessages.ts";
import { genTodoNew } from "./workbench/newWork.ts";
import { makeOaTiles } from "./workbench/oaTileList.ts";

/** Where every sign-in ends: five tabs below a title bar whose buttons follow them. */
export default definePage("/main/mainPage.html", { onShortAbsence: refreshMessageListFromBack }, (page) => {
  forgetIntranetSession();
  const frame = makeHomeFrame();
  const shell = mainShell();
  shell.appData = makeOaTiles();
  shell.selectTab1 = () => frame.select("workbench");
  shell.selectTab2 = () => frame.select("messages");
  shell.confirmBindOA = confirmBindOA;
  shell.showIntranetButtons = frame.showIntranetButtons;
  shell.isIntranetShown = frame.isIntranetShown;
  frame.select(hasUnifiedLogin() ? "intranet" : "workbench");

  page.addEvent("onBack", welcomeBack);
  page.addEvent("onMsgReceive", reloadMessages);
  onTold("messageArrived", () => {
    shell.needRefreshList = true;
  });
  page.addEvent("onPressBackKey", frame.keepsOpen);
  return () => {
    frame.showTip();
    readAllMsg();
    if (hasUnifiedLogin() || readUamUser()) frame.showIntranetTab();
    followSignIn();
  };
});

/** Lets the services know who uses this phone, and finds out what is new for them. */
function followSignIn() {
  if (!readLoginType()) return;
  const register = () => registerForMessages(() => mainShell().initNotificationList());
  if (hasUnifiedLogin()) register();
  else genTodoNew(register);
  refreshAvatarSoon();
}

/** Pictures can wait until the page stands. */
const refreshAvatarSoon = () => setTimeout(100, refreshAvtSetting);

const answers: Record<string, () => void> = {
  YES1: () => tellPages("updateWorkBench", null),
  YES2() {},
  NO() {},
  AVATAR: () => tellPages("updateAvatar", null),
  fromBindOA() {
    tellPages("fromBindOA", null);
    refreshAvatarSoon();
  },
};

/** The person had to sign in again. */
const wasAwayForLong = (result: BackResult) => util.isJson(result) && "from" in result;

/** Hears what came of the page that lay above this one, or above one of the tabs. */
function welcomeBack(result: BackResult) {
  const shell = mainShell();
  Orv.setCurrentAppId(PORTAL_APP);
  shell.endAppEditing();
  if (util.isJson(result) && "openFaceRecognition" in result && result.openFaceRecognition)
    shell.refreshTouchID();
  if (typeof result === "string" && Object.hasOwn(answers, result)) answers[result]!();
  else if (result === "NFneedRefresh" || shell.needRefreshList || wasAwayForLong(result)) reloadMessages();
  genTodoNew(() => userPreference().put("isNeedRefreshMainPage", false));
  if (!shell.isLawFlag && !shell.isSMFlag) return;
  shell.isLawFlag = false;
  shell.isSMFlag = false;
  shell.initOAAppDivAll(1, 1);
}

function confirmBindOA() {
  const content =
    "该功能需要与OA系统绑定后才可使用（如果您的岗位或机构发现变化，需要重新绑定）,是否需要现在绑定OA账号";
  ask({
    content,
    onSure: () => openPortalPage("/uam/bindOAPage.html"),
    onCancel: () => Orv.setCurrentAppId(PORTAL_APP),
  });
}
