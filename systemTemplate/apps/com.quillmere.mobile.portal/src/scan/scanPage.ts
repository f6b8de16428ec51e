import { Orv } from "#framework";
import { usePage } from "#library/page";
import type { PortalPages } from "#library/pages";
import { screenShotControl } from "#library/screenRights";

/** Shows the web address that it's opened with. */
export default function scanPage() {
  const { page } = Orv;
  usePage({ title: "" });
  const view = new Orv.WebView({ width: "100%", height: "-1", enableScale: "true" });
  page.add(view);
  page.addEvent("onLoad", (given?: Partial<PortalPages["/scan/scanPage.html"]>) => {
    const address = String(given?.params ?? "");
    // A code may hold anything; other kinds of address would show the app's own files.
    if (/^https?:\/\//i.test(address)) view.setUrl(address);
    screenShotControl();
  });
  page.render();
}
