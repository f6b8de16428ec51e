/**
 * Keeps the apps' code and pictures on this device, as an installed app has them: without a network the phone
 * still starts, opens its pages and lets them say what they can't reach. The build puts the list of files in.
 */
const FILES = ["/* files */"];
const CACHE = "phone";
/** Servers say that answers vary with the asking page's origin, but there is only this one. */
const ANY_ORIGIN = { ignoreVary: true };

const isCode = (url) => url.pathname.includes("/assets/");
const isService = (url) => url.pathname.includes("/services/");

/**
 * Built code has its digest in its name, so what is kept of it stays good; all else is fetched anew. One after the
 * other: what the person at the phone asks for goes first. The page itself comes last, when all that it needs is there.
 */
async function keepFiles() {
  const cache = await caches.open(CACHE);
  const wanted = FILES.map((file) => new URL(file, registration.scope).href);
  for (const url of wanted) {
    if (!isCode(new URL(url)) || !(await cache.match(url, ANY_ORIGIN))) await cache.add(url);
  }
  for (const { url } of await cache.keys()) if (!wanted.includes(url)) await cache.delete(url, ANY_ORIGIN);
}

async function answer(request) {
  const cache = await caches.open(CACHE);
  const stored = () => cache.match(request, ANY_ORIGIN);
  if (!isCode(new URL(request.url))) {
    return fetch(request).catch(async () => (await stored()) ?? Response.error());
  }
  const known = await stored();
  if (known) return known;
  const response = await fetch(request);
  if (response.ok) await cache.put(request, response.clone());
  return response;
}

addEventListener("install", (event) => event.waitUntil(keepFiles().then(() => skipWaiting())));
addEventListener("activate", (event) => event.waitUntil(clients.claim()));
addEventListener("fetch", (event) => {
  const url = new URL(event.request.url);
  const isOurs = event.request.method === "GET" && url.origin === location.origin && !isService(url);
  if (isOurs) event.respondWith(answer(event.request));
});
