import { Orv, type PageAnimation, util } from "#framework";
import type { AppInfo } from "./appstore/appInfo.ts";
import type { DocBean, DocDetail, LegalReview } from "./documents/documents.ts";
import { OA_APP, PORTAL_APP } from "./profile.ts";

/**
 * What passes between pages, written down once. A page that needs something new adds it here, and the
 * compiler then checks both its sender and its receiver. `undefined` stands for "opened without parameters".
 */

/** A record that travels as text, as the container hands it on; `readJson` knows what it holds. */
export type JsonText<Value> = string & { readonly holds?: Value };

export const writeJson = <Value>(value: Value): JsonText<Value> => JSON.stringify(value);

/** Nothing for a text that holds no record. */
export function readJson<Value extends object>(text: JsonText<Value> | undefined): Value | undefined {
  const value = util.stringToJson(text);
  return typeof value === "object" && value !== null ? value : undefined;
}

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

/** The portal's pages, with the parameters that "onLoad" gets. */
export interface PortalPages extends FilePages {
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
  "/intranet/mineIntranet.html": undefined;
  "/intranet/searchPage.html": undefined;
  /** The record that a message carries. */
  "/intranet/contentDetailPage.html": Record<string, unknown>;
  "/intranet/leaveMessageDetailPage.html": Record<string, unknown>;
  "/intranet/sendLiteraryWorks.html": { params: "mainPage" };
  "/intranet/sendMicroVideo.html": { params: "mainPage" };
  "/intranet/sendPhotos.html": { params: "mainPage" };
  "/intranet/sendStaffStory.html": { params: "mainPage" };
  /** The person in whose name the address book is read. */
  "/contact/deptContactPage.html": { bean: JsonText<{ userDepid?: string; userId?: string }> };
  "/contact/ctcDetailPage.html": { type: 2; bean: JsonText<AddressPerson> };
  "/contact/inContactPage.html": undefined;
  "/contact/inCtcDetailPage.html": { bean: PhoneBookPerson };
  "/news/newsPage.html": undefined;
  /** The web address to show. */
  "/scan/scanPage.html": { params: string };
}

/** "2": its type is to be chosen first; "3": it is to be handled, but by no unit yet. */
export type FileTypeState = "1" | "2" | "3";

/** A document that is to be handed on. */
export interface RouteOrder {
  bean: JsonText<DocDetail>;
  hj?: string;
  /** "送至银行" or "送至集团" when it may also go to the other company's OA. */
  routeName?: string;
  fromPage?: "todo" | "contract" | "todoSeal";
}

/** Documents that go on together: their ids, their work items' ids and their kinds, each joined in one order. */
export interface BatchSelection {
  ids: string;
  writeIds: string;
  beanStates: string;
}

/** Whose opinion is written down for them: anybody's, a group leader's or a department leader's. */
export type OnBehalfType = "1" | "2" | "3";

/** Whether a document goes to people, to groups or to whole departments. */
export type TargetKind = "user" | "group" | "dept";

/** One of those to whom it goes; a person with their department. */
export interface Target {
  id: string;
  username: string;
  deptId: string;
}

/** A document that somebody shows to others, or a work notice that they pass on with an opinion. */
export interface SendingOrder {
  id: string;
  type: string;
  /** The page from which the document is sent. */
  from: "todo" | "done" | "read";
  idea?: string;
}

/** The same once it's known to whom it goes. */
export interface TargetedOrder extends Pick<SendingOrder, "from" | "idea"> {
  gwId: string;
  gwType: string;
  userId?: string;
  type: TargetKind;
  toTargets: Target[];
}

/** A unit that handles an incoming document, or helps with it. */
export interface Unit {
  deptId: string;
  deptName: string;
}

/** "ZB": the one unit that handles an incoming document; "XB": those that help. */
export type UnitKind = "ZB" | "XB";

/** What has been chosen so far, on its way between the pages on which units are chosen. */
interface UnitChoice<From> {
  dataSource: Unit[];
  fromPage: From;
  beanDetail: DocDetail;
}

/** A document whose text is to be shown as a web page. */
export interface TextOrder {
  /** Its row, with what the detail says of its text; the sign-in page hands over a record. */
  bean: JsonText<TextBean> | TextBean;
  /** "Y" when the text lies on the other company's back end, which knows the document by the other id. */
  tbType?: string;
  masterBusinessId?: string;
}

export interface TextBean extends Pick<DocBean, "beanId" | "beanState"> {
  fileListId?: string | null;
  uploadFileList?: unknown;
  recordid?: string;
  /** The person may change it. */
  showEdit?: boolean;
}

/** A file that a service shows as a web page. */
export interface FileOrder {
  title?: string;
  url: string;
  /** Mail shows its files as they come. */
  from?: "emailPage";
}

/** Both apps have these pages. */
export interface FilePages {
  "/common/commonBrowser.html": FileOrder;
  "/common/commonBrowserImg.html": FileOrder;
}

/** When which part of a contract's sum is due. */
export interface PaymentPlan {
  contractName: string;
  /** Stands behind every sum. */
  moneyUnit: string;
  draftMoneyList: Record<string, unknown>[];
}

/** Done, underway, overdue and close to the deadline. */
export type SupervisionStatus = "yiban" | "zaiban" | "yuqi" | "linqi";

/** A task of a supervised item, as the service sends it; days are written yyyy-MM-dd. */
export interface SupervisedTask {
  taskTitle?: string;
  creDeptName?: string;
  planBeginDate?: string;
  planEndDate?: string;
  taskBeginDate?: string;
  /** When it was finished. */
  taskBeginEnd?: string;
  secondDept?: string;
  supervisor?: string;
}

/** The OA app's pages; `bean` is the JSON text of the work item's row, or of the document's detail. */
export interface OaPages extends FilePages {
  "/index.html": undefined;
  "/todo/todoMainPage.html": undefined;
  "/todo/doneListPage.html": undefined;
  "/read/readListPage.html": undefined;
  "/notice/noticeListPage.html": undefined;
  "/notice/noticePage.html": { bean: JsonText<DocBean> };
  "/supervise/supListPage.html": undefined;
  "/supervise/supAttentionList.html": undefined;
  "/supervise/supQuery.html": { type: "all" | SupervisionStatus };
  "/supervise/supDetail.html": { id: string };
  "/supervise/supFeedbackReport.html": { id: string };
  /** Its tasks are shared, since the page opens without parameters. */
  "/supervise/horizontalGantt.html": undefined;
  "/supervise/supTaskDetail.html": SupervisedTask;
  "/secretaryAndLeader/leaderTodoListPage.html": undefined;
  "/email/emailPage.html": undefined;
  "/law/lawMainPage.html": undefined;
  "/law/lawPage.html": { bean: LegalReview };
  /** The row of a secret document, or nothing for all of them. */
  "/BusinessSecret/BusinessSecretMainPage.html": { frompage: "portal" } | { frompage: "todo"; bean: DocBean };
  "/todo/todoPage.html": { bean: JsonText<DocBean> };
  "/todo/donePage.html": { bean: JsonText<DocBean> };
  "/todo/routePage.html": RouteOrder;
  "/todo/fillOPPage.html": RouteOrder & {
    /** What keeps an incoming document from being handed on; "1" for nothing. */
    wordType?: FileTypeState;
    /** A contract whose number the person still has to give: whether it's complete, and how it's saved. */
    hasWriteCode?: boolean;
    contractType?: "1" | "2";
    ContractData?: Record<string, unknown>;
  };
  "/todo/batchOPPage.html": { bean: JsonText<BatchSelection> };
  /** Why an incoming document goes back: one that was signed in, or the record of one that wasn't. */
  "/todo/tuiHuiPage.html": { bean: DocDetail; fromPage: "todo" | "receipt" };
  /** The opinion on a work notice. */
  "/todo/fillIdeaPage.html": { bean: DocDetail };
  "/todo/addOpinion/bdPage.html": { bean: DocDetail; type: OnBehalfType };
  "/todo/opInfoPageNew.html": { bean: JsonText<DocDetail>; fromPage?: "todo" | "done"; ideaFlag?: "3" };
  /** A contract or seal request; `fromPage` is "contract" with what the contract's own page was opened from. */
  "/todo/opInfoPage.html": {
    bean: JsonText<DocDetail>;
    fromPage?: "todo" | "done" | "todoSeal" | "contract" | "contracttodo" | "contractdone" | "contractQRcode";
    ideaFlag?: "3";
  };
  /** What is sent to end the document, but for what the person still has to say. */
  "/todo/CleanUp.html": Record<string, unknown>;
  "/todo/msgInfoPage.html": { bean: JsonText<DocDetail> };
  /** Who handles the document and how far they are, as a list. */
  "/todo/dealInfoPage.html": { bean: JsonText<DocDetail>; dealInfo: JsonText<object[]> };
  /** The picture's address. */
  "/todo/AttachmentPreview.html": { fileUrl: string };
  "/todo/textPage.html": TextOrder;
  "/todo/textPageOld.html": TextOrder;
  "/todo/foreign/personListPage.html": DocDetail;
  /** The travellers as the document's detail has them. */
  "/todo/travel/travelPersonListPage.html": { peoples?: unknown };
  "/circularize/circularizeMeth.html": SendingOrder;
  "/circularize/circularize.html": SendingOrder & { meth: TargetKind };
  "/circularize/checkPerson.html": TargetedOrder;
  "/workNoticeTransfer/ideaNotice.html": { id: string; type: string; from: "todo"; bean: DocBean };
  "/workNoticeTransfer/TransferMeth.html": SendingOrder;
  "/workNoticeTransfer/transfer.html": SendingOrder & { meth: TargetKind };
  "/workNoticeTransfer/checkPerson.html": TargetedOrder;
  "/todo/deptNameSWTree.html": DocDetail;
  "/todo/xbDeptNameSWTree.html": DocDetail;
  "/todo/searchPage.html": UnitChoice<UnitKind> & { searchName: string };
  /** Opened from the document itself, it has nothing to hand back. */
  "/todo/cancelPage.html": UnitChoice<UnitKind | "ZBtodo" | "XBtodo">;
  "/todo/HostOffice.html": DocDetail;
  "/todo/addOpinion/orgTree.html": { type: OnBehalfType };
  "/hvrbSeal/doneAskUseSealPage.html": { bean: JsonText<DocBean> };
  "/hvrbSeal/doneRCAndDBSealPage.html": { bean: JsonText<DocBean> };
  "/secretaryAndLeader/leaderTodoPage.html": { bean: JsonText<DocBean> };
  "/secretaryAndLeader/leaderContract.html": { bean: JsonText<DocBean>; fromPage: "done" };
  /** A work item's row, or the contract's id as a printed code holds it. */
  "/todo/contract.html":
    | { bean: JsonText<DocBean>; fromPage: "todo" | "done" }
    | { id: string; fromPage: "QRcode" };
  "/todo/contractBasicInfo.html": PaymentPlan & {
    clHtInfobasic: Record<string, unknown>;
    moneyUnitCap: string;
  };
  "/todo/contractDraftMoney.html": PaymentPlan;
  "/todo/contractSummary.html": { contractName: string; clHtSummary: Record<string, unknown> };
  "/todo/receipt.html": { bean: JsonText<DocBean>; fromPage?: "todo" };
  "/hvrbSeal/todoAskUseSealPage.html": { bean: JsonText<DocBean> };
  "/hvrbSeal/todoRCAndDBSealPage.html": { bean: JsonText<DocBean> };
  /** The request's id alone. */
  "/hvrbSeal/contractInfoPage.html": string;
  /** What the request holds of them, which may be nothing. */
  "/hvrbSeal/useSealInfoPage.html": object[] | undefined;
  "/hvrbSeal/businessAuthInfoPage.html": object[] | undefined;
  "/read/readPage.html": { bean: JsonText<DocBean> };
}

/** "YES1": apps of the home screen have changed; "YES2": only others have. */
export type HomeChange = "YES1" | "YES2" | "NO";

/** What "onBack" of the page below gets when a page closes with a result. */
export interface BackResults {
  /** After signing in again over a page whose session had ended. */
  "/login.html": { from: "login" };
  "/loginSSO.html": { from: "login" };
  /** A unified account now has an OA account. */
  "/uam/bindOAPage.html": "fromBindOA";
  "/me/avatarSettingPage.html": "AVATAR";
  /** Whether face sign-in was switched on, which ends the other quick ways to sign in. */
  "/me/faceRecognitionSetting.html": { openFaceRecognition: boolean };
  "/me/faceRecognition.html": FaceResult;
  "/me/writeGesturePage.html": { from: "setSuccess" };
  "/me/updateGesturePage.html": { from: "setSuccess" };
  "/appstore/diyAppsPage.html": HomeChange;
  "/appstore/appDetailsPage.html": HomeChange;
  /** A comment has been sent. */
  "/appstore/editCommentPage.html": { isNew: "true" };
  "/appstore/appListPage.html": HomeChange;
  /** A document that was opened from a message has been handled: the message lists are out of date. */
  "/main/mainPage.html": "NFneedRefresh";
  /** Messages have been read or deleted there. */
  "/main/msgList.html": "NFneedRefresh";
  /** A document has been handled, or taken back: the list below is out of date. */
  "/todo/todoMainPage.html": { needReload: 1 };
  "/todo/donePage.html": { needReload: 1 };
  /** What the person thinks of a work notice; the service keeps it, too. */
  "/todo/fillIdeaPage.html": { from: "worknoticeIdea"; idea: string };
  /** A document has been shown to others, which changes nothing on the page below. */
  "/circularize/checkPerson.html": { from: "circularize" };
  /** What is chosen now. */
  "/todo/searchPage.html": { dataSource: Unit[] };
  "/todo/cancelPage.html": { dataSource: Unit[] };
  /** Whoever handles the document has been saved; nobody does when there is no name. */
  "/todo/deptNameSWTree.html": { from: "deptName" } & Partial<Unit>;
  "/todo/xbDeptNameSWTree.html": { from: "xbDeptName"; deptName?: string[]; deptId?: string[] };
  "/todo/HostOffice.html": { from: "hostOffice" } & Partial<Unit>;
  /** The person as the organisation's tree has them. */
  "/todo/addOpinion/orgTree.html": { bean: Record<string, any> };
  /** A document has been read. */
  "/read/readPage.html": "ok";
}

/** What "onBack" may get: a page's result, or what back button and back key hand over. */
export type BackResult = BackResults[keyof BackResults] | { params: ""; animation?: string } | string;

/** Values that all pages share while the app runs. */
export interface ContextValues {
  /** JSON text of the ids of handled messages; "0" once the workbench has dropped them from its list. */
  tempNFids: string;
  /** Since the first time that a sign-in page was opened over the page of somebody whose session had ended. */
  isSignInAgainOpen: "true";
  /** A sign-in has begun for another person than the one whose pages are still open, and has to close these. */
  isSomebodyElse: boolean;
  /** The site that the intranet tab shows; "3" is the main one. */
  siteId: string;
  /** The sites that the user may see, the main one first; known once the intranet tab has asked. */
  siteIdArray: { siteId: string | number; siteName: string }[];
  /** Which of its channels the intranet tab shows. */
  index: number;
  /** What the chart of a supervised item's tasks shows: JSON text of them and the present time. */
  ganttDataStr: string;
  /** The OA service didn't say which OA account the unified user has: the workbench asks again. */
  uamNeedGetOA: boolean;
}

/** What pages that stay open are told. */
export interface Broadcasts {
  /** The person whose session had ended has signed in again, and comes back to the open pages. */
  signedInAgain: null;
  /** The apps of the home screen have changed, or the user has proved again who they are. */
  updateWorkBench: null;
  /** The user has another picture. */
  updateAvatar: null;
  /** A unified account now has an OA account. */
  fromBindOA: null;
  /** Messages have been deleted outside the message tab. */
  refreshNfList: null;
  /** A message has been pushed while another page lay above theirs. */
  messageArrived: null;
  /** The service takes nothing more for a document: perhaps its sender has taken it back. */
  documentRefused: null;
  /** Whether documents to handle have arrived today. */
  updateTodoIcon: { flag: boolean };
  /** The intranet tab is to show another site. */
  refreshList: null;
}

export interface OpenOptions {
  /** Closes the page that opens the new one. */
  isReplacing?: boolean;
  /** Closes every page: after signing out, or when another person signs in. */
  isOnly?: boolean;
  animation?: PageAnimation;
  orientation?: "horizontal" | "vertical";
}

type Rest<Params> = undefined extends Params
  ? [params?: Params, options?: OpenOptions]
  : [params: Params, options?: OpenOptions];

/** Opens a page of the portal, from a page of either app. */
export function openPortalPage<Url extends keyof PortalPages>(url: Url, ...rest: Rest<PortalPages[Url]>) {
  open(PORTAL_APP, url, ...rest);
}

/** Opens a page of the OA app, from a page of either app. */
export function openOaPage<Url extends keyof OaPages>(url: Url, ...rest: Rest<OaPages[Url]>) {
  open(OA_APP, url, ...rest);
}

function open(
  appId: string,
  url: string,
  params?: unknown,
  { isReplacing, isOnly, ...motion }: OpenOptions = {},
) {
  Orv.setCurrentAppId(appId);
  Orv.page.goTo({
    url,
    ...(params ? { params } : {}),
    isInTab: false,
    isDestroySelf: isReplacing ?? false,
    ...(isOnly ? { isDestroyAll: true } : {}),
    paramIsObject: typeof params === "object",
    ...motion,
  });
}

/**
 * Closes the open page and hands its result to the page below, or to an open page further down. The address
 * is the closing page's own: `closePage<"/login.html">({ from: "login" })`.
 */
export function closePage<Url extends keyof BackResults = never>(result: BackResults[Url], to?: string) {
  Orv.page.goBack(result, to);
}

export const readShared = <Key extends keyof ContextValues>(key: Key): ContextValues[Key] | undefined =>
  Orv.contextData.getValue(key);

export function share<Key extends keyof ContextValues>(key: Key, value: ContextValues[Key]) {
  Orv.contextData.setValue(key, value);
}

export function tellPages<Name extends keyof Broadcasts>(name: Name, value: Broadcasts[Name]) {
  Orv.Broadcast.send(name, value);
}

export function onTold<Name extends keyof Broadcasts>(
  name: Name,
  handler: (value: Broadcasts[Name]) => void,
) {
  Orv.Broadcast.receive(name, handler);
}
