import type { GoToRequest } from "#framework/messages";
import { Channel } from "../web/channel.ts";
import type { FrameMessage } from "../web/frame.web.ts";
import { readCall, type WebCall } from "../web/webCall.ts";
import { findDocument, type WebDocument, type WebTarget } from "../web/webDocument.ts";
import { isTrue } from "./layout.ts";
import { View } from "./nativeView.ts";

const OPEN_PAGE = "$M.page.goTo";

/** Who speaks from a frame. */
interface Speaker {
  /** It isn't prepared by the container, and follows its links itself. */
  isOtherSite: boolean;
  /** The app has chosen its site; a text that a service sent, or a page to which a link has led, has no say. */
  mayCall: boolean;
}

/**
 * A web page in a frame of its own, which reaches neither the phone nor its storage. It can call names that
 * its host page has registered and ask to open a page; nothing that it says is run as code.
 */
export class NativeWebView extends View {
  /** What was shown, for going back and forward. */
  #targets: WebTarget[] = [];
  #index = -1;
  #frame?: HTMLIFrameElement;
  #channel?: Channel;
  /** Counts the loads, so that a late document doesn't replace a newer one. */
  #turn = 0;
  #loads = 0;
  /** Whether the app has chosen the site of the page that is shown. */
  #mayCall = false;
  /** Calls for a page that is still loading or can't be seen: hidden, it would measure nothing. */
  #waiting: WebCall[] = [];
  #whenNear: Promise<void> = Promise.resolve();
  #watcher = new ResizeObserver(() => this.#sendWaiting());
  /** Stands in for the page until it is there, or when it can't be had. */
  #notice = document.createElement("div");

  override look() {
    return { classes: "web-view" };
  }

  override fill() {
    this.#watcher.observe(this.element);
    this.#whenNear = whenNear(this.element);
    const { url, loadData } = this.content;
    if (loadData) this.setLoadData(loadData);
    else if (url) this.setUrl(url);
  }

  setUrl(address: string) {
    this.#go({ address });
  }
  setLoadData(html: string) {
    this.#go({ html });
  }
  refresh() {
    if (this.#index >= 0) this.#load();
  }
  stop() {
    this.#turn++;
    this.#notice.remove();
    if (this.#loads === 0) this.#clear();
  }
  /** Where another site's own links have led can't be told: back from there is the page it began with. */
  goBack() {
    if (this.#loads > 1) return this.#load();
    if (this.#index > 0) this.#step(-1);
  }
  goForward() {
    if (this.#index < this.#targets.length - 1) this.#step(1);
  }
  canGoBack() {
    return this.#loads > 1 || this.#index > 0;
  }
  setDebuggingEnabled() {}
  setAllowUniversalAccess() {}

  /** Calls a function of the page, written as code: name('text'). */
  execute(text: string) {
    const call = readCall(text);
    if (!call) return this.#refuse(text);
    this.#waiting.push(call);
    this.#sendWaiting();
  }

  /**
   * For a page of this site that the app has chosen; while another page is loading nobody hears it. A page may have
   * asked before it has loaded to its end: then the call waits for that.
   */
  executeAt({ site, code }: { site: string; code: string }) {
    const isThere = this.#mayCall && isSameSite(site, this.#targets[this.#index]);
    if (isThere) this.execute(code);
    else this.#refuse(code);
  }

  #go(target: WebTarget) {
    this.#targets = [...this.#targets.slice(0, this.#index + 1), target];
    this.#step(1);
  }
  #step(by: number) {
    this.#index += by;
    this.#load();
  }

  async #load() {
    const turn = ++this.#turn;
    this.#mayCall = false;
    this.#waiting = [];
    const target = this.#targets[this.#index];
    // A page that has no address to show empties its view so.
    if ("address" in target && !target.address) return this.#clear();
    this.#showWait();
    await this.#whenNear;
    if (turn !== this.#turn) return;
    try {
      const found = await findDocument(this.page, target, isTrue(this.content.enableScale));
      if (turn === this.#turn) this.#show(found, target);
    } catch (error) {
      if (turn !== this.#turn) return;
      this.phone.log.write("warn", "web view", String(error));
      this.#showFailure();
      this.fire("onFailured");
    }
  }

  #showWait() {
    this.#notice.className = "web-notice spinner";
    this.#notice.setAttribute("role", "progressbar");
    this.#notice.replaceChildren();
    this.element.append(this.#notice);
  }
  #showFailure() {
    this.#clear();
    const retry = document.createElement("button");
    retry.textContent = "网页加载失败，点击重试";
    retry.onclick = () => this.refresh();
    this.#notice.className = "web-notice";
    this.#notice.removeAttribute("role");
    this.#notice.replaceChildren(retry);
    this.element.append(this.#notice);
  }

  #show(found: WebDocument, target: WebTarget) {
    this.#clear();
    const frame = document.createElement("iframe");
    frame.title = String(this.content.description ?? "网页");
    if ("text" in found) {
      frame.setAttribute("sandbox", "html" in target ? "allow-scripts" : "allow-scripts allow-forms");
      frame.srcdoc = found.text;
    } else {
      // Another site keeps its own address, and so its storage. A file shows without any rights.
      const isSite = !found.url.startsWith("blob:");
      frame.setAttribute("sandbox", isSite ? "allow-scripts allow-forms allow-same-origin allow-popups" : "");
      frame.src = found.url;
    }
    frame.onload = () => {
      // What follows before somebody has touched the page is a redirection; back from there would lead to it again.
      if (this.#loads === 0 || document.activeElement === frame) this.#loads++;
      this.#notice.remove();
      this.fire("onFinished");
      this.#sendWaiting();
    };
    this.#frame = frame;
    const isOtherSite = "url" in found;
    const speaker = { isOtherSite, mayCall: isChosen(target, found) };
    this.#mayCall = speaker.mayCall;
    // A film's player may fill the screen.
    frame.allowFullscreen = speaker.mayCall;
    const address = isOtherSite ? new URL(found.url).origin : "*";
    this.#channel = new Channel(frame, address, (message) => this.#hear(message, speaker));
    this.element.append(frame, this.#notice);
  }

  #clear() {
    this.#loads = 0;
    this.#channel?.close();
    this.#frame?.remove();
    this.#notice.remove();
  }

  #sendWaiting() {
    if (this.#loads === 0 || !this.element.offsetWidth || !this.element.offsetHeight) return;
    for (const call of this.#waiting.splice(0)) this.#channel!.call(call);
  }

  /**
   * Links are followed only for pages that the container has prepared; forms are posted and pages opened only for the
   * site that the app has chosen. Another site is heard only while it can be seen.
   */
  #hear(message: FrameMessage, { isOtherSite, mayCall }: Speaker) {
    const isOnTop = this.phone.stack.top === this.page;
    if ("open" in message) {
      const { open: address, form } = message;
      const isRefused = isOtherSite || !isOnTop || (form !== undefined && !mayCall);
      if (isRefused || !/^https?:/.test(address)) return this.#refuse(address);
      const isLedTo = !mayCall || !isSameSite(address, this.#targets[this.#index]);
      return this.#go({ address, form, isLedTo });
    }
    const isHeard = mayCall && (!isOtherSite || isOnTop);
    const call = isHeard ? readCall(String(message.execute)) : undefined;
    const mayOpenPages = isOnTop && String(this.content.canOpenPages) !== "false";
    if (!call || (call.name === OPEN_PAGE && !mayOpenPages)) this.#refuse(message.execute);
    else if (call.name === OPEN_PAGE) this.#openPage(call);
    else this.fire(`call ${call.name}`, ...call.values);
  }

  #openPage({ values: [url, params] }: WebCall) {
    if (typeof url !== "string" || typeof params !== "object" || !params) return this.#refuse(OPEN_PAGE);
    const request: GoToRequest = { url, params, isInTab: false, isDestroySelf: false, paramIsObject: true };
    this.phone.stack.goTo(this.page, request);
  }

  /** Only what was called: its values, or the query of an address, may hold a token. */
  #refuse(text: string) {
    const [called] = String(text).split(/[(?#]/);
    this.phone.log.write("warn", "web view", `no call: ${called.slice(0, 80)}`);
  }

  override destroy() {
    this.#turn++;
    this.#watcher.disconnect();
    this.#clear();
    super.destroy();
  }
}

const isSameSite = (address: string, target: WebTarget) =>
  "address" in target && siteOf(address) === siteOf(target.address);
const siteOf = (address: string) => new URL(address, location.href).origin;

/** Whether a target's site is the app's own choice, and no link or redirection has led elsewhere. */
const isChosen = (target: WebTarget, found: WebDocument) =>
  "address" in target && !target.isLedTo && (!("url" in found) || isSameSite(found.url, target));

/** A page may wait for a view that it shows only then, so a hidden one merely lets the others load first. */
const HIDDEN_WAIT = 300;

/** Resolves when a view is on the screen or nearly there: a column of charts would load all of them at once. */
function whenNear(element: HTMLElement) {
  return new Promise<void>((resolve) => {
    const watcher = new IntersectionObserver(
      ([{ isIntersecting, boundingClientRect }]) => {
        const isHidden = boundingClientRect.height === 0;
        if (isHidden) window.setTimeout(resolve, HIDDEN_WAIT);
        if (!isHidden && !isIntersecting) return;
        watcher.disconnect();
        if (!isHidden) resolve();
      },
      { scrollMargin: "200px" } as IntersectionObserverInit,
    );
    watcher.observe(element);
  });
}
