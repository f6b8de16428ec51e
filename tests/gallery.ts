import "@fontsource/noto-sans-sc/400.css";
import "@fontsource/noto-sans-sc/700.css";
import "../container/style/index.css";
import { Phone } from "../container/phone/phone.ts";

/** A phone for looking at the pages of `tests/pages`: "?page=widgets" opens that file. */
const phone = new Phone({ root: document.getElementById("desk")! });
for (const [file, load] of Object.entries(import.meta.glob<object>("./pages/*.ts"))) {
  phone.modules.add(phone.apps.entryAppId, file.slice("./pages".length).replace(/ts$/, "html"), load);
}
const name = new URLSearchParams(location.search).get("page") ?? "widgets";
await phone.start(`/${name}.html`);
