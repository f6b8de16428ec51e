/*
 * Serves an app store: catalogue, update offers, pictures, package downloads, small web pages and
 * comments. Catalogue and update answers pass through storeRecord, which joins an app's fixed data
 * with links on the request's own origin and the digest from the packages function. The changing
 * state is in memory: updates are offered before the catalogue's apps, and downloading a package
 * withdraws its offer.
 */
import { type Context, Hono } from "hono";
import { html } from "hono/html";
import { apps, type StoreApp } from "./data/apps.ts";
import { secondNow } from "./dates.ts";
import { requireServiceToken } from "./gateway.ts";
import type { Memory } from "./memory.ts";
import { refuse, requireFields, requireJson } from "./requests.ts";
import { countScreens, drawIcon, drawScreen, findWebApp } from "./storePictures.ts";
import { sitePage } from "./website.ts";

/** The package file of an app, which the build supplies; the client compares the digest before it installs. */
export interface AppPackage {
  bytes: Uint8Array<ArrayBuffer>;
  /** The SHA-256 digest of the file, in small hexadecimal digits. */
  sha256: string;
  /** The app's picture, as SVG. */
  icon?: string;
}

/**
 * Undefined means that there is no such package. Callers await the result, so a plain value serves
 * as well as a promise.
 */
type Answer = AppPackage | undefined;
export type AppPackages = (appId: string, version: string) => Answer | Promise<Answer>;

const success = (data: unknown) => ({ code: 1, data });

/** The store of micro-apps, which also tells of newer versions of the client. */
export function appStore(memory: Memory, packages: AppPackages) {
  const service = new Hono();
  // The origin comes from the request, so the links lead back to the address by which the client
  // called.
  const describe = (c: Context, app: StoreApp) =>
    storeRecord(memory, packages, new URL(c.req.url).origin, app);
  const offerAll = async (c: Context) =>
    c.json(success(await Promise.all(apps.map((app) => describe(c, app)))));
  service.get("/lqt/commonAppList", offerAll);
  service.get("/lqt/empAppList", requireServiceToken(memory), offerAll);
  // Both paths share one handler, and neither asks for a service token, unlike empAppList above.
  for (const path of ["/lqt/commonCheckUpdate", "/lqt/empCheckUpdate"]) {
    service.post(path, async (c) => {
      const newer = findNewer(memory, await requireJson(c));
      return c.json(success(await Promise.all(newer.map((app) => describe(c, app)))));
    });
  }
  service.get("/lqt/:appId/detail", async (c) => {
    // The path carries the long appId here, whereas the comment list below is asked for by the
    // store key, such as "app1".
    const app = apps.find((known) => known.appId === c.req.param("appId"));
    return c.json(app ? success(await describe(c, app)) : { code: 0 });
  });
  addPictures(service, packages);
  service.get("/web/:appId", (c) => {
    const app = findWebApp(c.req.param("appId"));
    if (!app) return c.notFound();
    // The html tag escapes the texts put into it, so a row cannot bring its own markup. The signIn
    // block keeps its tags because it was itself made with html.
    const rows = app.rows.map(([what, value]) => html`<p><b>${what}</b><br />${value}</p>`);
    return c.html(sitePage(app.title, app.title, [...rows, app.hasSignIn ? signIn : ""]));
  });
  // The file name only completes the link; the handler picks the package by appId and version
  // alone.
  for (const name of Object.values(packageFiles)) {
    service.get(`/packages/:appId/:version/${name}`, async (c) => {
      const { appId, version } = c.req.param();
      const file = await packages(appId, version);
      // Refusing before the offer is withdrawn keeps an update on offer when its package is
      // missing.
      if (!file) return refuse("no package for this version", 404);
      // The client's version is a constant: an update on offer for ever would restart it for ever.
      memory.updates = memory.updates.filter((update) => update.appId !== appId || update.ver !== version);
      return c.body(file.bytes, 200, { "Content-Type": "application/octet-stream" });
    });
  }
  addComments(service, memory);
  return service;
}

const SVG = { "Content-Type": "image/svg+xml" };

/**
 * An icon is looked for in three steps: drawn for a web app, else taken from the package, else the
 * plain one. An unknown appId therefore still gets a picture, while an unknown screen gets a 404.
 */
function addPictures(service: Hono, packages: AppPackages) {
  service.get("/icons/:appId", async (c) => {
    const app = apps.find((known) => known.appId === c.req.param("appId"));
    const web = app && findWebApp(app.appId);
    if (web) return c.body(drawIcon(web), 200, SVG);
    const file = app && (await packages(app.appId, app.ver));
    return c.body(file?.icon ?? plainIcon, 200, SVG);
  });
  service.get("/screens/:appId/:index", (c) => {
    const { appId, index } = c.req.param();
    const screen = drawScreen(appId, Number(index));
    return screen ? c.body(screen, 200, SVG) : c.notFound();
  });
}

/**
 * Both the download routes and the links in storeRecord take their names from here, which keeps
 * them in step.
 */
const packageFiles = { client: "android.apk", pages: "microapp.zip" } as const;

interface Installed {
  id: string;
  version: string;
  type: string;
}

function findNewer(memory: Memory, installed: Installed[]): StoreApp[] {
  // Relies on refuse not returning, since the code below calls a method of the array.
  if (!Array.isArray(installed)) refuse("the installed apps are not a list");
  const isNewer = (app: StoreApp) =>
    installed.some(({ id, version, type }) => {
      // The type must match too, because Android and iOS clients can share an appId but have
      // separate versions. It is turned into a string in case the JSON holds a number.
      return app.appId === id && app.type === String(type) && compareVersions(app.ver, version) > 0;
    });
  return [...memory.updates, ...apps].filter(isNewer);
}

/**
 * Compares runs of digits as numbers: "1.10.0" comes after "1.9.0", which plain text order would
 * reverse. Equal versions give 0 and so are not offered.
 */
const compareVersions = (one: string, other: string) => one.localeCompare(other, "en", { numeric: true });

async function storeRecord(memory: Memory, packages: AppPackages, origin: string, app: StoreApp) {
  // Has to agree with the path under which the service is mounted, or the links miss its routes.
  const store = `${origin}/services/portal/app/appstore`;
  const file = app.type === "4" ? undefined : await packages(app.appId, app.ver);
  // At most three screens are linked. A count of 2 leaves indexes 0 and 1, which become the fields
  // preview1 and preview2: names count from one, links from zero.
  const screens = [0, 1, 2].slice(0, countScreens(app.appId));
  const fileName = app.type === "1" ? packageFiles.client : packageFiles.pages;
  return {
    ...app,
    icon: `${store}/icons/${app.appId}`,
    instURL: `${store}/packages/${app.appId}/${app.ver}/${fileName}`,
    sha256: file?.sha256,
    ...(app.type === "4" ? { entryUrl: `${store}/web/${app.appId}` } : {}),
    ...Object.fromEntries(
      screens.map((index) => [`preview${index + 1}`, `${store}/screens/${app.appId}/${index}`]),
    ),
    preview: "[]",
    totalcom: `${memory.comments.filter((comment) => comment.appId === app.id).length}条评论`,
  };
}

/** A web app asks the phone for a ticket and names the function that is to get it. */
const signIn = html`<p><button id="sign-in">验证身份</button> <span id="outcome"></span></p>
  <script>
    window.showOutcome = ({ artifact }) => {
      document.getElementById("outcome").textContent = artifact ? "已通过统一认证" : "未通过统一认证";
    };
    document.getElementById("sign-in").onclick = () => window.Orv.execute("getToken('showOutcome')");
  </script>`;

/** What a browser shows to somebody who wants the client itself. */
export const downloadPage = `<!doctype html><html lang="zh"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>澜启通</title>
<body style="font:16px sans-serif;text-align:center;padding-top:20vh"><h1>澜启通</h1><p>这里是演示环境，没有安装包可下载。</p>`;

const plainIcon =
  '<svg xmlns="http://www.w3.org/2000/svg" width="60" height="60"><rect width="60" height="60" rx="12" fill="#3B7DD8"/></svg>';

function addComments(service: Hono, memory: Memory) {
  service.get("/lqt/:id/commentList", async (c) => {
    const sent = await requireFields(c, "current", "pageSize");
    const comments = memory.comments.filter((comment) => comment.appId === c.req.param("id"));
    // Pages count from zero. With 13 comments and a pageSize of 10, current 0 gives the first ten
    // and current 1 the last three; a page beyond the end is an empty list.
    const start = Number(sent.current) * Number(sent.pageSize);
    return c.json(success({ records: comments.slice(start, start + Number(sent.pageSize)) }));
  });
  service.post("/lqt/:id/add", requireServiceToken(memory), async (c) => {
    const comment = await requireJson(c, "appId", "score", "discussUser", "title");
    // Adding at the front keeps the newest first. The server's time is set after the spread, so it
    // replaces a createdTime that was sent.
    memory.comments.unshift({ ...comment, createdTime: secondNow() });
    return c.json(success(null));
  });
}
