/**
 * Keeps the apps' code and pictures on this device, as an installed app has them: the phone starts from them at once,
 * whatever the network does. A new version comes in behind the running one. The build puts the list of files in.
 *
 * Each file stands there with its digest, so that a gateway's or a hotel's own page is never kept in its place.
 * @type {Record<string, string>}
 */
const FILES = {};
const CACHE = "files";
/** Servers say that answers vary with the asking page's origin, but there is only this one. */
const ANY_ORIGIN = { ignoreVary: true };
/** Fonts and the viewer's data are large and many: those that are used are kept. */
const KEPT_WHEN_USED = /\.(woff2|ttf|pfb|bcmap)$/;

/** The page itself is the empty name: it's asked for by its folder's address. */
const fileOf = (url) => url.slice(registration.scope.length).replace(/[?#].*/, "");
const isOurs = ({ method, url }) =>
  method === "GET" && url.startsWith(registration.scope) && (fileOf(url) in FILES || isCode(fileOf(url)));

/** Built code has its digest in its name, so the files of several versions lie side by side. */
const isCode = (file) => file.startsWith("assets/");
const keyOf = (file) => registration.scope + file + (isCode(file) ? "" : `?${FILES[file]}`);

const find = async (file) => (await caches.open(CACHE)).match(keyOf(file), ANY_ORIGIN);

async function fetchAndKeep(file) {
  const ask = (cache) => fetch(registration.scope + file, { integrity: FILES[file], cache });
  // The browser keeps answers, too: a wrong one must neither be taken from there nor be left there as the page.
  const response = await (isCode(file) ? ask("default").catch(() => ask("reload")) : ask("no-store"));
  await (await caches.open(CACHE)).put(keyOf(file), response.clone());
  return response;
}

/** One after the other: what the person at the phone asks for goes first. */
async function keepFiles() {
  for (const file of Object.keys(FILES)) {
    if (!KEPT_WHEN_USED.test(file) && !(await find(file))) await fetchAndKeep(file);
  }
}

async function answer(request) {
  const file = fileOf(request.url);
  const kept = await find(file);
  if (kept) return kept;
  return file in FILES ? fetchAndKeep(file).catch(() => fetch(request)) : fetch(request);
}

/** An open page goes on using the files that it began with, so they stay until the phone runs this version. */
async function dropFormerFiles(runningCode) {
  if (!(fileOf(runningCode) in FILES)) return;
  for (const name of await caches.keys()) if (name !== CACHE) await caches.delete(name);
  const cache = await caches.open(CACHE);
  const wanted = new Set(Object.keys(FILES).map(keyOf));
  for (const { url } of await cache.keys()) {
    // The next version is on its way already.
    if (registration.installing) return;
    if (!wanted.has(url)) await cache.delete(url, ANY_ORIGIN);
  }
}

addEventListener("install", (event) => event.waitUntil(keepFiles().then(() => skipWaiting())));
addEventListener("activate", (event) => event.waitUntil(clients.claim()));
addEventListener("message", (event) => event.waitUntil(dropFormerFiles(event.data)));
addEventListener("fetch", (event) => {
  if (isOurs(event.request)) event.respondWith(answer(event.request));
});
