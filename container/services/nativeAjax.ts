import { NativeObject } from "../bridge/native.ts";
import { RequestLanes } from "../phone/requestLanes.ts";
import { FileStore } from "../storage/fileStore.ts";
import { isWebAddress, withoutQuery } from "../storage/webAddress.ts";

interface FormFile {
  name: string;
  value: string;
}

const DEFAULT_TIMEOUT = 30;
/** The code of a request that got no reply. */
const NO_REPLY = "0";

/** The HTTP client. Its answers go out as events; a request that takes too long is aborted first. */
export class NativeAjax extends NativeObject {
  #url = "";
  #headers: [string, string][] = [];
  #files: FormFile[] = [];
  #body?: string;
  #timeout = DEFAULT_TIMEOUT;
  #redirect: RequestRedirect = "follow";

  setAction(url: string) {
    this.#url = String(url ?? "");
  }
  addHeader({ name, value }: { name: string; value?: unknown }) {
    this.#headers.push([name, String(value ?? "")]);
  }
  addFile(file: FormFile) {
    this.#files.push(file);
  }
  addFiles(files: FormFile[]) {
    this.#files.push(...files);
  }
  setPostData(text: unknown) {
    this.#body = String(text ?? "");
  }
  setPostXml(xml: unknown) {
    this.setPostData(xml);
  }
  /** The root and the prefix are for XML bodies that the client builds from fields, which nothing here does. */
  setPostXmlRoot() {}
  setPostXmlPrefix() {}
  setTimeout(seconds: unknown) {
    this.#timeout = Number(seconds) || DEFAULT_TIMEOUT;
  }
  /** The address says by itself whether the connection is secured. */
  setSecured() {}
  setEnableRedirect(isEnabled: boolean) {
    this.#redirect = isEnabled ? "follow" : "manual";
  }
  /** The browser keeps cookies to itself. */
  getCookies() {
    return "";
  }

  submit(fields: Record<string, unknown> = {}) {
    // An empty setting would make an address of our own server, which would get the sign-in data.
    if (!isWebAddress(this.#url)) return this.#fail(NO_REPLY, "not a web address");
    if (!this.phone.conditions.get("isOnline")) return this.#fail(NO_REPLY, "no network");
    void this.#exchange(fields);
  }

  async #exchange(fields: Record<string, unknown>) {
    const timeout = AbortSignal.timeout(this.#timeout * 1000);
    try {
      const request = { ...this.#makeRequest(fields), signal: timeout };
      const send = async () => {
        const response = await this.phone.fetch(this.#url, request);
        return { response, text: await response.text() };
      };
      const { response, text } = await this.phone.part(RequestLanes).send(send, timeout);
      if (response.ok) this.fire("onSuccess", text);
      else this.#fail(String(response.status), response.statusText);
    } catch (error) {
      if (timeout.aborted) this.fire("onTimeout");
      else this.#fail(NO_REPLY, (error as Error).message);
    }
  }

  /** What the request carries makes it a POST; one that carries nothing is a GET. */
  #makeRequest(fields: Record<string, unknown>): RequestInit {
    const entries = Object.entries(fields)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([name, value]) => [name, String(value)]);
    const headers = new Headers();
    for (const [name, value] of this.#headers) headers.append(name, value);
    const body = this.#makeBody(entries);
    return { method: body === undefined ? "GET" : "POST", headers, body, redirect: this.#redirect };
  }

  #makeBody(entries: string[][]): BodyInit | undefined {
    if (this.#files.length > 0) return this.#makeForm(entries);
    // As bytes, or the browser would add a content type that the caller didn't give.
    if (this.#body !== undefined) return new TextEncoder().encode(this.#body);
    return entries.length > 0 ? new URLSearchParams(entries) : undefined;
  }

  #makeForm(entries: string[][]) {
    const form = new FormData();
    for (const [name, value] of entries) form.append(name, value);
    for (const { name, value: path } of this.#files) {
      const file = this.phone.part(FileStore).toFile(path);
      if (!file) throw new Error(`no file ${path}`);
      form.append(name, file);
    }
    return form;
  }

  #fail(code: string, message: string) {
    this.phone.log.write("warn", "request", `${withoutQuery(this.#url)}: ${code} ${message}`);
    this.fire("onFailure", code, message);
  }
}
