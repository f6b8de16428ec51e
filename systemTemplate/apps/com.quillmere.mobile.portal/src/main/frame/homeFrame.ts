/*
 * Builds the main page's frame and keeps title bar, slides and tab bar on the same tab. `select`
 * is the one way to change tabs: it notes the name, closes the publish menu, ends app editing, and
 * then moves the slides and the bars. The intranet tab gets its title and buttons from its current
 * site, not from `tabs`. The object returned lets the main page choose tabs, change the intranet's
 * buttons and handle the back key.
 */
import { Orv, toast } from "#framework";
import { fill, row } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { giveUpWaiting } from "#library/looks/waiting";
import { openPortalPage } from "#library/pages";
import { scanCode } from "../account/desktopSignIn.ts";
import { mainShell, type TitleAction } from "../mainShell.ts";
import { makeFirstTip } from "./firstTip.ts";
import { makeHomeTitleBar } from "./homeTitleBar.ts";
import { describeIntranet, reportIntranetUse, switchSite } from "./intranetState.ts";
import { makePublishMenu } from "./publishMenu.ts";
import { makeTabBar, type TabName } from "./tabBar.ts";

interface Tab {
  title: string;
  url: string;
  left?: TitleAction;
  right?: TitleAction;
}

/** In the order of the slides. */
const tabs: Record<TabName, Tab> = {
  workbench: { title: "澜启通", url: "/main/wkbTabPage.html", left: "scan", right: "appStore" },
  messages: { title: "消息", url: "/main/msgTabPage.html" },
  contacts: { title: "联系人", url: "/main/contactTabPage.html" },
  me: { title: "我的", url: "/main/meTabPage.html" },
  intranet: { title: "澄岭内网", url: "/main/intranetPage.html" },
};
/**
 * A name's place here is the index of its slide, as both come from the order of `tabs`. With that
 * order, `contacts` is slide 2.
 */
const names = Object.keys(tabs) as TabName[];

function makeSlides() {
  const slides = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  for (const { url } of Object.values(tabs)) slides.addUrl(url);
  slides.addEvent("onChange", (_former: unknown, index: unknown) => {
    // The index is converted because the event leaves its type open.
    if (names[Number(index)] === "intranet") mainShell().rotate();
  });
  return slides;
}

function makeBar(togglePublishMenu: () => void) {
  // `bar` is declared further down, which works because these functions run only after a tap or a
  // tab change.
  const showIntranet = () => {
    const { title, left, right } = describeIntranet();
    bar.setTitle(title, color.red);
    bar.showButtons(left, right);
  };
  const changeSite = () => {
    // The title and buttons change only when `switchSite` reports that it has switched.
    if (switchSite()) showIntranet();
  };
  const bar = makeHomeTitleBar({
    left: { scan: scanCode, mainSite: changeSite, branchSite: changeSite },
    right: {
      appStore: () => openPortalPage("/appstore/diyAppsPage.html", { params: "mainPage" }),
      searchIntranet: () => openPortalPage("/intranet/searchPage.html"),
      publish: togglePublishMenu,
    },
  });
  return { ...bar, showIntranet };
}

/** The frame of the main page: title bar, tabs, tab bar, and what may lie over them. */
export function makeHomeFrame() {
  const menu = makePublishMenu();
  const tip = makeFirstTip();
  const slides = makeSlides();
  const bar = makeBar(() => menu.show(!menu.isOpen()));
  const state = { selected: "workbench" as TabName };
  const select = (name: TabName) => {
    state.selected = name;
    menu.show(false);
    // Otherwise an app on the workbench could still be marked for removal when the person comes
    // back to it.
    mainShell().endAppEditing();
    slides.setSelectedIndex(names.indexOf(name));
    tabBar.mark(name);
    // Returns early, because the title and buttons from `tabs` would overwrite those of the
    // current site.
    if (name === "intranet") {
      bar.showIntranet();
      return reportIntranetUse();
    }
    const { title, left, right } = tabs[name];
    bar.setTitle(title);
    bar.showButtons(left, right);
    if (name === "workbench") dropDeletedMessages();
  };
  const isIntranetShown = () => state.selected === "intranet";
  // `select` uses `tabBar`, so it mustn't be called before this line has run.
  const tabBar = makeTabBar(select);
  const content = row({ height: "-1", vAlign: "top" }, slides, menu.panel);
  fill(Orv.page, [bar.panel, content, tabBar.panel, tip.panel]);
  const leaves = makeLeavingCheck();
  return {
    select,
    showTip: tip.showOnce,
    showIntranetTab: tabBar.showIntranet,
    isIntranetShown,
    showIntranetButtons(left?: TitleAction, right?: TitleAction) {
      // Its channels may arrive when the person has gone on to another tab.
      if (!isIntranetShown()) return;
      // The menu belongs to the buttons that are being replaced, so it closes with them.
      menu.show(false);
      bar.showButtons(left, right);
    },
    /** The back key takes away what lies over the page before it leaves the app. */
    keepsOpen(): boolean {
      // One press takes away one thing, the tip before the menu. If `giveUpWaiting` ends a wait,
      // `leaves` isn't asked, so that press doesn't count towards leaving. True means that the app
      // stays open.
      if (tip.isShown()) tip.hide();
      else if (menu.isOpen()) menu.show(false);
      else return giveUpWaiting() || !leaves();
      return true;
    },
  };
}

function dropDeletedMessages() {
  const shell = mainShell();
  // The flag is cleared after the reload has been started, so later visits to the workbench don't
  // load again until it's set anew.
  if (!shell.needRefreshHomeNF) return;
  shell.loadNFHomeData();
  shell.needRefreshHomeNF = false;
}

/**
 * In milliseconds, to match `Date.now()`.
 */
const SOON = 2000;

/** Nobody leaves the app by accident: only a second press soon after the first one does it. */
function makeLeavingCheck() {
  const state = { pressedAt: 0 };
  return () => {
    // Presses at 10000 and 11500 are 1500 apart, so the second one leaves; at 12000 it would count
    // as a first press again. Starting from 0 keeps the very first press from leaving. `Math.abs`
    // covers a clock that was set back: a large negative gap would otherwise pass as soon.
    const isSecond = Math.abs(Date.now() - state.pressedAt) < SOON;
    state.pressedAt = Date.now();
    if (!isSecond) toast("再按一次退出澜启通");
    return isSecond;
  };
}
