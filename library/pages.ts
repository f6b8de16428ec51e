import { Orv, type PageAnimation, util } from "#framework";
import type { ReactionChange, ReplyPerson, TopChannel } from "./intranetPages.ts";
import type { OaPages, Unit } from "./oaPages.ts";
import type { FaceResult, PortalPages } from "./portalPages.ts";
import { OA_APP, PORTAL_APP } from "./profile.ts";

/**
 * What passes between pages, written down once: what they are opened with stands in `portalPages.ts`,
 * `intranetPages.ts` and `oaPages.ts`, what they hand back, share and tell each other stands here. A page that needs
 * something new adds it, and the compiler then checks both its sender and its receiver.
 */

/** A record that travels as text, as the container hands it on; `readJson` knows what it holds. */
export type JsonText<Value> = string & { readonly holds?: Value };

export const writeJson = <Value>(value: Value): JsonText<Value> => JSON.stringify(value);

/** Nothing for a text that holds no record. */
export function readJson<Value extends object>(text: JsonText<Value> | undefined): Value | undefined {
  const value = util.stringToJson(text);
  return typeof value === "object" && value !== null ? value : undefined;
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
  /** A message of the guest book has been answered, or handed to somebody who is to answer it. */
  "/intranet/leaveMessageReplyPage.html": { isAnswered: true };
  /** Who is to answer; empty when nobody was chosen. */
  "/intranet/replyPersonSearchPage.html": ReplyPerson | "";
}

/** What "onBack" may get: a page's result, or what back button and back key hand over. */
export type BackResult = BackResults[keyof BackResults] | { params: ""; animation?: string } | string;

/** Values that all pages share while the app runs. */
export interface ContextValues {
  /** JSON text of the ids of handled messages; "0" once the workbench has dropped them from its list. */
  tempNFids: string;
  /** Since the first time that a sign-in page was opened over the page of somebody whose session had ended. */
  isSignInAgainOpen: "true";
  /** From signing out until the next main page. */
  isSignedOut: boolean;
  /** A sign-in has begun for another person than the one whose pages are still open, and has to close these. */
  isSomebodyElse: boolean;
  /** The site that the intranet tab shows; "3" is the main one. */
  siteId: string;
  /** The sites that the user may see, the main one first; known once the intranet tab has asked. */
  siteIdArray: { siteId: string | number; siteName: string }[];
  /** The channels of one site, once somebody has asked for them. */
  channels: { siteId: string; tops: TopChannel[] };
  /** Which of its channels the intranet tab shows. */
  index: number;
  /** The channel that a page of its own is to show. */
  myGuestBookGoToPageKey: string;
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
  /** The user likes, follows or has collected something of the intranet, or doesn't any more. */
  reactionChanged: ReactionChange;
  /** The user has shown the staff community something of their own. */
  workPublished: null;
  /** The user has written to the guest book. */
  guestBookChanged: null;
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

/** Closes the open page as its back button does, with nothing to tell the page below. */
export const leavePage = () => Orv.page.goBack({ params: "", animation: "slideright" });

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
