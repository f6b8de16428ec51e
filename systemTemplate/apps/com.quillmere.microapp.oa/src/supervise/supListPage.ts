/*
 * Shows two cards: a ring chart with the counts of the items by status, and the first few followed
 * items. Each card fetches its own data and handles its own failure, so one can fail while the
 * other works. The chart is drawn by supPie.web.ts inside a web view: counts go in through
 * renderPie, and a tapped slice comes back as openStatusQuery. The followed items are fetched
 * again on coming back to the page, the counts are not.
 */
import { Orv } from "#framework";
import { reportModuleUse } from "#library/appstore/usageEvents";
import { diyAlert } from "#library/looks/dialogs";
import { makeEmptyNote, makeWaitingPage, withRetry } from "#library/looks/emptyNote";
import { column, fill, picture, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";
import { readLoginFields } from "#library/people/user";
import { fetchItems, fetchSupervision, readOrgId, readUserId } from "./service.ts";
import { statuses } from "./statuses.ts";

const CHART_HEIGHT = 300;
const INSET = 12;
/**
 * The number of slots in the card. It also sets the least height of the panel, so the card hardly
 * changes its size when the rows come.
 */
const FOLLOWED = 5;

/** How the items in the person's charge stand, and the first ones that they follow. */
export default definePage("/supervise/supListPage.html", { title: "督办" }, (page) => {
  const chart = makeChart();
  const followed = makeFollowed();
  page.add(
    column(
      { isScrolling: true, backgroundColor: color.ground },
      makeCard(
        makeHeading("/images/supervise/sup_query.png", "我的分管事项", "全部", () =>
          openOaPage("/supervise/supQuery.html", { type: "all" }),
        ),
        chart,
      ),
      makeCard(
        makeHeading("/images/supervise/sup_focus.png", "我的关注事项", "更多", () =>
          openOaPage("/supervise/supAttentionList.html"),
        ),
        followed.panel,
      ),
      column({ height: INSET }),
    ),
  );
  page.addEvent("onBack", followed.load);
  // Only the followed items are asked for here; the chart starts by itself once its web view has
  // finished loading.
  return () => {
    followed.load();
    reportModuleUse({
      appid: "com.quillmere.oa.microapp.supervise",
      appname: "督办事件",
      appdesc: "澜启通内督办事件功能",
    });
  };
});

const makeCard = (...parts: Parameters<typeof fill>[1]) =>
  row(
    { padding: [0, INSET], marginTop: 8 },
    column({ backgroundColor: color.paper, cornerRadius: corner.card }, ...parts),
  );

const makeHeading = (icon: string, title: string, link: string, onClick: () => void) =>
  row(
    { height: rowHeight.tap, padding: [0, INSET], onClick },
    picture(icon, 20),
    text(title, { width: "100%", marginLeft: 8, fontBold: true }),
    text(link, { ...font.note, color: color.green }),
  );

/** A note in place of something that hasn't come; a tap tries again. */
const makeRetry = (words: string, retry: () => void) =>
  makeEmptyNote({ value: withRetry(words) }, { padding: [24, INSET], onClick: retry });

function makeChart() {
  const view = new Orv.WebView({
    width: "100%",
    height: CHART_HEIGHT,
    url: "local://supervise/supPie.htm",
    canOpenPages: "false",
  });
  const note = column({ display: "none" });
  const wheel = column({ position: "relative", top: 0, left: 0 }, makeWaitingPage());
  // Also the retry after a failure, so it first undoes what explain has hidden and shown.
  const load = () => {
    note.setDisplay(false);
    view.setDisplay(true);
    wheel.setDisplay(true);
    const fields = { userId: readUserId(), orgId: readOrgId() };
    fetchSupervision("TARNOA_POST_GETPIECOUNTDATA", fields, show, explain);
  };
  // Without a total the answer is of no use and counts as a failure. A total of 0 passes and gives
  // an empty ring.
  const show = (counts: Record<string, unknown>) => {
    if (counts.totalCount === undefined) return explain();
    wheel.setDisplay(false);
    // Encoded twice because renderPie takes text and parses it itself: the inner call makes the
    // JSON, the outer one a quoted string for the script. A total of 3 is sent as
    // renderPie("{\"totalCount\":3}").
    view.execute(`renderPie(${JSON.stringify(JSON.stringify(counts))})`);
  };
  const explain = () => {
    const words = "获取饼状图数据异常";
    view.setDisplay(false);
    wheel.setDisplay(false);
    // Emptied first, or each failed retry would add one more note.
    note.removeAll();
    note.add(makeRetry(words, load));
    note.setDisplay(true);
    diyAlert(words);
  };
  // renderPie has to exist in the view before counts can be drawn, so the request waits for the
  // view.
  view.onFinished(load);
  view.answer("openStatusQuery", (code: unknown) => {
    // A code that isn't among the statuses opens nothing.
    const status = statuses.find((known) => known.code === code);
    if (status) openOaPage("/supervise/supQuery.html", { type: status.code });
  });
  return column({}, view, wheel, note);
}

interface FollowedItem {
  beanId: string;
  beanTitle: string;
  beanType: string;
}

function makeFollowed() {
  const panel = column({ minHeight: FOLLOWED * rowHeight.one, paddingBottom: 8 }, makeWaitingPage());
  // requests numbers the calls of load; hasCome tells whether a list, even an empty one, has ever
  // been shown.
  const state = { requests: 0, hasCome: false };
  // Fills all five slots whatever the number of items: with two items the last three stay blank
  // and can't be tapped, and from the sixth on items are left out.
  const show = (items: FollowedItem[]) => {
    state.hasCome = true;
    panel.removeAll();
    if (items.length === 0) panel.add(makeEmptyNote({ value: "暂无关注事项" }, { padding: [48, INSET] }));
    else
      fill(
        panel,
        Array.from({ length: FOLLOWED }, (_, index) => makeSlot(items[index])),
      );
  };
  // Once a list has been shown, a failed refresh leaves it in place and only the alert tells of
  // it. Before that, the note with the retry takes the place of the waiting sign.
  const explain = () => {
    const words = "获取关注列表数据异常";
    if (!state.hasCome) {
      const retry = () => {
        panel.removeAll();
        panel.add(makeWaitingPage());
        load();
      };
      panel.removeAll();
      panel.add(makeRetry(words, retry));
    }
    diyAlert(words);
  };
  const load = () => {
    state.requests += 1;
    // Keeps this call's own number. If a second load starts before the first is answered, the
    // first compares 1 with 2 and is dropped, its failure included.
    const { requests } = state;
    // An earlier answer that comes late knows less.
    const isLatest = () => requests === state.requests;
    fetchItems<FollowedItem>(
      "TARNOA_POST_CAREFLOWLIST",
      { orgId: readOrgId(), ...readLoginFields() },
      ({ rows }) => isLatest() && show(rows),
      () => isLatest() && explain(),
    );
  };
  return { panel, load };
}

/** A row that keeps its place when there is nothing to show in it. */
const makeSlot = (item?: FollowedItem) =>
  column(
    { padding: [0, INSET] },
    row(
      {
        height: rowHeight.one - 1,
        onClick: item && (() => openOaPage("/supervise/supDetail.html", { id: item.beanId })),
      },
      text(item?.beanTitle, { width: "100%", singleLine: true }),
      text(item?.beanType, { ...font.caption, color: color.quiet, marginLeft: 8 }),
    ),
    new Orv.Image({ src: "/images/supervise/sup_dotted_line.png", width: "100%", height: 1 }),
  );
