import fontStyles from "@fontsource/noto-sans-sc/400.css?url";
import type { OpenPage } from "../pages/openPage.ts";
import { withoutQuery } from "../storage/webAddress.ts";
import { hasChineseFont } from "../style/font.ts";
import frameCode from "./frame.web.ts?bundled";
import { inScript, isLocal, LocalPages } from "./localPages.ts";
import { scriptKey } from "./scriptKey.ts";

/** What a view can be told to show, by the app or by a link that has led away from what the app has chosen. */
export type WebTarget = { address: string; form?: string; isLedTo?: boolean } | { html: string };

/** What its frame then loads: a text that the container has prepared, or an address of another site. */
export type WebDocument = { text: string } | { url: string };

/** A server that doesn't answer is given up after so many milliseconds. */
const LONGEST_WAIT = 30_000;

/** Finds what a target shows; an error means that it can't be loaded. */
export async function findDocument(page: OpenPage, target: WebTarget, isZoomable: boolean) {
  if ("html" in target) return { text: prepare(target.html, { isZoomable, isForeign: true }) };
  const { address } = target;
  if (isLocal(address)) {
    const html = await page.phone.part(LocalPages).read(page.appId, address);
    if (html === undefined) throw new Error(`${page.appId} has no page ${address}`);
    return { text: prepare(html, { isZoomable, base: page.phone.resources.url(page.appId, "/") }) };
  }
  const url = new URL(address, location.href);
  if (!/^https?:$/.test(url.protocol)) throw new Error(`a web view can't show ${url.protocol}`);
  if (!page.phone.conditions.get("isOnline")) throw new Error("no network");
  if (url.origin === location.origin) return fetchDocument(page, url.href, target.form, isZoomable);
  // The answer of another site can't be read, but it tells that there is one.
  const signal = AbortSignal.timeout(LONGEST_WAIT);
  await page.phone.fetch(url.href, { method: "HEAD", mode: "no-cors", signal });
  return { url: url.href };
}

/** Pages of the phone's own address are the stand-in services'; they get the way to their host, too. */
async function fetchDocument(page: OpenPage, url: string, form: string | undefined, isZoomable: boolean) {
  const headers = { "content-type": "application/x-www-form-urlencoded" };
  const signal = AbortSignal.timeout(LONGEST_WAIT);
  const request = form === undefined ? { signal } : { method: "POST", headers, body: form, signal };
  const reply = await page.phone.fetch(url, request);
  if (!reply.ok) throw new Error(`${withoutQuery(url)} answers ${reply.status}`);
  if (reply.url && new URL(reply.url).origin !== location.origin) return { url: reply.url };
  if (!reply.headers.get("content-type")?.includes("html"))
    return { url: URL.createObjectURL(await reply.blob()) };
  // A page may be told something behind the "#", which its server doesn't see.
  const base = (reply.url || url).split("#")[0] + new URL(url).hash;
  return { text: prepare(await reply.text(), { isZoomable, base }) };
}

const fontLink = `<link rel="stylesheet" href="${new URL(fontStyles, location.href)}">`;
const ownStyle =
  '<style>:where(:root){font-family:"Noto Sans SC",sans-serif}@media(pointer:fine){*{scrollbar-width:none}}</style>';

/**
 * A text could lead to another site by itself, with `<meta http-equiv="refresh">`. With a soft hyphen in it that's no
 * attribute any more, and where somebody writes about it nothing can be seen of the hyphen.
 */
const stayPut = (html: string) => html.replace(/(http-)(equiv)/gi, "$1\u00AD$2");

interface Preparation {
  isZoomable: boolean;
  /** HTML text that a service sent: none of its own scripts may run. */
  isForeign?: boolean;
  base?: string;
}

/** Puts the frame's own code before everything else, but after the line that tells the browser how to lay out. */
function prepare(html: string, { isZoomable, isForeign, base }: Preparation) {
  const policy = `script-src 'nonce-${scriptKey}'; object-src 'none'; frame-src 'none'; form-action 'none'`;
  let head = isForeign ? `<meta http-equiv="Content-Security-Policy" content="${policy}">` : "";
  if (base) head += `<base href="${new URL(base, location.href).href.replace(/"/g, "%22")}">`;
  if (isZoomable)
    head += `<script nonce="${scriptKey}">document.documentElement.dataset.zoomable=""</script>`;
  head += `${hasChineseFont() ? "" : fontLink}${ownStyle}<script nonce="${scriptKey}">${inScript(frameCode)}</script>`;
  // The phone's own policy holds in its frames, too: only marked scripts run.
  const body = isForeign ? stayPut(html) : html.replace(/<script\b/gi, `<script nonce=${scriptKey}`);
  const doctype = /^\s*<!doctype[^>]*>/i.exec(html)?.[0] ?? (isForeign ? "<!doctype html>" : "");
  return doctype + head + body.replace(/^\s*<!doctype[^>]*>/i, "");
}
