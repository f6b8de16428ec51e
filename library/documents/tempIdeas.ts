import { util } from "#framework";
import { diyAlert } from "../looks/dialogs.ts";
import { closeWaitDialog, showWaitDialog } from "../looks/waiting.ts";
import { readShared, share, tellPages } from "../pages.ts";
import { readOaUser, userPreference } from "../people/user.ts";
import { hasNoWords, submitToOa } from "../services/askOa.ts";
import { AjaxUtil } from "../services/requests.ts";
import { methodUrl } from "../services/servers.ts";
import type { DocDetail } from "./documents.ts";

/** The fields of a document's detail record that tell an incoming document signed in from another unit. */
interface IncomingDocument {
  state?: string;
  subflag?: string;
  fType?: string;
  filetypeid?: string;
  recordid?: string;
}

interface IdeaRequest {
  /** The work item. */
  key: string;
  onIdea: (idea: string) => void;
  onFailure?: () => void;
  /** The kind of a seal request. */
  waitdoTemp?: string;
  bean?: IncomingDocument;
  /** What the user is told of a failure. */
  words?: { silent: string; failed: string };
}

const usualWords = { silent: "临时意见请求超时", failed: "临时意见加载失败" };

/** Fetches the opinion that the user has written on a work item but not handed in; empty when there is none. */
export function getTempIdea({ key, onIdea, onFailure, waitdoTemp, bean, words = usualWords }: IdeaRequest) {
  const data = {
    workitemid: key,
    ...(waitdoTemp ? { waitdoTemp } : {}),
    ...(bean ? fieldsOfIncoming(bean) : {}),
  };
  const fail = (code?: string) => {
    onFailure?.();
    diyAlert(code === "0" || code === "403" ? words.silent : words.failed);
  };
  const read = (reply: string) => (hasNoWords(reply) ? fail() : onIdea(readIdea(reply)));
  AjaxUtil.submit(methodUrl("TARNOA_POST_GETTEMPIDEA"), data, AjaxUtil.TYPE_POST, read, fail);
}

/**
 * Fetches the opinion that goes along with a deed. Who gives up waiting for it has changed their mind. `onFailure`
 * runs before the person is told that it couldn't be had.
 */
export function withTempIdea(document: DocDetail, goOn: (idea: string) => void, onFailure = () => {}) {
  const isAwaited = showWaitDialog();
  getTempIdea({
    key: document.docId ?? "",
    waitdoTemp: document.tempResult,
    bean: document,
    onFailure() {
      closeWaitDialog();
      onFailure();
    },
    onIdea(idea) {
      if (!isAwaited()) return;
      closeWaitDialog();
      goOn(idea);
    },
  });
}

/** Has the service keep an opinion that isn't handed in yet; `onSaved` runs only when it does. */
export function saveTempIdea(document: DocDetail, idea: string, onSaved: () => void) {
  const incoming = fieldsOfIncoming(document);
  const fields = {
    workitemid: document.docId,
    ...incoming,
    ...("subFlag" in incoming ? { sendClass: "SW" } : {}),
    ...(document.tempResult ? { waitdoTemp: document.tempResult } : {}),
    idea,
  };
  const judge = (answer: unknown) => {
    if (!["true", "1"].includes(String(answer))) {
      tellPages("documentRefused", null);
      return diyAlert("保存失败");
    }
    setTempIdea(document.docId ?? "", idea);
    onSaved();
  };
  submitToOa("TARNOA_POST_SAVETEMPIDEA", fields, judge, "保存失败");
}

function fieldsOfIncoming({ state, subflag, fType, filetypeid, recordid }: IncomingDocument) {
  if (state !== "SW" || subflag !== "00" || fType !== "01") return {};
  const user = readOaUser();
  return {
    subFlag: subflag,
    fileTypeId: filetypeid,
    recordId: recordid,
    deptId: user?.deptId,
    userId: user?.userID,
  };
}

/**
 * The service writes a text as it is or as JSON, where null is no opinion; "123" and "1.0" are opinions, too, not
 * numbers.
 */
export function readIdea(reply: string): string {
  const idea = util.stringToJson(reply) ?? "";
  return typeof idea === "string" ? idea : reply;
}

/** The opinions kept on this phone, by work item. */
function readMirror(): Record<string, string> | undefined {
  const mirror = util.stringToJson(userPreference().get("tempidea"));
  return util.isJson(mirror) ? mirror : undefined;
}

const storeMirror = (mirror: object) => void userPreference().put("tempidea", JSON.stringify(mirror));

export function setTempIdea(key: string, idea: string) {
  const isStarted = userPreference().get("isFirstAddTempidea") === "not";
  if (!isStarted) userPreference().put("isFirstAddTempidea", "not");
  storeMirror({ ...(isStarted ? readMirror() : {}), [key]: idea });
}

/** What people have typed on work items and not saved yet. */
function readUnsaved(): Record<string, string> {
  const ideas = util.stringToJson(userPreference().get("unsavedIdeas"));
  return util.isJson(ideas) ? ideas : {};
}

const unsavedKey = (key: string) => `${readOaUser()?.userID} ${key}`;

export const getUnsavedIdea = (key: string) => readUnsaved()[unsavedKey(key)] ?? "";

export function setUnsavedIdea(key: string, idea: string) {
  const { [unsavedKey(key)]: former = "", ...others } = readUnsaved();
  if (former === idea) return;
  const ideas = idea ? { ...others, [unsavedKey(key)]: idea } : others;
  userPreference().put("unsavedIdeas", JSON.stringify(ideas));
}

export function clearTempIdea(key: string) {
  setUnsavedIdea(key, "");
  const { [key]: _gone, ...others } = readMirror() ?? {};
  if (readMirror()) storeMirror(others);
}

/** Notes a message whose document has been handled; the workbench then drops it from its list. */
export function setTempIds(id: string) {
  const ids = util.stringToJson(readShared("tempNFids"));
  share("tempNFids", JSON.stringify([...(Array.isArray(ids) ? ids : []), id]));
}
