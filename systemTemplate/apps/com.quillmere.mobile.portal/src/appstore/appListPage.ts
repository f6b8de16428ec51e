/*
 * Lists the store's apps and lets the user search, install, update, open and uninstall them.
 * `load` fetches the apps into `state.apps` and `draw` rebuilds the rows from there, filtered by
 * the search words; later changes update the state first and then draw or load again.
 * `state.result` gathers whether the workbench below must change, survives visits to the details
 * page, and is handed down by `leave`.
 */
import { Orv, toast, util } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { AppManager } from "#library/appstore/manager";
import { ask, diyAlert } from "#library/looks/dialogs";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, fill, line } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { makeSearchBox } from "#library/looks/searchBox";
import { setRightNavButton, titleBar } from "#library/looks/titleBar";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { type BackResult, type HomeChange, openPortalPage } from "#library/pages";
import { PORTAL_APP } from "#library/profile";
import { failureWords } from "#library/services/requests";
import { installWithProgress, offerAppUpdate, updateAllWithProgress } from "./appInstall.ts";
import { APP_WORDS, actions, makeAppRow } from "./appRow.ts";
import { DiyManager } from "./diyMgr.ts";
import { changeBy } from "./homeChange.ts";
import { openInstalledApp, openStoreApp } from "./openStoreApp.ts";
import { loadStoreApps, type StoreApp } from "./storeApps.ts";

/** All apps that the store offers to the user. */
export default definePage("/appstore/appListPage.html", { title: "应用商店" }, (page) => {
  const state = { apps: [] as StoreApp[], words: "", result: "NO" as HomeChange };
  const list = column({ isScrolling: true, backgroundColor: color.paper });

  const say = (words: string, onClick?: () => void) => showEmptyPage(list, words, onClick);
  const draw = () => {
    const found = state.apps.filter(({ name }) => name.includes(state.words));
    // Counts all outdated apps, not just those found, so a search doesn't hide the button for
    // updating everything.
    titleBar().rightNavButton.setVisibility(findOutdated().length > 0);
    if (found.length === 0) return say(state.words ? "没有找到应用" : "暂无可下载应用~");
    list.removeAll();
    for (const [index, app] of found.entries()) {
      const showDetails = () =>
        openPortalPage("/appstore/appDetailsPage.html", {
          ...app,
          IOUBtn: actions[app.state],
          isRefresh: state.result,
        });
      // A line goes before each row but the first, so none hangs below the last.
      if (index > 0) list.add(line(APP_WORDS));
      list.add(makeAppRow(app, { goOn: () => goOn(app), uninstall: () => uninstall(app), showDetails }));
    }
  };
  const findOutdated = () => state.apps.filter((app) => app.state === "outdated");

  const load = () => {
    // The note itself becomes the retry: a tap on it calls `load` again.
    if (!util.isNetworkAvailable()) return say("请检查网络连接", load);
    showWaitDialog();
    const show = (apps: StoreApp[]) => {
      closeWaitDialog();
      state.apps = apps;
      draw();
    };
    loadStoreApps(show, (code, message) => {
      closeWaitDialog();
      // A failed reload leaves the apps shown earlier in place; the retry note appears only when
      // there are none.
      if (state.apps.length === 0) say("获取列表失败，点击重试", load);
      // Without a code the user has been told already.
      if (code !== undefined) diyAlert(failureWords(code, message));
    });
  };

  /** The page below is told whether its apps have changed. */
  const noteChange = ({ appId }: AppInfo) => {
    state.result = changeBy(appId, state.result);
  };
  const noteInstalled = (app: AppInfo) => {
    // Replaces the matching entry with a copy instead of changing it. The `app` that `install`
    // holds therefore keeps its old state, such as "missing".
    noteChange(app);
    state.apps = state.apps.map((known) =>
      known.appId === app.appId ? { ...known, state: "installed" } : known,
    );
  };
  const install = (app: StoreApp) =>
    installWithProgress(app, (isWatched) => {
      // Its user may have taken an app off the workbench that is only updated.
      if (app.state === "missing") DiyManager.insertTable(app.appId);
      noteInstalled(app);
      draw();
      // Someone who closed the progress dialog has moved on and isn't pulled into the app. Android
      // apps aren't opened from here either.
      if (isWatched && app.type !== AppManager.TYPE_ANDROID) openStoreApp(app);
    });
  const goOn = (app: StoreApp) => {
    const open = () => openInstalledApp(app);
    // An installed app opens at once and a missing one is installed; an outdated one first goes
    // through the update offer, which may open the old version instead.
    if (app.state === "installed") open();
    else if (app.state === "missing") install(app);
    else offerAppUpdate({ update: app, open, install: () => install(app) });
  };
  const uninstall = (app: StoreApp) => {
    const succeed = () => {
      noteChange(app);
      DiyManager.deleteTable(app.appId);
      if (app.type === AppManager.TYPE_ANDROID) diyAlert("请手动卸载安装在手机中的应用");
      else toast("应用卸载成功");
      // Fetches the list again, so the row's state comes from a fresh load and not from a guess
      // made here.
      load();
    };
    const remove = () => AppManager.uninstallApp(app, succeed, () => toast("应用卸载失败"));
    ask({ content: `确认要卸载 ${app.name} 应用吗？`, isDangerous: true, onSure: remove });
  };

  const search = (words: string) => {
    state.words = words;
    // With no apps loaded the list may show the retry note, which drawing would replace with "no
    // apps". The words are kept and apply after the next load.
    if (state.apps.length > 0) draw();
  };
  const { panel } = makeSearchBox({
    emptyText: "输入应用名称",
    onSearch: search,
    onClear: () => search(""),
  });
  fill(page, [panel, list]);

  // Serves the title bar's button and the back key alike, so the page below gets the result either
  // way.
  const leave = () => {
    page.goBack({ params: state.result, animation: "slideright" });
    return true;
  };
  titleBar().backButton.addEvent("onClick", leave);
  page.addEvent("onPressBackKey", leave);
  // The outdated apps are collected once, at the tap. Each success is noted as it comes, but the
  // rows are drawn only after the last app has been tried.
  const updateAll = () => {
    const note = (app: AppInfo) => {
      DiyManager.insertTable(app.appId);
      noteInstalled(app);
    };
    updateAllWithProgress(findOutdated(), note, draw);
  };
  setRightNavButton("全部更新", updateAll);
  // Hidden until `draw` finds an outdated app.
  titleBar().rightNavButton.setVisibility(false);
  // Any return makes the portal the current app again, but only "YES1" or "YES2" reloads the list.
  // "YES1" is never lowered: after "YES1", a later "YES2" leaves it standing.
  page.addEvent("onBack", (result: BackResult) => {
    Orv.setCurrentAppId(PORTAL_APP);
    if (result !== "YES1" && result !== "YES2") return;
    if (state.result !== "YES1") state.result = result;
    load();
  });
  return (given) => {
    // "mainPage" names where the user came from and is no change, so the result stays "NO". Other
    // values carry on an earlier result.
    if (given?.params && given.params !== "mainPage") state.result = given.params;
    load();
  };
});
