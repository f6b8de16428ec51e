import "@fontsource/noto-sans-sc/400.css";
import "@fontsource/noto-sans-sc/700.css";
import "./style/index.css";
import { hearBrowserBack } from "./phone/browserBack.ts";
import { followBrowserNetwork } from "./phone/browserNetwork.ts";
import { becomeOnlyTab } from "./phone/onlyTab.ts";
import { Phone } from "./phone/phone.ts";

/** While developing, an address such as "?page=/main/mainPage.html" opens that page at once. */
const asked = import.meta.env.DEV ? new URLSearchParams(location.search) : new URLSearchParams();

const root = document.getElementById("desk")!;
await becomeOnlyTab(root, "phone");
const phone = new Phone({ root });
if (import.meta.env.DEV) phone.apps.saveClientConfig({ jsDebugEnable: true });
hearBrowserBack(phone);
followBrowserNetwork(phone.conditions);
await phone.start(asked.get("page") ?? undefined, undefined, asked.get("app") ?? undefined);

if (import.meta.env.PROD) {
  navigator.serviceWorker
    ?.register(`${import.meta.env.BASE_URL}worker.js`)
    .catch((error) => phone.log.write("warn", "offline", String(error)));
}
