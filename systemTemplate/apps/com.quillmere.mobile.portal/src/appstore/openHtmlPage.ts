import { Orv, util } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { fill, picture, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { leavePage } from "#library/pages";
import { servers } from "#library/services/servers";

const BAR = 50;

/** A web app, below a bar that leads back within it and out of it. */
export default definePage("/appstore/openHtmlPage.html", {}, (page) => {
  const title = text("", { ...font.barTitle, width: "100%", hAlign: "center", singleLine: true });
  const view = new Orv.WebView({ width: "100%", height: "-1", description: "网页应用" });
  const bar = row(
    { height: BAR, backgroundColor: color.green },
    makeControl("后退", "/images/widgets/nav/fanhui.png", () => view.goback()),
    title,
    makeControl("关闭", "/images/widgets/nav/center.png", leavePage),
  );
  fill(page, [bar, view]);

  return (given) => {
    const app: Partial<AppInfo> = util.stringToJson(given) ?? {};
    const { name = "", entryUrl = "" } = app;
    title.setValue(name);
    if (!entryUrl) return;
    const now = Math.floor(Date.now() / 1000) * 1000;
    view.setUrl(`${entryUrl}${entryUrl.includes("?") ? "&" : "?"}timestamp=${now}`);
    if (mayHaveTicket(entryUrl)) view.answer("getToken", (callback) => sendTicket(view, entryUrl, callback));
  };
});

const makeControl = (description: string, src: string, onClick: () => void) =>
  row({ width: BAR, height: BAR, hAlign: "center", description, onClick }, picture(src, 20));

const siteOf = (address: string) => /^https?:\/\/[^/?#]+/i.exec(address)?.[0].toLowerCase();

/** Over an open line anybody could read it; only the client's own site is as safe as the client itself. */
const mayHaveTicket = (entryUrl: string) =>
  /^https:/i.test(entryUrl) || siteOf(entryUrl) === siteOf(servers().portalApiUrl);

/** The app's own site gets a ticket for the signed-in person, as the one value of the function that it names. */
function sendTicket(view: InstanceType<typeof Orv.WebView>, entryUrl: string, callback: unknown) {
  if (typeof callback !== "string" || !/^[A-Za-z_$][\w$]*$/.test(callback)) return;
  const answer = (reply: string) => {
    const value = JSON.stringify(util.stringToJson(reply) ?? reply);
    view.executeAt(entryUrl, `${callback}(${value})`);
  };
  Orv.uam.getToken(answer, answer);
}
