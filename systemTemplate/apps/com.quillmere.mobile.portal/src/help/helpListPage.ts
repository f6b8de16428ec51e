/*
 * Shows one group of links, each of which opens another help page.
 */
import { Orv } from "#framework";
import { fill } from "#library/looks/layout";
import { makeGroup, makeRow, makeSettings } from "#library/looks/settingRows";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import type { PortalPages } from "#library/portalPages";

/** What helps people who can't sign in, or not as quickly as they would like. */
export default definePage("/help/helpListPage.html", { title: "帮助引导页面", isGuarded: false }, (page) => {
  // The link's label is the same on both platforms; only the page behind it differs.
  const manual = Orv.isAndroid ? "/help/androidManual.html" : "/help/iosManual.html";
  fill(page, [
    makeSettings(
      makeGroup([
        makeLink("常见问题", "/help/question.html"),
        makeLink("指纹版使用手册", manual),
        makeLink("Android10系统升级操作手册", "/help/android10.html"),
        makeLink("WPS使用指南", "/help/wpsHelp.html"),
      ]),
    ),
  ]);
});

/**
 * Extract narrows the addresses to pages below /help/, so a mistyped one fails the type check.
 * Being a const below the page, it can be called only once the module has been evaluated.
 */
const makeLink = (label: string, url: Extract<keyof PortalPages, `/help/${string}`>) =>
  makeRow({ label, isLink: true, onClick: () => openPortalPage(url) });
