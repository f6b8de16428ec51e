/*
 * Shows one group's messages, newer ones first loaded and older ones on demand, with a search
 * above them. Once the page is opened, state.all is the unfiltered feed and state.shown the one on
 * screen; they are the same object unless a search is active. Requests go out through answersFor,
 * which ignores answers for a feed that has left the screen. Deleting, receiving or having read a
 * message sets hasChanged, which leave turns into a refresh of the main page.
 */
import { Orv, toast } from "#framework";
import { setTempIds } from "#library/documents/tempIdeas";
import { fill } from "#library/looks/layout";
import { makeSearchBox } from "#library/looks/searchBox";
import { titleBar, titleStyleControl } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { type BackResult, closePage, leavePage, onTold } from "#library/pages";
import { PORTAL_APP } from "#library/profile";
import { type MessageFeed, makeMessageFeed } from "./messages/messageFeed.ts";
import { makeMessageListView } from "./messages/messageListView.ts";
import { readMsgCount } from "./messages/messageRows.ts";

/** All messages of one group of the message tab, with a search. */
export default definePage("/main/msgList.html", { title: "" }, (page) => {
  const state = {
    group: "",
    all: makeMessageFeed(""),
    /** All messages, or what a search has found. */
    shown: makeMessageFeed(""),
    /** A message has been read while its page lies above. */
    needRefreshList: false,
    /** The main page has to load its lists again. */
    hasChanged: false,
  };

  const draw = (isEnd: boolean) => {
    const rows = state.shown.getRows();
    // No rows doesn't have to mean the end: while the feed isn't at its end, the list offers a tap
    // that looks further back.
    if (rows.length > 0) list.show(rows);
    else if (isEnd) list.showNothing();
    else list.say("点击继续查找更早的消息", loadMore);
  };
  /** Who looks at other messages by now doesn't hear how a request ended. */
  const answersFor = (feed: MessageFeed, isAsked: boolean, isMore = false) => {
    // The comparison runs when the answer arrives, so a search started in the meantime silences
    // the earlier feed's answer.
    const ifShown = (work: () => void) => feed === state.shown && work();
    return {
      onRows: (isEnd: boolean) =>
        ifShown(() => {
          draw(isEnd);
          if (isMore && isEnd) toast("没有更多数据了");
        }),
      onFailure: (code?: string) => ifShown(() => list.fail(isAsked && code !== undefined)),
    };
  };
  const loadMore = () => {
    list.wait();
    state.shown.loadNext(answersFor(state.shown, true, true));
  };
  const reload = (isAsked = false) => {
    list.wait();
    // The Set merges the two feeds when they are the same object, so that no request goes out
    // twice. During a search both are reloaded, but only the shown one draws.
    for (const feed of new Set([state.all, state.shown])) feed.reload(answersFor(feed, isAsked));
  };
  const show = (feed: MessageFeed) => {
    state.shown = feed;
    list.show(feed.getRows());
    list.view.setSelection(0);
    // A feed that has rows is shown without a request, so clearing a search brings the full list
    // back at once.
    if (feed.getRows().length > 0) return;
    list.wait();
    feed.reload(answersFor(feed, false));
  };

  const search = makeSearchBox({
    onSearch: (words) => show(makeMessageFeed(state.group, words)),
    onClear() {
      if (state.shown !== state.all) show(state.all);
    },
  });
  const list = makeMessageListView({
    refreshType: "all",
    reload,
    refreshLater() {
      state.needRefreshList = true;
      state.hasChanged = true;
    },
    onDeleted(id) {
      setTempIds(id);
      state.hasChanged = true;
      // During a search the message may stand in both feeds; left in state.all, it would reappear
      // when the search is cleared before the reload has answered.
      for (const feed of [state.all, state.shown]) feed.drop(id);
      list.show(state.shown.getRows());
      reload();
    },
  });
  list.view.addEvent("onPullDownRefreshing", () => {
    reload(true);
    readMsgCount();
  });
  list.view.addEvent("onPullUpRefreshing", loadMore);
  fill(page, [search.panel, list.view]);

  /** No document is open any more that came from a message. */
  const forgetOpened = () => {
    Orv.NF.clearIds();
    Orv.NF.clearApprovedId();
    state.needRefreshList = false;
  };
  const refresh = () => {
    state.hasChanged = true;
    reload();
    readMsgCount();
  };
  const leave = () => {
    if (state.hasChanged) closePage<"/main/msgList.html">("NFneedRefresh", "/main/mainPage.html");
    else leavePage();
    return true;
  };
  titleBar().backButton.addEvent("onClick", leave);
  page.addEvent("onPressBackKey", leave);
  page.addEvent("onBack", (result: BackResult) => {
    Orv.setCurrentAppId(PORTAL_APP);
    // Has to be worked out before forgetOpened, which resets needRefreshList.
    const isOutdated = result === "NFneedRefresh" || state.needRefreshList;
    forgetOpened();
    if (isOutdated) refresh();
  });
  page.addEvent("onMsgReceive", () => {
    forgetOpened();
    refresh();
  });
  // Only leaves a note here; the reload follows when this page is returned to.
  onTold("messageArrived", () => {
    state.needRefreshList = true;
  });
  return ({ title }) => {
    titleStyleControl(title);
    state.group = title;
    state.all = makeMessageFeed(title);
    show(state.all);
    readMsgCount();
  };
});
