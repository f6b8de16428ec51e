/*
 * Fetches files from the web into the phone's FileStore and keeps a stored record of each
 * download. `start` writes the record, registers an AbortController under the local path, and
 * reads the response in pieces while telling the listener. The same controller serves `stop` and
 * the silence timer, and its abort reason decides whether the listener hears of a failure. Since a
 * path can be started again or deleted meanwhile, `start` checks at its end that controller and
 * record are still its own.
 */
import type { DownloadTaskRecord } from "#framework/messages";
import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "./disk.ts";
import { FileStore, SD_ROOT } from "./fileStore.ts";
import { isWebAddress, withoutQuery } from "./webAddress.ts";

export const DOWNLOAD_FOLDER = `${SD_ROOT}download/`;
export const USER_FOLDER = `${DOWNLOAD_FOLDER}user/`;

/** A server that sends nothing for so long is given up, in milliseconds. */
const LONGEST_SILENCE = 30_000;
/** Progress is told at most so often, in milliseconds. */
const PROGRESS_PERIOD = 80;

interface Listener {
  onLoading(total: number, received: number): void;
  onSuccess(): void;
  onFailure(code: string, message: string): void;
}

/**
 * Carries the code for the listener: the HTTP status, or "0" where no status explains the failure.
 */
class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

/** The phone's download manager. A file appears at its path only when it is complete. */
export class Downloads {
  readonly records: Area<DownloadTaskRecord>;
  #running = new Map<string, AbortController>();
  #files: FileStore;

  constructor(private readonly phone: Phone) {
    this.records = phone.part(Disk).area("downloads");
    this.#files = phone.part(FileStore);
  }

  find(path: string): DownloadTaskRecord | undefined {
    const record = this.records.get(path);
    // The stored status is never "loading"; that is added to a copy while a transfer runs, so a
    // record left by a closed page reads as stopped.
    return record && this.#running.has(path) ? { ...record, status: "loading" } : record;
  }

  async start(remoteUrl: string, localPath: string, listener: Listener) {
    const name = localPath.slice(localPath.lastIndexOf("/") + 1);
    const sizes = { totalSize: 0, size: 0, progress: 0 };
    const record: DownloadTaskRecord = { localPath, remoteUrl, name, ...sizes, status: "stopped" };
    this.records.set(localPath, record);
    const control = new AbortController();
    this.#running.set(localPath, control);
    try {
      await this.#fetchFile(record, control, listener);
      record.status = "done";
      listener.onSuccess();
    } catch (error) {
      // A wanted stop ends silently. The signal's reason is compared, not the caught error, so it
      // doesn't matter in which form the abort surfaces.
      if (control.signal.reason !== STOPPED) this.#fail(record, error as Error, listener);
    } finally {
      // A newer start for the same path has put its own controller here, which must stay reachable
      // for `stop`.
      if (this.#running.get(localPath) === control) this.#running.delete(localPath);
      // The record was changed in place, so setting it again is what gets the new values stored.
      // One that was deleted or replaced meanwhile isn't brought back.
      if (this.records.get(localPath) === record) this.records.set(localPath, record);
    }
  }

  /** Whoever waits for the file hears no more of it. */
  stop(path: string) {
    this.#running.get(path)?.abort(STOPPED);
  }

  /** Forgets a download and removes its file. */
  delete(path: string): boolean {
    this.stop(path);
    this.#files.remove(path);
    return this.records.delete(path);
  }

  async #fetchFile(record: DownloadTaskRecord, control: AbortController, listener: Listener) {
    if (!isWebAddress(record.remoteUrl)) throw new Refusal("0", "not a web address");
    if (!this.phone.conditions.get("isOnline")) throw new Refusal("0", "no network");
    // Begins before the request, so waiting for the first answer counts as silence too.
    const silence = new Silence(control);
    try {
      const response = await this.phone.fetch(record.remoteUrl, { signal: control.signal });
      if (!response.ok) throw new Refusal(String(response.status), response.statusText);
      record.totalSize = sizeOf(response);
      const content = await readAll(response, (received) => {
        silence.restart();
        record.size = received;
        // Rounded down: 999 of 1000 bytes give 99, not 100. Without a known total it stays 0.
        record.progress = record.totalSize ? Math.floor((received / record.totalSize) * 100) : 0;
        listener.onLoading(record.totalSize, received);
      });
      const type = response.headers.get("Content-Type") ?? "";
      if (!this.#files.write(record.localPath, content, type)) throw new Refusal("0", "not a path of a file");
    } finally {
      silence.end();
    }
  }

  #fail({ remoteUrl }: DownloadTaskRecord, error: Error, listener: Listener) {
    const code = error instanceof Refusal ? error.code : "0";
    this.phone.log.write("warn", "download", `${withoutQuery(remoteUrl)}: ${code} ${error.message}`);
    listener.onFailure(code, error.message);
  }
}

/**
 * One shared object, recognised by identity, so no other error can pass for a wanted stop.
 */
const STOPPED = new Error("stopped");

/** Gives a transfer up when nothing has arrived for too long. */
class Silence {
  #timer = 0;

  constructor(private readonly control: AbortController) {
    this.restart();
  }
  restart() {
    this.end();
    // The reason is a Refusal and not STOPPED, so `start` reports it as a failure.
    const giveUp = () => this.control.abort(new Refusal("0", "the server fell silent"));
    this.#timer = window.setTimeout(giveUp, LONGEST_SILENCE);
  }
  end() {
    window.clearTimeout(this.#timer);
  }
}

/** The length header counts packed bytes when the server packs them, so then it says nothing. */
const sizeOf = ({ headers }: Response) =>
  headers.has("Content-Encoding") ? 0 : Number(headers.get("Content-Length")) || 0;

async function readAll(response: Response, onProgress: (received: number) => void) {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let received = 0;
  let toldAt = 0;
  const reader = response.body?.getReader();
  // Ends when a read brings no value, and at once when the response has no body.
  for (let chunk = await reader?.read(); chunk?.value; chunk = await reader?.read()) {
    parts.push(chunk.value);
    received += chunk.value.length;
    // With chunks at 0, 50 and 90 ms the first and third are told; the second is kept but skipped
    // here.
    if (Date.now() - toldAt < PROGRESS_PERIOD) continue;
    toldAt = Date.now();
    onProgress(received);
  }
  // Tells the final count, which the period may have held back.
  onProgress(received);
  return new Blob(parts);
}
