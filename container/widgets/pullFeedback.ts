/*
 * Builds the two kinds of pull end that PullGesture drives: one draws its own arrow, spinner and
 * words, the other shows an element it is given and passes each phase to the list as an event. The
 * gesture asks canPull before a pull begins, then calls start, move, arm or disarm as the distance
 * changes, and release last.
 */
import { isFalse, isTrue } from "./layout.ts";
import type { PullEnd } from "./pullGesture.ts";
import type { WidgetBase } from "./widgetBase.ts";

const make = (className: string, text = "") => {
  const element = document.createElement("span");
  element.className = className;
  element.textContent = text;
  return element;
};

interface Words {
  pull: string;
  release: string;
  load: string;
}

const down: Words = { pull: "下拉更新", release: "释放刷新", load: "正在刷新..." };
const up: Words = { pull: "上拉加载", release: "释放加载", load: "正在加载..." };

/** The container's own feedback: lists with a "refreshType" hear only that they are to load. */
export function ownEnd(list: WidgetBase, side: "top" | "bottom"): PullEnd {
  const [words, event] = side === "top" ? [down, "onPullDownRefreshing"] : [up, "onPullUpRefreshing"];
  const text = make("pull-text", words.pull);
  const feedback = make(`pull pull-${side}`);
  feedback.append(make("pull-arrow"), make("spinner"), text);
  feedback.setAttribute("role", "status");
  const turn = (isArmed: boolean) => {
    feedback.classList.toggle("armed", isArmed);
    text.textContent = isArmed ? words.release : words.pull;
  };
  return {
    feedback,
    canPull() {
      const { refreshType, enablePullDown, enablePullUp, events } = list.content;
      // Without a listener for the event nobody would load, so the pull doesn't even begin.
      if (!events.includes(event)) return false;
      if (side === "top") return Boolean(refreshType) && !isFalse(enablePullDown);
      // The top opens for any refresh type that is set, the bottom only for "all".
      return refreshType === "all" && !isFalse(enablePullUp);
    },
    start: () => turn(false),
    move() {},
    arm: () => turn(true),
    disarm: () => turn(false),
    release(_distance, isArmed) {
      // A pull let go too early keeps its words while it slides back and tells the list nothing.
      if (!isArmed) return;
      // These words stay until the next pull starts, which puts the first ones back.
      text.textContent = words.load;
      list.fire(event);
    },
  };
}

const events = {
  top: {
    start: "onStartScrollDown",
    move: "onScrollDown",
    arm: "onEndScrollDown",
    release: "onScrollDownRelease",
    load: "pullDown",
  },
  bottom: {
    start: "onStartScrollUp",
    move: "onScrollUp",
    arm: "onEndScrollUp",
    release: "onScrollUpRelease",
    load: "pullUp",
  },
};

/** The feedback that the page's scroller draws in the list's header or footer; it hears of each phase. */
export function scrollerEnd(list: WidgetBase, side: "top" | "bottom", drawn: HTMLElement): PullEnd {
  const names = events[side];
  const feedback = make(`pull pull-${side}`);
  feedback.append(drawn);
  return {
    feedback,
    canPull: () => isTrue(side === "top" ? list.content.enablePullDown : list.content.enablePullUp),
    start: () => list.fire(names.start),
    // The distance is the finger's way, not the smaller shift of the rows: when they have moved 60
    // pixels and the end arms, about 132 is reported. The move event of that step comes before the
    // arm event.
    move: (distance) => list.fire(names.move, Math.round(distance)),
    arm: () => list.fire(names.arm),
    // The scroller knows no way back from here but a new start.
    disarm: () => list.fire(names.start),
    release(distance, isArmed) {
      // Every release is reported, armed or not; the request to load follows it only when the pull
      // went far enough.
      list.fire(names.release, Math.round(distance));
      if (isArmed) list.fire("onLoadMore", names.load);
    },
  };
}
