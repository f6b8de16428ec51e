/*
 * Creates, finds and deletes downloads, using one bridge for folder paths and another for the
 * records that the container keeps. A task carries its settings in `content` and hands them over
 * when it starts; its status and sizes are then read from the container's record. The local path
 * links the two, so the manager turns relative names into full paths before it creates, looks up
 * or deletes anything.
 */
import { perPage } from "../core/context.ts";
import type { AddEvent, Handler } from "../core/events.ts";
import { jsonToString, stringToJson } from "../core/json.ts";
import { NativeService } from "../core/nativeService.ts";
import { BridgeUtil } from "../core/results.ts";
import type { DownloadTaskRecord } from "../messages.ts";

const askPaths = (method: string, record?: object): string =>
  BridgeUtil.invokeBridgeResultMethod("globalDataBridge", method, record);

export const getDownLoadDir = () => askPaths("getDownLoadDir");
/** Where a user's download with a relative path goes. */
export const getUserDownFilePath = (path: string) => askPaths("getUserDownFilePath", { path });
/** The path of a file that came with the app. */
export const getResourcePathFormRes = (url: string) => askPaths("getResourcePathFormRes", { path: url });

/** The bridge is spelt so. */
const ask = (method: string, record?: object) =>
  BridgeUtil.invokeBridgeResultMethod("donwFileBridge", method, record);
/**
 * A null reply is passed on unparsed, so callers can tell it from an empty list.
 */
const readRecords = (method: string): DownloadTaskRecord[] | null => {
  const data = ask(method);
  return data === null ? null : stringToJson(data);
};
/**
 * The reply is a list of which the first entry counts; an empty list gives undefined.
 */
const findRecord = (path?: string): DownloadTaskRecord | undefined =>
  stringToJson(ask("getTask", { path }))?.[0];

/**
 * "docs/a.pdf" gives "a.pdf". Without a "/" `lastIndexOf` gives -1, so the slice starts at 0 and
 * keeps the whole name.
 */
const fileNameOf = (path: string) => path.slice(path.lastIndexOf("/") + 1);

interface DownloadEvents {
  loading(total: number, received: number): unknown;
  onSuccess(): unknown;
  onFailure(code: string, message: string): unknown;
}

/** The download of one address into one file of the phone. */
export class DownLoadTask extends NativeService {
  static override readonly twin = "DownLoadTask";
  declare addEvent: AddEvent<DownloadEvents>;

  start() {
    // The settings have to go first, because `start` itself carries neither address nor path.
    this.fireMethod("setPro", jsonToString(this.content));
    this.fireMethod("start");
  }
  stop() {
    this.fireMethod("stop", this.getLocalPath());
  }
  reStart() {
    // Here the address goes under `url`, not under `remoteUrl` as in `content`.
    const record = { url: this.getRemoteUrl(), localPath: this.getLocalPath() };
    this.fireMethod("reStart", jsonToString(record));
  }
  /** "loading" hears the size, 0 while it isn't known, and what has arrived of it. */
  protected override listen(name: string, handler?: Handler) {
    super.listen(name === "loading" ? "onLoading" : name, handler);
  }

  getRemoteUrl(): string {
    return this.content.remoteUrl;
  }
  getLocalPath(): string {
    return this.content.localPath;
  }
  getFileName() {
    return fileNameOf(this.getLocalPath());
  }
  getStatus() {
    // Asks the container, not `content.status`, which is only a copy from when the task was found.
    // Once the record is gone this gives null, and the sizes and progress give 0.
    return this.#readRecord()?.status ?? null;
  }
  getProgress() {
    return this.#readRecord()?.progress ?? 0;
  }
  getSize() {
    return this.#readRecord()?.size ?? 0;
  }
  getTotalSize() {
    return this.#readRecord()?.totalSize ?? 0;
  }
  #readRecord() {
    return findRecord(this.getLocalPath());
  }
}

/** System tasks that were found again, by their path. */
const downfiles = perPage(() => new Map<string, DownLoadTask>());

/**
 * The name is appended without a separator, so the folder's path has to bring its closing "/".
 */
const toSystemPath = (name: string) => (DownLoadManager.isAbsolute(name) ? name : getDownLoadDir() + name);
const toUserPath = (path: string) => (DownLoadManager.isAbsolute(path) ? path : getUserDownFilePath(path));

function createTask(content: Partial<DownloadTaskRecord>) {
  const task = new DownLoadTask();
  // Only fills the object; the container hears of the task when `start` is called.
  Object.assign(task.content, content);
  return task;
}

/** The container's task for a path, which may be older than the page. */
function findTask(path: string): DownLoadTask | null {
  const record = findRecord(path);
  if (!record) return null;
  // A task that was kept for this path is used again and brought up to date below, so page code
  // goes on with the same object.
  const task = downfiles().get(record.localPath) ?? new DownLoadTask();
  const { localPath, remoteUrl, name, totalSize, size, progress, status } = record;
  Object.assign(task.content, { localPath, remoteUrl, name, totalSize, size, progress, status });
  return task;
}

/** Makes downloads, and finds and deletes those that the phone knows. */
export const DownLoadManager = {
  isAbsolute: (path: string) =>
    path.includes("data/data") || path.includes(getDownLoadDir()) || path.includes("sd://"),

  getSystemTaskList: () => readRecords("getSystemTaskList"),
  getAllTaskList: () => readRecords("getAllTaskList"),
  getUserTaskList: () => readRecords("getUserTaskList"),

  getSystemTask(fileName: string): DownLoadTask | null {
    const task = findTask(toSystemPath(fileName));
    // Kept under the record's path, the key that `findTask` looks up; a second call therefore
    // gives the same object. `getUserTask` keeps nothing.
    if (task) downfiles().set(task.getLocalPath(), task);
    return task;
  },
  getUserTask: (localPath: string) => findTask(toUserPath(localPath)),

  createSystemTask: (remoteUrl: string, filename: string) =>
    createTask({ remoteUrl, localPath: toSystemPath(filename), name: filename }),
  createUserTask(remoteUrl: string, path: string) {
    const localPath = toUserPath(path);
    // The name is cut from the full path, while `createSystemTask` takes the given filename whole.
    return createTask({ remoteUrl, localPath, name: fileNameOf(localPath) });
  },

  // True only for the reply "true"; deleting the same path a second time gives false.
  deleteUserTask: (localPath: string) => ask("deleteDownFile", { path: toUserPath(localPath) }) === "true",
  deleteSystemTask: (filename: string) => ask("deleteDownFile", { path: toSystemPath(filename) }) === "true",
};
