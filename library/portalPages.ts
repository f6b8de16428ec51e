import type { AppInfo } from "./appstore/appInfo.ts";
import type { IntranetPages } from "./intranetPages.ts";
import type { FilePages } from "./oaPages.ts";
import type { HomeChange, JsonText } from "./pages.ts";

/** What was typed to sign in with an OA account. */
export interface TypedSignIn {
  name: string;
  password: string;
  phoneNumber: string;
  messageCode: string;
  orgId?: string;
}

/** An OA sign-in that still needs a department. What the opener doesn't know, the choice leaves as it is. */
export interface UnfinishedSignIn {
  loginInfo: TypedSignIn;
  /** The sign-in's reply, with the names and the ids as two lists. */
  deptsInfo: { deptName?: string; deptId?: string };
  deptsArr?: { deptName: string; deptId: string }[];
  /** The back end of the account. */
  oaServerCurCompanyFlag?: string;
  /** The login token of the attempt. */
  secretStr?: string;
}

/** A sender's messages in the message tab: the row above them. */
export interface MessageGroup {
  template: "templateTitle" | "templateTitle2" | "templateTitle3";
  title: string;
  titleImage: string;
}

/** What a photo of the user's face is taken for. */
export interface FaceOrder {
  fromPage: "faceRecognitionLogin" | "faceRecognitionCancel" | "index";
  /** Whether the user has registered their face. */
  isRegisterFaceFlag?: boolean;
}

/** What has become of the user's registered face. */
export interface FaceResult {
  registerFace?: "success";
  recognition?: "success";
  cancelFace?: "success";
}

/** A colleague as the OA address book lists them, in one of their departments. */
export interface AddressPerson {
  userName: string;
  userId: string;
  deptId: string;
  deptName: string;
}

/** A colleague as the internal phone book lists them. */
export interface PhoneBookPerson {
  id: string;
  name: string;
  deptId: string;
}

/** An app as the page about it needs it. */
export interface ShownApp extends AppInfo {
  /** What can be done with it; both pages that lead there say so. */
  IOUBtn: "安装" | "打开" | "更新";
  /** What the store's list would hand back by itself. The office viewer's installer has nothing to hand back. */
  isRefresh?: HomeChange;
}

/** Why somebody is to draw a new unlock pattern, and from which page they have come. */
export interface GestureOrder {
  action: "open" | "update" | "forget";
  from?: "login" | "setting";
}

/** The portal's pages, with the parameters that "onLoad" gets; `undefined` stands for none. */
export interface PortalPages extends FilePages, IntranetPages {
  "/index.html": undefined;
  "/introPage.html": undefined;
  /** What had been typed before the choice of a department was given up. */
  "/login.html": TypedSignIn | undefined;
  "/loginSSO.html": undefined;
  "/loginGesture.html": undefined;
  "/main/mainPage.html": undefined;
  "/main/msgList.html": MessageGroup;
  /** The answer that refuses a sign-in until the account is activated. */
  "/uam/uamActivation.html": { primaryInfo?: { uid?: string; pracct?: string } };
  /** The app that wants an account bound, and the system that the account belongs to. */
  "/uam/bindSlvSysPage.html": { appId?: string; sysId?: string };
  "/uam/bindOAPage.html": undefined;
  "/chooseDept.html": UnfinishedSignIn;
  /** The OA account of a unified user, with the names and the ids of its departments as two lists. */
  "/chooseDeptSSO.html": { userinfo?: { userId: string; deptName: string; deptId: string } };
  /** The unified account whose phone isn't known yet. */
  "/verifyCodePage.html": { uamloginid: string; uamloginpwd: string };
  "/help/helpListPage.html": undefined;
  "/help/findPassword.html": undefined;
  "/help/question.html": undefined;
  "/help/androidManual.html": undefined;
  "/help/iosManual.html": undefined;
  "/help/android10.html": undefined;
  "/help/wpsHelp.html": undefined;
  "/appstore/appDetailsPage.html": ShownApp;
  /** The app that is commented on. */
  "/appstore/editCommentPage.html": AppInfo;
  /** The page below, or what it would hand back by itself. */
  "/appstore/appListPage.html": { params: "mainPage" | HomeChange };
  /** The same; only the main page's user finds the way to the store there. */
  "/appstore/diyAppsPage.html": { params: "mainPage" | HomeChange };
  /** The JSON text of the web app's record. */
  "/appstore/openHtmlPage.html": string;
  "/me/downSettingPage.html": undefined;
  "/me/avatarSettingPage.html": undefined;
  "/me/settingsPage.html": undefined;
  "/me/noDisturbSettingPage.html": undefined;
  "/me/versionHistory.html": undefined;
  "/me/faceRecognitionSetting.html": undefined;
  "/me/faceRecognition.html": FaceOrder;
  "/me/gestureSettingPage.html": undefined;
  "/me/forgetGesturePage.html": GestureOrder;
  "/me/writeGesturePage.html": undefined;
  "/me/oldGesturePage.html": undefined;
  "/me/updateGesturePage.html": undefined;
  "/me/qCode.html": undefined;
  "/me/contactUs.html": undefined;
  "/me/feedbackPage.html": undefined;
  /** The person in whose name the address book is read. */
  "/contact/deptContactPage.html": { bean: JsonText<{ userDepid?: string; userId?: string }> };
  "/contact/ctcDetailPage.html": { type: 2; bean: JsonText<AddressPerson> };
  "/contact/inContactPage.html": undefined;
  "/contact/inCtcDetailPage.html": { bean: PhoneBookPerson };
  "/news/newsPage.html": undefined;
  /** The web address to show. */
  "/scan/scanPage.html": { params: string };
}
