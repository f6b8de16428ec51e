import "@fontsource/noto-sans-sc/400.css";
import "@fontsource/noto-sans-sc/700.css";
import "../container/style/index.css";
import { hearBrowserBack } from "#container/phone/browserBack";
import { followBrowserNetwork } from "#container/phone/browserNetwork";
import { Phone } from "#container/phone/phone";
import { showWidgets } from "./pages/widgets.ts";

/**
 * A phone for looking at widgets. Each file of `tests/pages` is a page, "?page=inputs" for one, that builds
 * itself or shows the widgets of its function of the same name; without a name all are shown.
 */
const phone = new Phone({ root: document.getElementById("desk")! });
phone.apps.saveClientConfig({ jsDebugEnable: true });
hearBrowserBack(phone);
followBrowserNetwork(phone.conditions);
for (const [file, load] of Object.entries(import.meta.glob<any>("./pages/*.ts"))) {
  const [, name] = /(\w+)\.ts$/.exec(file)!;
  phone.modules.add(phone.apps.entryAppId, `/${name}.html`, async () => {
    const module = await load();
    return { default: module.default ?? (() => showWidgets({ [name]: module[name] })) };
  });
}
const name = new URLSearchParams(location.search).get("page") ?? "widgets";
await phone.start(`/${name}.html`);
