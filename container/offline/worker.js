/**
 * Keeps the apps' code and pictures on this device, as an installed app has them: without a network the phone
 * still starts, opens its pages and lets them say what they can't reach. The build puts the list of files in.
 */
const FILES = ["/* files */"];
const CACHE = "phone";

const isCode = (url) => url.pathname.includes("/assets/");
const isService = (url) => url.pathname.includes("/services/");

/** What a newer build no longer has goes; built code has its digest in its name, all else is fetched anew. */
async function keepFiles() {
  const cache = await caches.open(CACHE);
  const wanted = new Set(FILES.map((file) => new URL(file, registration.scope).href));
  const kept = new Set();
  for (const { url } of await cache.keys()) {
    if (wanted.has(url) && isCode(new URL(url))) kept.add(url);
    else await cache.delete(url);
  }
  // One after the other: what the person at the phone asks for goes first.
  for (const url of wanted) if (!kept.has(url)) await cache.add(url);
}

async function answer(request) {
  const cache = await caches.open(CACHE);
  // Servers say that answers vary with the asking page's origin, but there is only this one.
  const stored = () => cache.match(request, { ignoreVary: true, ignoreSearch: request.mode === "navigate" });
  const fetchAndKeep = async () => {
    const response = await fetch(request);
    if (response.ok) await cache.put(request, response.clone());
    return response;
  };
  if (isCode(new URL(request.url))) return (await stored()) ?? fetchAndKeep();
  return fetchAndKeep().catch(async () => (await stored()) ?? Response.error());
}

addEventListener("install", (event) => event.waitUntil(keepFiles().then(() => skipWaiting())));
addEventListener("activate", (event) => event.waitUntil(clients.claim()));
addEventListener("fetch", (event) => {
  const url = new URL(event.request.url);
  const isOurs = event.request.method === "GET" && url.origin === location.origin && !isService(url);
  if (isOurs) event.respondWith(answer(event.request));
});
