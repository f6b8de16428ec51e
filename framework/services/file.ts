import { OrvObject, type Settings } from "../core/component.ts";
import { BridgeUtil } from "../core/results.ts";
import { hasStoragePermission, requestStoragePermission } from "./deviceState.ts";

const CLASS = "com.talvexon.orv.client.core.nativeAbility.File";

/** Without the permission the user is asked for it, and the call answers its fallback; the next one succeeds. */
function withPermission<Answer>(ask: () => Answer, fallback: Answer): Answer {
  if (hasStoragePermission()) return ask();
  requestStoragePermission(() => {});
  return fallback;
}

/** A path of the phone's file system and what lies there. A path that ends with "/" names a folder. */
export class File extends OrvObject {
  declare filename?: string;
  declare content: { constructionInfo: { type: string; model: string } };

  constructor(path?: string) {
    super(path ? { filename: path } : {});
  }

  override init(_settings: Settings) {
    this.content = { constructionInfo: { type: "notui", model: CLASS } };
  }

  static getSDRoot(): string {
    return withPermission(() => BridgeUtil.invokeStaticResultMethod(CLASS, "getSDRoot", {}), "");
  }

  exists(): boolean {
    return withPermission(() => this.#ask("exists") === "true", false);
  }
  isFolder(): boolean {
    return withPermission(() => this.#ask("isFolder") === "true", false);
  }
  /** The size in bytes; 0 for a folder. */
  length(): number {
    const measure = () => (this.isFolder() || !this.exists() ? 0 : Number.parseInt(this.#ask("length"), 10));
    return withPermission(measure, 0);
  }
  getFileName(): string {
    return withPermission(() => this.#ask("getFileName"), "");
  }
  getModifiedDate(): any {
    return withPermission(() => this.#ask("getModifiedDate"), null);
  }
  list(): File[] | null {
    return this.#list("list");
  }
  listFiles(): File[] | null {
    return this.#list("listFiles");
  }

  mkdir(): boolean {
    return this.#make("mkdir");
  }
  /** Makes the folders above it, too. */
  mkdirs(): boolean {
    return this.#make("mkdirs", `${this.filename}/`);
  }
  createFile(): boolean {
    return this.#make("createFile");
  }
  deleteFile(): boolean {
    return this.exists() && this.#isDone("deleteFile");
  }

  getFilePath() {
    return this.filename;
  }
  /** The folder above, with its closing "/". */
  getParent(): File | null {
    if (!this.filename) return null;
    const path = this.filename.replace(/\/$/, "");
    return new File(path.slice(0, path.lastIndexOf("/") + 1));
  }

  #ask(method: string): any {
    return BridgeUtil.invokeStaticResultMethod(CLASS, method, { filename: this.filename });
  }
  #isDone(method: string, filename = this.filename) {
    return BridgeUtil.invokeStaticBooleanMethod(CLASS, method, { filename });
  }
  #make(method: string, filename?: string) {
    return withPermission(() => !this.exists() && this.#isDone(method, filename), false);
  }
  #list(method: string) {
    return withPermission(
      () => (this.#ask(method) as string[] | null)?.map((path) => new File(path)) ?? null,
      null,
    );
  }
}

const BRIDGE = "orvFileBridge";
const isDone = (method: string, record: object) =>
  BridgeUtil.invokeBridgeBooleanMethod(BRIDGE, method, record);

/** Text files, and copying and deleting of any. */
export const FileUtil = {
  /** Opens the file with the phone's own viewer. */
  openFile: (filePath: string) => void BridgeUtil.invokeBridgeMethod(BRIDGE, "openFile", { filePath }),
  deleteFile: (filePath: string) => isDone("deleteFile", { filePath }),
  readFile: (filePath: string): string | null =>
    BridgeUtil.invokeBridgeResultMethod(BRIDGE, "readFile", { filePath }),
  writeFile: (filePath: string, content: string, mode?: unknown) =>
    isDone("writeFile", { filePath, content, mode }),
  copyFile: (srcFile: string, destFile: string) => isDone("copyFile", { srcFile, destFile }),
  copyFileFromAssets: (srcFile: string, destFile: string) =>
    isDone("copyFileFromAssets", { srcFile, destFile }),
};
