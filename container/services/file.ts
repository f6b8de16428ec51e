/*
 * What pages can do with the phone's files. Both classes are thin: they pass paths to the one
 * FileStore of the phone, so a file written through one is seen by the other, and they turn its
 * answers into succeeded or failed replies. The calls answer at once, without a promise, which is
 * why prepare has to finish before pages use them.
 */
import { failed, NativeObject, succeeded } from "../bridge/native.ts";
import { saveOutside } from "../device/handOver.ts";
import type { Phone } from "../phone/phone.ts";
import { Disk } from "../storage/disk.ts";
import { FileStore, fileNameOf, SD_ROOT } from "../storage/fileStore.ts";

/**
 * The disk is opened first, so that renewStored finds it ready; if opening fails, the renewal
 * isn't tried.
 */
export async function prepare(phone: Phone) {
  await phone.part(Disk).open();
  phone.part(FileStore).renewStored();
}

interface Named {
  filename: string;
}

/**
 * The store says just whether a change worked, so the page gets the same message for every cause.
 */
const judge = (isDone: boolean) => (isDone ? succeeded() : failed("not possible"));

/** What pages ask of a path. */
export class File extends NativeObject {
  get #files() {
    return this.phone.part(FileStore);
  }

  /**
   * The answer is the text "true" or "false", and a missing file is still a successful call.
   */
  exists({ filename }: Named) {
    return succeeded(String(this.#files.has(filename)));
  }
  isFolder({ filename }: Named) {
    return succeeded(String(this.#files.isFolder(filename)));
  }
  length({ filename }: Named) {
    return succeeded(this.#files.size(filename));
  }
  getFileName({ filename }: Named) {
    // Slashes at the end are cut first, so that a folder written as "photos/" yields the same name
    // as "photos".
    return succeeded(fileNameOf(filename.replace(/\/+$/, "")));
  }
  getModifiedDate({ filename }: Named) {
    return succeeded(this.#files.modified(filename));
  }
  /**
   * Something that isn't a folder is a failure, which keeps it apart from a folder with nothing in
   * it.
   */
  list({ filename }: Named) {
    return this.#files.isFolder(filename) ? succeeded(this.#files.list(filename)) : failed("not a folder");
  }
  listFiles(named: Named) {
    return this.list(named);
  }
  getSDRoot() {
    return succeeded(SD_ROOT);
  }
  mkdir({ filename }: Named) {
    return judge(this.#files.makeFolder(filename));
  }
  mkdirs(named: Named) {
    return this.mkdir(named);
  }
  /** A path that ends with "/" names a folder here, too. */
  createFile({ filename }: Named) {
    return filename.endsWith("/") ? this.mkdir({ filename }) : judge(this.#files.write(filename, ""));
  }
  deleteFile({ filename }: Named) {
    return judge(this.#files.remove(filename));
  }
}

interface Copy {
  srcFile: string;
  destFile: string;
}

/** Text files, and copying and deleting of any. */
export class orvFileBridge extends NativeObject {
  get #files() {
    return this.phone.part(FileStore);
  }

  deleteFile({ filePath }: { filePath: string }) {
    return judge(this.#files.remove(filePath));
  }
  copyFile({ srcFile, destFile }: Copy) {
    return judge(this.#files.copy(srcFile, destFile));
  }
  readFile({ filePath }: { filePath: string }) {
    const text = this.#files.readText(filePath);
    // Compared with undefined because an empty file has the text "", which is falsy but a proper
    // result.
    return text === undefined ? failed("no such file") : succeeded(text);
  }
  writeFile({ filePath, content }: { filePath: string; content?: string }) {
    return judge(this.#files.write(filePath, content ?? ""));
  }

  /** An app's own files come over the network here, which no call waits for. */
  copyFileFromAssets() {
    return failed("files of the app can't be copied");
  }
  /** The browser hands the file to the program of its choice. */
  openFile({ filePath }: { filePath: string }) {
    // Without content there is nothing to hand over, and the call ends silently.
    if (this.#files.content(filePath)) saveOutside(this.#files.url(filePath), fileNameOf(filePath));
  }
}
