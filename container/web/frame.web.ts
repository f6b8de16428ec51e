import { viewDocument } from "./documentView.web.ts";
import type { WebCall } from "./webCall.ts";
import { watchLayoutWidth, watchPinches } from "./zoom.web.ts";

/** What a web page tells the view that holds it. */
export type FrameMessage = { execute: string } | { open: string; form?: string };

type Entries = Record<string, unknown>;

const host = window.parent;
const entries = window as unknown as Entries;
const browsersOwn = new Set(Object.getOwnPropertyNames(window));

/** Tells the page that the container has prepared from another one that the frame may be led to. */
const key = (document.currentScript as HTMLScriptElement).nonce;

const tell = (message: FrameMessage) => host.postMessage({ ...message, key }, "*");

/** The page's one way to its host. */
window.Orv = { execute: (text) => tell({ execute: String(text) }) };

/** Keeps a page's text from being selected or copied. */
entries.forbidCopying = () => {
  for (const name of ["contextmenu", "selectstart", "copy"])
    document.addEventListener(name, (event) => event.preventDefault());
};

entries.viewDocument = viewDocument;

/** A chart doesn't draw its words again when their font comes; a font that doesn't come isn't waited for any longer. */
const FONT_TIME = 3000;
let drawing: Promise<unknown> = Promise.resolve();

/** Loads what the font needs for the words of a call and of the page's own code. */
const loadFont = (call: WebCall) => {
  const words = new Set(
    `${document.documentElement.textContent}${JSON.stringify(call)}`.match(/[^\0-\xff]/g),
  );
  const loading = document.fonts.load('16px "Noto Sans SC"', [...words, "1"].join("")).catch(() => {});
  return Promise.race([loading, new Promise((done) => setTimeout(done, FONT_TIME))]);
};

/** The host calls functions that the page has defined, not those of the browser. A call that fails stops no other. */
window.addEventListener("message", ({ source, data }: MessageEvent<WebCall>) => {
  const entry = browsersOwn.has(data.name) ? undefined : entries[data.name];
  if (source !== host || typeof entry !== "function") return;
  drawing = drawing
    .then(() => loadFont(data))
    .then(() => entry(...data.values))
    .catch(reportError);
});

/** The view loads what follows, so that it can go back and forward and stay the page's host. */
document.addEventListener("click", (event) => {
  const link = event.target instanceof Element ? event.target.closest<HTMLAnchorElement>("a[href]") : null;
  if (!link || event.defaultPrevented || !/^https?:/.test(link.href)) return;
  event.preventDefault();
  const address = link.getAttribute("href")!;
  if (address.startsWith("#"))
    document.getElementById(decodeURIComponent(address.slice(1)))?.scrollIntoView();
  else tell({ open: link.href });
});
document.addEventListener("submit", (event) => {
  if (event.defaultPrevented) return;
  event.preventDefault();
  const form = event.target as HTMLFormElement;
  const fields = new URLSearchParams(
    new FormData(form, event.submitter) as unknown as Record<string, string>,
  );
  if (form.method === "post") tell({ open: form.action, form: String(fields) });
  else tell({ open: `${form.action.replace(/\?.*/, "")}?${fields}` });
});

watchLayoutWidth();
watchPinches();
