/**
 * Keeps the apps' code and pictures on this device, as an installed app has them: the phone starts from them at once,
 * whatever the network does. A new version comes in behind the running one.
 *
 * The build's list names each file with its digest, so a gateway's or a hotel's own page is never kept in its place.
 * Versions differ only in that list, not in this worker: browsers lose requests while one worker replaces another.
 */
const CACHE = "files";
const LIST = `${registration.scope}files.json`;
/** Servers say that answers vary with the asking page's origin, but there is only this one. */
const ANY_ORIGIN = { ignoreVary: true };
/** Fonts and the viewer's data are large and many: those that are used are kept. */
const KEPT_WHEN_USED = /\.(woff2|ttf|pfb|bcmap)$/;

/** @type {Promise<Record<string, string>> | undefined} */
let present;

async function readList() {
  const kept = await (await caches.open(CACHE)).match(LIST);
  return kept ? kept.json() : {};
}

/** The page itself is the empty name: it's asked for by its folder's address. */
const fileOf = (url) => url.slice(registration.scope.length).replace(/[?#].*/, "");
/** Built code has its digest in its name, so the files of several versions lie side by side. */
const isCode = (file) => file.startsWith("assets/");
const keyOf = (file, digest) => registration.scope + file + (isCode(file) ? "" : `?${digest}`);

const find = async (file, digest) => (await caches.open(CACHE)).match(keyOf(file, digest), ANY_ORIGIN);

async function fetchRight(file, integrity) {
  const ask = (cache) => fetch(registration.scope + file, { integrity, cache });
  // The browser keeps answers, too: a wrong one must neither be taken from there nor be left there as the page.
  return isCode(file) ? ask("default").catch(() => ask("reload")) : ask("no-store");
}

const keep = async (file, digest, response) => (await caches.open(CACHE)).put(keyOf(file, digest), response);

async function look(file) {
  present ??= readList();
  const digest = (await present)[file];
  return { digest, kept: await find(file, digest) };
}

/** A disk that is full or fails costs the phone its stored files, but neither its start nor a second transfer. */
async function answer(request) {
  const file = fileOf(request.url);
  const { digest, kept } = await look(file).catch(() => {
    present = undefined;
    return {};
  });
  if (kept) return kept;
  if (!digest) return fetch(request);
  const response = await fetchRight(file, digest).catch(() => undefined);
  if (!response) return fetch(request);
  await keep(file, digest, response.clone()).catch(() => {});
  return response;
}

/** One file after the other: what the person at the phone asks for goes first. The list counts when all are there. */
async function renew(page, runningCode) {
  const text = await (await fetch(LIST, { cache: "no-cache" })).text();
  const files = JSON.parse(text);
  if (!files[""]?.startsWith("sha256-")) throw new Error("no list of files");
  for (const [file, digest] of Object.entries(files)) {
    if (!KEPT_WHEN_USED.test(file) && !(await find(file, digest)))
      await keep(file, digest, await fetchRight(file, digest));
  }
  await (await caches.open(CACHE)).put(LIST, new Response(text));
  present = Promise.resolve(files);
  // An open page goes on using the files that it began with.
  if (fileOf(runningCode) in files) await dropFormerFiles(files);
  else page.postMessage("renewed");
}

async function dropFormerFiles(files) {
  for (const name of await caches.keys()) if (name !== CACHE) await caches.delete(name);
  const cache = await caches.open(CACHE);
  const wanted = new Set([LIST, ...Object.entries(files).map(([file, digest]) => keyOf(file, digest))]);
  for (const { url } of await cache.keys()) if (!wanted.has(url)) await cache.delete(url, ANY_ORIGIN);
}

addEventListener("activate", (event) => event.waitUntil(clients.claim()));
addEventListener("message", (event) => {
  // A server or gateway that changes files shows here.
  event.waitUntil(renew(event.source, event.data).catch((error) => console.warn("offline:", String(error))));
});
addEventListener("fetch", (event) => {
  const { method, url } = event.request;
  const isOurs = url.startsWith(registration.scope) && !fileOf(url).startsWith("services/");
  if (method === "GET" && isOurs) event.respondWith(answer(event.request));
});
