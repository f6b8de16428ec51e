import type { DownloadTaskRecord } from "#framework/messages";
import { NativeObject, succeeded } from "../bridge/native.ts";
import { prepareFor } from "../device/documents/preparation.ts";
import { Pictures } from "../device/pictures.ts";
import { DOWNLOAD_FOLDER, Downloads, USER_FOLDER } from "../storage/downloads.ts";

/** A page's hand on one download, which goes on when the page is gone. */
export class DownLoadTask extends NativeObject {
  #record?: Pick<DownloadTaskRecord, "remoteUrl" | "localPath">;

  setPro(json: string) {
    this.#record = JSON.parse(json);
  }
  start() {
    const { remoteUrl, localPath } = this.#record!;
    prepareFor(String(localPath));
    void this.phone.part(Downloads).start(remoteUrl, String(localPath), {
      onLoading: (total, received) => this.fire("onLoading", total, received),
      onSuccess: async () => {
        // Page code may compress a picture as soon as it hears of it.
        await this.phone.part(Pictures).prepare(String(localPath));
        this.fire("onSuccess");
      },
      onFailure: (code, message) => this.fire("onFailure", code, message),
    });
  }
  stop(path: string) {
    this.phone.part(Downloads).stop(path);
  }
  reStart(json: string) {
    const { url, localPath } = JSON.parse(json);
    this.stop(localPath);
    this.#record = { remoteUrl: url, localPath };
    this.start();
  }
  /** Events are sent whether somebody listens or not. */
  addEvent() {}
}

/** What the phone knows of all downloads. Pages spell the name so. */
export class donwFileBridge extends NativeObject {
  getTask({ path }: { path: string }) {
    const record = this.phone.part(Downloads).find(path);
    return succeeded(JSON.stringify(record ? [record] : []));
  }
  getAllTaskList() {
    return this.#list(() => true);
  }
  getSystemTaskList() {
    return this.#list(isSystemPath);
  }
  getUserTaskList() {
    return this.#list((path) => !isSystemPath(path));
  }
  deleteDownFile({ path }: { path: string }) {
    return succeeded(String(this.phone.part(Downloads).delete(path)));
  }

  #list(isWanted: (path: string) => boolean) {
    const downloads = this.phone.part(Downloads);
    const paths = [...downloads.records.keys()].filter(isWanted);
    return succeeded(JSON.stringify(paths.map((path) => downloads.find(path))));
  }
}

const isSystemPath = (path: string) => path.startsWith(DOWNLOAD_FOLDER) && !path.startsWith(USER_FOLDER);

/** Where files lie. */
export class globalDataBridge extends NativeObject {
  /** Ends with "/", since pages append a name to it. */
  getDownLoadDir() {
    return succeeded(DOWNLOAD_FOLDER);
  }
  getUserDownFilePath({ path }: { path: string }) {
    return succeeded(USER_FOLDER + path);
  }
  getResourcePathFormRes({ path }: { path: string }) {
    return succeeded(this.phone.resources.url(this.page.appId, path));
  }
}
