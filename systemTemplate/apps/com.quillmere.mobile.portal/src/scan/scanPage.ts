import { Orv } from "#framework";
import { definePage } from "#library/page";

/** Shows the web address that it's opened with. */
export default definePage("/scan/scanPage.html", { title: "" }, (page) => {
  // Whoever has made the code has chosen the site, so it may not open the phone's pages.
  const view = new Orv.WebView({
    width: "100%",
    height: "-1",
    enableScale: "true",
    canOpenPages: "false",
  });
  page.add(view);
  return (given) => {
    const address = String(given?.params ?? "");
    // A code may hold anything; other kinds of address would show the app's own files.
    if (/^https?:\/\//i.test(address)) view.setUrl(address);
  };
});
