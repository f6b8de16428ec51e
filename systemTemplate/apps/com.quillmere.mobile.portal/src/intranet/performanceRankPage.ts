import { makeEmptyPage, makeWaitingPage, withRetry } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { failureWords } from "#library/services/requests";
import { defineChannel } from "./channel.ts";
import { installSubTabs } from "./looks/subTabs.ts";
import type { ChartGroup } from "./ranking/charts.ts";
import { makeChartGroups, makeTurns } from "./ranking/chartView.ts";
import { branchTabs, type CompanyTab, groupTabs } from "./ranking/companies.ts";
import { MAIN_SITE } from "./service/channels.ts";
import { isGranted, signAjaxRequest } from "./service/requests.ts";
import { readSiteId, withSite } from "./service/session.ts";

/** The group's income and profit, and who leads: a tab for each company whose figures could be had. */
export default defineChannel("业绩排行", () => {
  const panel = column({ height: "100%" });
  const state = {
    tabs: groupTabs,
    figures: new Map<CompanyTab, ChartGroup[]>(),
    /** What has been asked for and not answered yet. */
    waiting: new Set<CompanyTab>(),
  };

  const draw = (code?: string) => {
    const shown = state.tabs.filter((tab) => state.figures.has(tab));
    panel.removeAll();
    if (shown.length === 0) {
      panel.add(makeEmptyPage({ value: withRetry(failureWords(code, "获取数据失败")) }, load));
      return;
    }
    const turns = makeTurns(shown, (tab) => makeChartGroups(state.figures.get(tab)!));
    const names = shown.map(({ label }) => label);
    fill(panel, [installSubTabs(names, turns.show).panel, column({ isScrolling: true }, turns.panel)]);
  };

  /** Asks for what isn't there yet, all at once, and shows it when the last answer has come. */
  const loadMissing = () => {
    const missing = state.tabs.filter((tab) => !state.figures.has(tab));
    const waiting = new Set(missing);
    state.waiting = waiting;
    const finish = (tab: CompanyTab, groups?: ChartGroup[], code?: string) => {
      // A newer load, perhaps for another site, has its own.
      if (waiting !== state.waiting) return;
      if (groups) state.figures.set(tab, groups);
      waiting.delete(tab);
      if (waiting.size > 0) return;
      const isNews = state.figures.size === 0 || missing.some((one) => state.figures.has(one));
      if (isNews) draw(code);
    };
    for (const tab of missing) {
      const { operation, channelCode, read } = tab;
      signAjaxRequest(
        operation,
        withSite({ channelCode }),
        (reply) => finish(tab, isGranted(reply) ? read(reply) : undefined),
        (code) => finish(tab, undefined, code),
      );
    }
  };
  const load = () => {
    state.tabs = readSiteId() === MAIN_SITE ? groupTabs : branchTabs;
    state.figures.clear();
    panel.removeAll();
    panel.add(makeWaitingPage());
    loadMissing();
  };
  return { panel, load, comeBack: () => state.waiting.size === 0 && loadMissing() };
});
