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

const root = document.getElementById("desk")!;
await becomeOnlyTab(root, "phone");
const phone = new Phone({ root });
if (import.meta.env.DEV) phone.apps.saveClientConfig({ jsDebugEnable: true });
hearBrowserBack(phone);
followBrowserNetwork(phone.conditions);
const start = phone.start(asked.get("page") ?? undefined, undefined, asked.get("app") ?? undefined);
// Looking for a font takes a moment, in which the start waits for the storage anyway.
void loadMissingFont();
await start;

if (import.meta.env.PROD) void keepForOffline(phone);
