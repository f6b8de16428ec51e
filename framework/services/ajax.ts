import type { Settings } from "../core/component.ts";
import { callback, type Handler } from "../core/events.ts";
import { NativeService } from "../core/nativeService.ts";
import { Init } from "./init.ts";

export interface Field {
  name: string;
  value: unknown;
}

/** A file of an upload: the name of its form part and its path on the phone. */
export interface FormFile {
  name: string;
  value: string;
}

export type OnReply = (reply: string) => unknown;
/** Hears the HTTP status as text, or "0" when no reply came, and the container's words for it. */
export type OnFailure = (code: string, message: string) => unknown;

const NO_REPLY = "0";

/** One HTTP request: made, set up, submitted and answered once. */
export class Ajax extends NativeService {
  static override readonly twin = "NativeAjax";
  // Private fields don't cross the bridge; they are set only after `init`, which doesn't touch them.
  #fields: Record<string, unknown> = {};
  #sentFields: Record<string, unknown> = {};
  #isRepeatable = false;
  #isRepeated = false;

  override init(settings: Settings) {
    super.init({ ...settings, files: [] });
    this.registerHandler("onTimeout", () => this.#answerTimeout());
  }

  add(key: string, value: unknown) {
    this.#fields[key] = value;
  }
  addParam({ name, value }: Field) {
    this.add(name, value);
  }
  addParams(text?: string) {
    for (const param of text ? (JSON.parse(text) as Field[]) : []) this.addParam(param);
  }
  addFile(file: FormFile) {
    this.content.files.push(file);
    this.fireMethod("addFile", file);
  }
  addFiles(list: FormFile[]) {
    this.content.files.push(...list);
    this.fireMethod("addFiles", list);
  }
  addHeader(name: string, value?: unknown) {
    this.fireMethod("addHeader", { name, value });
  }
  setPostData(text: string) {
    this.fireMethod("setPostData", text);
  }
  setPostXml(xml: unknown) {
    this.fireMethod("setPostXml", xml);
  }
  setPostXmlRoot(name: string) {
    this.fireMethod("setPostXmlRoot", name);
  }
  setPostXmlPrefix(prefix: string) {
    this.fireMethod("setPostXmlPrefix", prefix);
  }
  setAction(url: string) {
    this.fireMethod("setAction", url);
  }
  setTimeout(seconds: number) {
    this.fireMethod("setTimeout", seconds);
  }
  setSecured(isSecured: boolean) {
    this.fireMethod("setSecured", isSecured);
  }
  setEnableRedirect(isEnabled: boolean) {
    this.fireMethod("setEnableRedirect", isEnabled);
  }
  getCookies() {
    return this.fireMethod("getCookies");
  }

  /**
   * A request that only reads may be marked with true: after a time-out it's sent once more. The service may have
   * carried out any other although its answer came too late, so that fails with "0".
   */
  setRepeatable(isRepeatable: boolean) {
    this.#isRepeatable = isRepeatable;
  }

  submit(onSuccess?: OnReply, onFailure?: OnFailure) {
    this.#isRepeated = false;
    this.#send();
    this.awaitAnswer({ onSuccess, onFailure });
  }
  onSuccess(handler: OnReply) {
    this.registerHandler("onSuccess", handler);
  }
  onFailure(handler: OnFailure) {
    this.registerHandler("onFailure", handler);
  }

  #send() {
    this.#sentFields = this.#fields;
    this.#fields = {};
    this.fireMethod("submit", this.#sentFields);
  }

  /** After its first time-out a request that only reads goes out once more, through a new channel. */
  #answerTimeout() {
    if (this.#isRepeated || !this.#isRepeatable) return this.#fail();
    this.#isRepeated = true;
    const repeat: Handler = () => {
      this.#fields = this.#sentFields;
      this.#send();
    };
    new Init().createSecurityChannel(repeat, () => this.#fail());
  }

  #fail() {
    callback(`${this.modelId}onFailure`, [NO_REPLY, "timeout"]);
  }
}
