import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "./disk.ts";

interface Entry {
  /** Missing for a folder. */
  bytes?: Uint8Array<ArrayBuffer>;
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

  read(path: string): Uint8Array<ArrayBuffer> | undefined {
    return this.#find(path)?.bytes;
  }
  readText(path: string): string | undefined {
    const bytes = this.read(path);
    return bytes && new TextDecoder().decode(bytes);
  }

  /** Answers whether the path could be written: a folder, or one that leads out of its folder, can't. */
  write(path: string, content: Uint8Array<ArrayBuffer> | string, type = ""): boolean {
    if (/(^|\/)\.?$/.test(path) || this.isFolder(path)) return false;
    const bytes = typeof content === "string" ? new TextEncoder().encode(content) : content;
    return this.#put(path, { bytes, type, modified: Date.now() });
  }
  makeFolder(path: string): boolean {
    return this.isFolder(path) || this.#put(path, { type: "", modified: Date.now() });
  }

  has(path: string): boolean {
    return this.#find(path) !== undefined || this.isFolder(path);
  }
  isFolder(path: string): boolean {
    const entry = this.#find(path);
    return entry ? entry.bytes === undefined : this.#below(path).length > 0;
  }
  size(path: string): number {
    return this.read(path)?.length ?? 0;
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
    return entry?.bytes !== undefined && this.write(to, entry.bytes, entry.type);
  }

  toFile(path: string): File | undefined {
    const entry = this.#find(path);
    return entry?.bytes && new File([entry.bytes], fileNameOf(path), { type: entry.type });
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
