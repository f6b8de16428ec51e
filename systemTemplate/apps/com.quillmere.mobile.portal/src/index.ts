import { log, Orv, setTimeout, system, util } from "#framework";
import { COVERPATH, TEMPPATH, WAITDOPATH, WORKPATH } from "#library/files/files";
import { closeNoticeWithTitle, noticeAlertWithTitle } from "#library/looks/dialogs";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { userPreference } from "#library/people/user";
import { uamconf } from "#library/services/servers";
import { portalConst } from "#library/services/usageLog";
import { fetchMaintenanceNotice, type MaintenanceNotice } from "./common/maintenanceNotice.ts";
import { openUnifiedSignIn } from "./common/signIn/unifiedSignIn.ts";
import { askForConsent } from "./common/startUp/privacyPolicy.ts";
import { clickSkip } from "./common/startUp/signInChoice.ts";
import { startScreen } from "./common/startUp/startScreen.ts";
import { clientUpdate, updateResults } from "./common/updateUtil.ts";

const CONSENT = "isAgreePrivacyPolicy1.0";
const NEXT_STEP = 1000;
/** A store that doesn't answer must not keep the phone from starting. */
const STORE_SECONDS = 4;

const replacing = { isReplacing: true, animation: "fade" } as const;

/** The entry page: consent, updates, a notice, and then the introduction or the last user's way to sign in. */
export default definePage("/index.html", { isMiddleTaken: true, hasOwnScreenShotControl: true }, (page) => {
  page.setId("_body_1");
  const { area, initIndexImg, startWaiting } = startScreen();
  page.add(area);

  const start = () => {
    startWaiting();
    indexOnLoadAction();
  };
  // Nobody is signed in here yet, so a long absence asks for nothing. It is noted for the pages that follow.
  page.addEvent("onForceground", () => {});
  // The activation page was closed without a sign-in.
  page.addEvent("onBack", openUnifiedSignIn);
  return () => {
    util.isUseYozoOffice(true);
    initIndexImg();
    page.setForbitScreenShot(true);
    page.setForbitScreenTipsContent("根据集团信息安全要求，不允许截屏操作");
    Orv.uam.setIfUrl(uamconf());
    if (userPreference().get(CONSENT) === true) return start();
    askForConsent(() => {
      userPreference().put(CONSENT, true);
      start();
    }, system.exit);
  };
});

function indexOnLoadAction() {
  util.pushInitAndroid();
  requestPushToken();
  if (util.isNetworkAvailable()) update();
  else goToNext();
  if (util.hasStoragePermission()) clearFiles();
}

/** Whoever knows the token can send messages to this phone, so the log gets only the news. */
const requestPushToken = () => util.getMessageTokenAsyn(() => log("设备令牌已取得"));

function update() {
  const goOn = (result: unknown) => {
    // The new pages take over from the beginning.
    if (result === updateResults.installed) openPortalPage("/index.html", undefined, replacing);
    else goToNext();
  };
  clientUpdate(goOn, undefined, STORE_SECONDS);
}

/** What a former run has left behind. */
function clearFiles() {
  for (const path of [WAITDOPATH, TEMPPATH, WORKPATH, COVERPATH])
    log(`${path}: ${Orv.FileUtil.deleteFile(path)}`);
}

function goToNext() {
  fetchMaintenanceNotice((notice) => {
    if (notice) showNotice(notice, goToNextDo);
    else goToNextDo();
  });
}

/** Closed by the user or by its time, whichever comes first. */
function showNotice({ title, content, pictureUrl, shownFor }: MaintenanceNotice, onClosed: () => void) {
  const state = { isClosed: false };
  const close = () => {
    if (state.isClosed) return;
    state.isClosed = true;
    closeNoticeWithTitle();
    onClosed();
  };
  if (shownFor) setTimeout(shownFor, close);
  noticeAlertWithTitle(title, content, pictureUrl, close);
}

function goToNextDo() {
  requestPushToken();
  const store = userPreference();
  store.put("needGoBackFromTimeOutAction", "false");
  store.put("isNeedRefreshMainPage", false);
  store.put("portalSource", portalConst.PORLTAL_SOURCE);
  setTimeout(NEXT_STEP, () => {
    startScreen().stopWaiting();
    if (store.get("isintro")) clickSkip();
    else openPortalPage("/introPage.html", undefined, replacing);
  });
}
