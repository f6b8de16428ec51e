import "./style/index.css";
import { keepForOffline } from "./offline/offline.ts";
import { hearBrowserBack } from "./phone/browserBack.ts";
import { followBrowserNetwork } from "./phone/browserNetwork.ts";
import { becomeOnlyTab } from "./phone/onlyTab.ts";
import { Phone } from "./phone/phone.ts";
import { loadMissingFont } from "./style/font.ts";

/** While developing, an address such as "?page=/main/mainPage.html" opens that page at once. */
const asked = import.meta.env.DEV ? new URLSearchParams(location.search) : new URLSearchParams();

// Another site could lay its own pictures over the phone and so lead the person's taps.
if (window.top !== window) throw new Error("The phone runs only in a window of its own.");

/** No await stands outside of it: files that come during the start import this one, and would wait for its end. */
async function start(root: HTMLElement) {
  // The phone is made while the browser answers; what is stored it reads only when it starts.
  const isOnlyTab = becomeOnlyTab(root, "phone");
  const phone = new Phone({ root });
  await isOnlyTab;
  if (import.meta.env.DEV) phone.apps.saveClientConfig({ jsDebugEnable: true });
  hearBrowserBack(phone);
  followBrowserNetwork(phone.conditions);
  const started = phone.start(asked.get("page") ?? undefined, undefined, asked.get("app") ?? undefined);
  // Looking for a font takes a moment, in which the start waits for the storage anyway.
  void loadMissingFont();
  await started;
  if (import.meta.env.PROD) void keepForOffline(phone);
}

void start(document.getElementById("desk")!);
