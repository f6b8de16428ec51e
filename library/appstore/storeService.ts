import { util } from "#framework";
import { hasUnifiedLogin, readOaUser, readUamUser, userPreference } from "../people/user.ts";
import { recordsOf } from "../services/askOa.ts";
import { AjaxUtil, type OnFailure, type RequestData } from "../services/requests.ts";
import { methodUrl, servers } from "../services/servers.ts";
import { type AppInfo, filterApp } from "./appInfo.ts";

/** A comment as it is sent; `appId` is the store's key of the app, its record's `id`. */
export interface NewComment {
  appId: string;
  score: string;
  discussUser: string;
  title: string;
  appVersion: string;
  content: string;
  appComment: "";
}

export interface StoreComment {
  title: string;
  discussUser: string;
  createdTime: string;
  content: string;
  score: number | string;
}

/** An app whose newer version is asked for: its id, the installed version and its type. */
export interface InstalledVersion {
  id: string;
  version: string;
  type: string;
}

export type OnStoreFailure = (code: string | undefined, message: string) => void;

/** The store answered, but didn't do what it was asked. */
export const REFUSED = "1000";

export const DEVICE_TYPE = "android";

const onDevice = `?deviceType=${DEVICE_TYPE}`;
export const storeBase = () => `${servers().portalApiUrl}/app/appstore/lqt`;

/** Staff with a unified account are offered more, also after an OA sign-in. */
const isStaff = () => Boolean(userPreference().get("uamuserinfo"));

/** The name under which the store knows the user; the unified account's goes first. */
export const readStoreUser = () =>
  readUamUser()?.userName || (hasUnifiedLogin() ? undefined : readOaUser()?.userName) || "all";

interface Question<Answer> {
  url: string;
  /** Sent as the JSON body; without one the request is a GET. */
  body?: object;
  /** What the user hears of a failure. */
  failed: string;
  /** Answers nothing when the reply can't be used. */
  read: (reply: any) => Answer | undefined;
  /** Seconds. */
  timeout?: number;
}

function ask<Answer>(
  question: Question<Answer>,
  success: (answer: Answer) => void,
  failure?: OnStoreFailure,
) {
  const { url, body, failed, read, timeout } = question;
  const fail: OnFailure = (code) => failure?.(code, failed);
  const onReply = (text: string) => {
    const reply = util.stringToJson(text);
    const answer = util.isJson(reply) ? read(reply) : undefined;
    if (answer === undefined) fail(REFUSED);
    else success(answer);
  };
  const data = (body ? { postData: body } : {}) as RequestData;
  AjaxUtil.submit(url, data, body ? AjaxUtil.TYPE_POST : AjaxUtil.TYPE_GET, onReply, fail, timeout);
}

const isApp = (record: Record<string, any>): record is AppInfo => Boolean(record.appId);
const withName = (app: AppInfo): AppInfo => ({ ...app, name: String(app.name ?? "") });
const isAccepted = (reply: any) => String(reply.code) === "1";
const readList = (reply: any): AppInfo[] | undefined =>
  isAccepted(reply) && Array.isArray(reply.data)
    ? recordsOf(reply.data).filter(isApp).map(withName)
    : undefined;

/** The apps that this phone's user may install. */
export function getAppList(success: (apps: AppInfo[]) => void, failure?: OnStoreFailure) {
  const url = `${storeBase()}/${isStaff() ? "empAppList" : "commonAppList"}${onDevice}`;
  ask({ url, failed: "获取列表失败", read: readList }, (apps) => success(filterApp(apps)), failure);
}

/** Which of these apps have a newer version. The product family's own builds are told of only without the filter. */
export function getUpdateAppList(
  installed: InstalledVersion[],
  success: (apps: AppInfo[]) => void,
  failure?: OnStoreFailure,
  isFiltered = true,
  timeout?: number,
) {
  const url = methodUrl(isStaff() ? "APPSTORE_POST_STAFFUPDATES" : "APPSTORE_POST_UPDATES") + onDevice;
  ask(
    { url, body: installed, failed: "获取更新列表失败", read: readList, timeout },
    (apps) => success(isFiltered ? filterApp(apps) : apps),
    failure,
  );
}

export function getAppDetails(
  { appId }: Pick<AppInfo, "appId">,
  success: (app: AppInfo) => void,
  failure?: OnStoreFailure,
) {
  const read = (reply: any): AppInfo | undefined => (isAccepted(reply) && reply.data) || undefined;
  ask(
    { url: `${storeBase()}/${encodeURIComponent(appId)}/detail${onDevice}`, failed: "获取信息失败", read },
    success,
    failure,
  );
}

/** One page of an app's comments; the first page is 0. */
export function getAppComments(
  { id }: Pick<AppInfo, "id">,
  pageNumber: number | string,
  pageSize: number | string,
  success: (comments: StoreComment[]) => void,
  failure?: OnStoreFailure,
) {
  const url = `${storeBase()}/${id}/commentList?current=${pageNumber}&pageSize=${pageSize}`;
  // This answer carries no code.
  const read = (reply: any): StoreComment[] | undefined => reply.data && (reply.data.records ?? []);
  ask({ url, failed: "获取评论失败", read }, success, failure);
}

export function saveAppComment(
  comment: NewComment,
  success: (reply: unknown) => void,
  failure?: OnStoreFailure,
) {
  const url = `${storeBase()}/${comment.appId}/add`;
  const read = (reply: any) => (isAccepted(reply) ? reply : undefined);
  ask({ url, body: comment, failed: "提交失败", read }, success, failure);
}
