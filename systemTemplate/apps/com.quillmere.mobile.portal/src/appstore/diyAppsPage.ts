import { Orv } from "#framework";
import { AppManager } from "#library/appstore/manager";
import { ask, diyAlert } from "#library/looks/dialogs";
import { column, fill, picture, row, text, type Widget } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { onLeave, setRightNavButton } from "#library/looks/titleBar";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { type BackResult, type HomeChange, openPortalPage } from "#library/pages";
import { PORTAL_APP } from "#library/profile";
import { failureWords } from "#library/services/requests";
import { installWithProgress, offerAppUpdate } from "./appInstall.ts";
import { makeArrangeGrid } from "./arrangeGrid.ts";
import { DiyManager, HOME, OTHER } from "./diyMgr.ts";
import { changeBy } from "./homeChange.ts";
import { openInstalledApp } from "./openStoreApp.ts";
import { loadStoreApps, type StoreApp } from "./storeApps.ts";

/** So many apps have room on the workbench. */
const HOME_LIMIT = 11;

/** The installed apps in two parts: those on the workbench, in their order, and the others. */
export default definePage("/appstore/diyAppsPage.html", { title: "我的应用" }, (page) => {
  const state = {
    home: [] as StoreApp[],
    others: [] as StoreApp[],
    isLoaded: false,
    isEditing: false,
    hasStore: false,
    result: "NO" as HomeChange,
  };
  const home = makeArrangeGrid({ isWhole: true, onTap: (app) => tap(app, true), onHold: () => edit() });
  const others = makeArrangeGrid({ onTap: (app) => tap(app, false), onHold: () => edit() });

  const show = (homeApps: StoreApp[], otherApps: StoreApp[]) => {
    home.show(homeApps, state.isEditing ? "remove" : undefined);
    others.show(otherApps, state.isEditing ? "add" : undefined);
  };
  /** What is installed can be opened at once; to be arranged, it has to be known to the store. */
  const showInstalled = () => {
    const installed = AppManager.getInstalledAppList();
    Object.assign(state, arrangeApps(installed.map((app) => ({ ...app, state: "installed" }))));
    show(state.home, state.others);
    return installed.length > 0;
  };
  const reload = () => {
    showWaitDialog();
    load();
  };
  const load = (onLoaded = () => {}) => {
    const arrange = (apps: StoreApp[]) => {
      closeWaitDialog();
      if (state.isEditing) return;
      Object.assign(state, arrangeApps(apps), { isLoaded: true });
      for (const grid of [home, others]) grid.say("暂无应用");
      // Nothing to arrange: who came back with a first app while arranging would save the workbench without it.
      const isNew = state.home.length + state.others.length === 0;
      if (isNew && state.hasStore) home.say("暂无应用，去应用商店看看", openStore);
      pencil.setVisibility(!isNew);
      show(state.home, state.others);
      onLoaded();
    };
    loadStoreApps(arrange, (code, message) => {
      closeWaitDialog();
      if (!state.isLoaded) home.say("获取列表失败，点击重试", reload);
      // Without a code the user has been told already.
      if (code !== undefined) diyAlert(failureWords(code, message));
    });
  };

  const setEditing = (isEditing: boolean) => {
    state.isEditing = isEditing;
    pencil.setVisibility(!isEditing);
    home.setDragging(isEditing);
    if (isEditing) setRightNavButton("完成", () => finish());
    else setRightNavButton(state.hasStore ? "应用商店" : "", openStore);
  };
  /** Apps that couldn't be loaded can't be arranged: saving would empty the workbench. */
  const edit = () => {
    if (state.isEditing) return;
    if (!state.isLoaded) {
      showWaitDialog();
      return load(edit);
    }
    setEditing(true);
    show(state.home, state.others);
  };
  const move = (app: StoreApp, isHome: boolean) => {
    const [from, to] = isHome ? [home, others] : [others, home];
    if (!isHome && home.read().length >= HOME_LIMIT) return diyAlert(`首页微应用不能超过${HOME_LIMIT}个`);
    const left = from.read().filter(({ appId }) => appId !== app.appId);
    const joined = [...to.read(), app];
    if (isHome) show(left, joined);
    else show(joined, left);
  };
  const finish = (leave = () => {}) => {
    const end = () => {
      setEditing(false);
      show(state.home, state.others);
      leave();
    };
    const save = () => {
      const arranged = { home: home.read(), others: others.read() };
      if (!saveArrangement(arranged)) return diyAlert("保存失败");
      Object.assign(state, arranged, { result: "YES1" });
      end();
    };
    // Who presses the back key once more goes on arranging.
    ask({ content: "确定修改？", onSure: save, onCancel: end, onDismiss() {} });
  };

  const tap = (app: StoreApp, isHome: boolean) => {
    if (state.isEditing) return move(app, isHome);
    const open = () => openInstalledApp(app);
    if (app.state !== "outdated") return open();
    const install = () =>
      installWithProgress(app, () => {
        state.result = changeBy(app.appId, state.result);
        reload();
      });
    offerAppUpdate({ update: app, open, install });
  };
  const openStore = () => openPortalPage("/appstore/appListPage.html", { params: state.result });

  const pencil = row(
    { width: rowHeight.tap, height: rowHeight.tap, hAlign: "center", description: "编辑", onClick: edit },
    picture("/images/appstore/edit.png", 20),
  );
  page.setBackgroundColor(color.ground);
  fill(page, [
    makeCard("首页应用", home.panel, {}, pencil),
    makeCard("其他应用", others.panel, { height: "-1", marginBottom: 12 }),
  ]);

  const leave = () => page.goBack({ params: state.result, animation: "slideright" });
  onLeave(() => (state.isEditing ? finish(leave) : leave()));
  page.addEvent("onBack", (result: BackResult) => {
    Orv.setCurrentAppId(PORTAL_APP);
    if (result !== "YES1" && result !== "YES2") return;
    if (state.result !== "YES1") state.result = result;
    reload();
  });
  return ({ params }) => {
    state.hasStore = params === "mainPage";
    if (params !== "mainPage") state.result = params;
    setEditing(false);
    if (!showInstalled()) showWaitDialog();
    load();
  };
});

const makeCard = (title: string, apps: Widget, look: object, end?: Widget) =>
  column(
    {
      width: "-1",
      margin: [0, 12],
      marginTop: 12,
      backgroundColor: color.paper,
      cornerRadius: corner.card,
      ...look,
    },
    row(
      { height: rowHeight.one, paddingLeft: 12 },
      text(title, { ...font.body, fontBold: true, width: "100%" }),
      end,
    ),
    apps,
  );

/** Installed apps without a place of their own stand behind the others. */
function arrangeApps(apps: StoreApp[]) {
  const installed = apps.filter(({ state }) => state !== "missing");
  const find = (classify: number) =>
    DiyManager.searchTableByClassify(classify).flatMap(
      ({ appid }) => installed.find(({ appId }) => appId === appid) ?? [],
    );
  const [home, placed] = [find(HOME), find(OTHER)];
  return { home, others: [...placed, ...installed.filter((app) => ![...home, ...placed].includes(app))] };
}

function saveArrangement({ home, others }: { home: StoreApp[]; others: StoreApp[] }) {
  const rowsOf = (apps: StoreApp[], classify: number) =>
    apps.map(({ appId }, index) => ({ appid: appId, classify, rank: index + 1 }));
  return DiyManager.insertTableBatch([...rowsOf(home, HOME), ...rowsOf(others, OTHER)]);
}
