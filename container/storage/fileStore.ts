import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "./disk.ts";

interface Entry {
  /** Missing for a folder. The browser keeps a blob to itself until it's read, so a start doesn't wait for any. */
  content?: Blob;
  type: string;
  modified: number;
}

export const SD_ROOT = "sd://";

/** The phone's files, by paths such as "sd://com.example.app/affix/a.pdf". Folders come with their files. */
export class FileStore {
  #entries: Area<Entry>;
  #urls = new Map<string, string>();

  constructor(phone: Phone) {
    this.#entries = phone.part(Disk).area("files");
    phone.resources.add((path) => (isFilePath(path) ? this.url(path) : undefined));
  }

  /** Former clients stored bytes, which the browser would read one and all at each start. */
  renewStored() {
    const entries = this.#entries as Area<Entry & { bytes?: Uint8Array<ArrayBuffer> }>;
    for (const [key, { bytes, ...entry }] of entries) {
      if (bytes) entries.set(key, { ...entry, content: new Blob([bytes]) });
    }
  }

  /** What the file holds, to be read with time or handed on. A copy shares it. */
  content(path: string): Blob | undefined {
    return this.#find(path)?.content;
  }
  /** The bytes at once, which the phone stands still for. */
  read(path: string): Uint8Array<ArrayBuffer> | undefined {
    const content = this.content(path);
    return content && readNow(content);
  }
  readText(path: string): string | undefined {
    const bytes = this.read(path);
    return bytes && new TextDecoder().decode(bytes);
  }

  /** Answers whether the path could be written: a folder, or one that leads out of its folder, can't. */
  write(path: string, content: Blob | Uint8Array<ArrayBuffer> | string, type = ""): boolean {
    if (/(^|\/)\.?$/.test(path) || this.isFolder(path)) return false;
    const blob = content instanceof Blob ? content : new Blob([content]);
    return this.#put(path, { content: blob, type, modified: Date.now() });
  }
  makeFolder(path: string): boolean {
    return this.isFolder(path) || this.#put(path, { type: "", modified: Date.now() });
  }

  has(path: string): boolean {
    return this.#find(path) !== undefined || this.isFolder(path);
  }
  isFolder(path: string): boolean {
    const entry = this.#find(path);
    return entry ? entry.content === undefined : this.#below(path).length > 0;
  }
  size(path: string): number {
    return this.content(path)?.size ?? 0;
  }
  /** When the file was last written, in milliseconds since 1970. */
  modified(path: string): number | undefined {
    return this.#find(path)?.modified;
  }
  /** The paths of what lies in a folder, without what lies deeper. */
  list(path: string): string[] {
    const folder = folderKey(path);
    const names = this.#below(path).map((key) => key.slice(folder.length).split("/")[0]);
    return [...new Set(names)].sort().map((name) => folder + name);
  }

  /** Removes a file, or a folder with all that lies in it. */
  remove(path: string): boolean {
    const keys = [toKey(path), ...this.#below(path)].filter((key) => this.#entries.delete(key));
    for (const key of keys) this.#forgetUrl(key);
    return keys.length > 0;
  }
  copy(from: string, to: string): boolean {
    const entry = this.#find(from);
    return entry?.content !== undefined && this.write(to, entry.content, entry.type);
  }

  toFile(path: string): File | undefined {
    const entry = this.#find(path);
    return entry?.content && new File([entry.content], fileNameOf(path), { type: entry.type });
  }

  /**
   * An address for a picture, a sound or a film. Never open one as a page or in a frame: it would run with the
   * rights of the phone itself.
   */
  url(path: string): string {
    const key = toKey(path);
    const file = this.#urls.has(key) ? undefined : this.toFile(path);
    if (file) this.#urls.set(key, URL.createObjectURL(file));
    return this.#urls.get(key) ?? "data:,";
  }

  #find(path: string): Entry | undefined {
    return this.#entries.get(toKey(path));
  }
  #below(path: string): string[] {
    const folder = folderKey(path);
    return [...this.#entries.keys()].filter((key) => key.startsWith(folder));
  }
  #put(path: string, entry: Entry): boolean {
    const key = toKey(path);
    if (!key) return false;
    this.#forgetUrl(key);
    this.#entries.set(key, entry);
    return true;
  }
  #forgetUrl(key: string) {
    const url = this.#urls.get(key);
    if (url) URL.revokeObjectURL(url);
    this.#urls.delete(key);
  }
}

/** A request to the blob's address is the only way to read it in the midst of a call, and it gives text. */
function readNow(content: Blob): Uint8Array<ArrayBuffer> {
  // After a letter no mark at a file's beginning can change how it's read.
  const url = URL.createObjectURL(new Blob(["-", content]));
  const request = new XMLHttpRequest();
  request.open("GET", url, false);
  // Of this encoding's letters the lower half is the byte.
  request.overrideMimeType("text/plain; charset=x-user-defined");
  request.send();
  URL.revokeObjectURL(url);
  const text = request.responseText;
  const bytes = new Uint8Array(content.size);
  for (let index = 0; index < bytes.length; index++) bytes[index] = text.charCodeAt(index + 1);
  return bytes;
}

export const isFilePath = (path: string) => /^(sd:\/\/|\/?data\/data\/)/.test(path);

export const fileNameOf = (path: string) => path.slice(path.lastIndexOf("/") + 1);

/** One spelling for each file: apps join paths with a slash too many. A path that steps back up has none. */
function toKey(path: string): string {
  const parts = String(path)
    .split("/")
    .filter((part) => part && part !== ".");
  if (parts.includes("..")) return "";
  return parts[0] === "sd:" ? SD_ROOT + parts.slice(1).join("/") : parts.join("/");
}

const folderKey = (path: string) => toKey(path).replace(/\/*$/, (end) => (end === "//" ? end : "/"));
