import type { Phone } from "../phone/phone.ts";

const WORKER = `${import.meta.env.BASE_URL}worker.js`;
const LONGEST_WAIT = 5000;

/** Lets the phone start from what it has. Browsers offer that only on pages from https or this machine. */
export async function keepForOffline(phone: Phone) {
  const { serviceWorker, userActivation } = navigator;
  if (!serviceWorker) return;
  // A new version is there before anybody has touched the phone: it starts afresh with it.
  serviceWorker.addEventListener("message", () => {
    if (userActivation?.hasBeenActive === false) location.reload();
  });
  try {
    await serviceWorker.register(WORKER);
    // Only one tab runs the phone, so what this version doesn't need nobody needs.
    (await serviceWorker.ready).active?.postMessage(import.meta.url);
  } catch (error) {
    phone.log.write("warn", "offline", String(error));
  }
}

/** For a phone that begins anew; without its server it couldn't, so then the files stay. */
export async function dropKeptFiles() {
  const registration = await navigator.serviceWorker?.getRegistration();
  if (!registration) return;
  const signal = AbortSignal.timeout(LONGEST_WAIT);
  const answer = await fetch(WORKER, { cache: "no-store", signal }).catch(() => undefined);
  if (!answer?.ok || !answer.headers.get("content-type")?.includes("javascript")) return;
  await registration.unregister();
  for (const name of await caches.keys()) await caches.delete(name);
}

/** After an update the server may have none of the files that this page would still load. */
export async function restartIfOutdated() {
  const answer = await fetch(import.meta.env.BASE_URL, { cache: "no-cache" }).catch(() => undefined);
  const page = answer?.ok ? await answer.text() : "";
  const code = [...document.querySelectorAll("script[type=module][src]")];
  const isOutdated = code.some((script) => !page.includes(script.getAttribute("src")!));
  // A hotel's own page is no newer version.
  if (isOutdated && page.includes('id="desk"')) location.reload();
}
