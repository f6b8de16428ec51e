/*
 * Supplies a list's header and footer and turns the list's pull events into visible feedback. The
 * base class offers empty hooks and trigger distances; the default one draws an arrow, a busy
 * wheel and texts. A pull goes from start through scrolling to its end point and release, with its
 * state kept separately for each direction. Loading is passed on to the list after a short delay,
 * and the reset that follows a reload puts the list back. The list must hand itself over before
 * asking for header and footer.
 */
import { Component, type Settings } from "../core/component.ts";
import { formatDate } from "../core/dates.ts";
import { setTimeout } from "../core/events.ts";
import { RotateAnimation } from "./animation.ts";
import { Progress } from "./controls.ts";
import { Image } from "./image.ts";
import { Label } from "./label.ts";
import type { ListView } from "./listView.ts";
import { Panel } from "./panel.ts";

export type PullType = "pullDown" | "pullUp";

/**
 * What a list asks for its header and footer and tells of each pull. The distances are the trigger points.
 * It is never drawn itself, so it takes no model id of its own and doesn't cross the bridge.
 */
export class Scroller extends Component {
  declare __listviewId: number;
  declare pullDownEndDistance: string | number;
  declare pullDownDistance: string | number;
  declare pullUpEndDistance: string | number;
  declare pullUpDistance: string | number;
  /** Both are given by the list that takes the scroller. */
  declare getListview: () => ListView;
  declare fireLoadMore: (type: PullType) => void;

  override init({ modelId }: Settings) {
    this.__listviewId = modelId;
    this.pullDownEndDistance = "90";
    this.pullDownDistance = "150";
    this.pullUpEndDistance = "2";
    this.pullUpDistance = "2";
  }

  toJSON() {
    // JSON.stringify leaves out a property whose toJSON gives undefined, so a scroller held by a
    // serialised object adds nothing to the text.
    return undefined;
  }

  getHeader() {
    return new Panel({ width: "100%", height: "80" });
  }
  getFooter() {
    return new Panel({ width: "100%", height: "80" });
  }
  /**
   * The list calls these hooks by the name of the event, so the names must match its event list.
   * They are empty so that a scroller overrides just the ones it needs.
   */
  onStartScrollDown(_deltaY?: number) {}
  onScrollDown(_deltaY: number) {}
  onEndScrollDown(_deltaY?: number) {}
  onScrollDownRelease(_deltaY: number) {}
  onStartScrollUp(_deltaY?: number) {}
  onScrollUp(_deltaY: number) {}
  onEndScrollUp(_deltaY?: number) {}
  onScrollUpRelease(_deltaY: number) {}
  onLoadMore(_type: PullType) {}
  onResetScroller() {}
}

/** The parts of a pull's feedback: a busy wheel, an arrow over it and a text. */
interface Feedback {
  row: Panel;
  spinner: Progress;
  arrow: Image;
  prompt: Label;
}

type PullState = "none" | "under way" | "will load";

/**
 * Used for the header's size, the list's negative top padding and the scroll position held while
 * loading; the three have to agree.
 */
const HEADER_HEIGHT = 80;
const TIME_PATTERN = "yyyy年MM月dd日  hh:mm";

/** The scroller of every list that brings none: an arrow that turns, a busy wheel and the last loading time. */
export class DefaultScroller extends Scroller {
  declare header: Feedback;
  declare footer: Feedback;
  declare footerBox: Panel;
  declare lastUpdate: Label;
  declare turn: RotateAnimation;
  declare pullDown: PullState;
  declare pullUp: PullState;
  /**
   * Outlives `pullUp`, which the release sets back to "none", because the later reset still has to
   * know that the footer was opened.
   */
  declare isFooterOpen: boolean;
  /**
   * The distance reported by the previous downward scroll event, 0 between pulls.
   */
  declare lastDistance: number;
  declare lastTime?: string;

  override init(settings: Settings) {
    super.init(settings);
    this.pullUpEndDistance = "90";
    this.pullUpDistance = "20";
    this.pullDown = "none";
    this.pullUp = "none";
    this.isFooterOpen = false;
    this.lastDistance = 0;
    this.turn = new RotateAnimation({
      fromDegrees: 0,
      toDegrees: 180,
      duration: 200,
      pivotX: 0.5,
      pivotY: 0.5,
    });
  }

  override getHeader() {
    const list = this.getListview();
    // Needs getListview, which the list assigns before it calls this. The negative padding equals
    // the header's height, and String() lets both true and "true" count.
    if (String(list.content.enablePullDown) === "true") list.setPaddingTop(`-${HEADER_HEIGHT}`);
    const prompt = new Label({ value: "下拉更新", fontSize: "18" });
    this.lastUpdate = new Label({ value: "最后更新:-", fontSize: "14" });
    const texts = new Panel({ marginLeft: "20", hAlign: "center", layout: "VBox" });
    texts.add(prompt);
    texts.add(this.lastUpdate);
    const row = new Panel({ id: "myhead", ...feedbackRow, height: HEADER_HEIGHT });
    // The pull handlers use these parts, so a subclass that replaces getHeader without calling
    // this one must fill `header` itself or override those handlers too.
    this.header = { row, spinner: new Progress({ width: 30, height: 30 }), arrow: makeArrow(), prompt };
    for (const part of [this.header.spinner, this.header.arrow, texts]) row.add(part);
    const header = new Panel({ height: HEADER_HEIGHT, width: "100%" });
    header.add(row);
    return header;
  }

  override getFooter() {
    // The list copies the distances after asking for the footer, so this number is what reaches
    // its content.
    this.pullUpDistance = 20;
    const row = new Panel({ ...feedbackRow, height: 0 });
    this.footer = {
      row,
      spinner: new Progress({ width: 30, height: 30, color: "#CFCFCF" }),
      arrow: makeArrow(),
      prompt: new Label({ marginLeft: 20, value: "上拉加载......", fontSize: "18" }),
    };
    for (const part of [this.footer.spinner, this.footer.arrow, this.footer.prompt]) row.add(part);
    // Box and row both start at height 0, so the footer takes no room until somebody pulls up.
    this.footerBox = new Panel({ height: 0, width: "100%" });
    this.footerBox.add(row);
    return this.footerBox;
  }

  override onStartScrollDown() {
    this.pullDown = "under way";
    this.header.row.setDisplay(true);
    this.ready(this.header, "下拉更新");
    // Before the first load the label keeps its dash. The time set by a pull up is shown here as
    // well, since both directions share it.
    if (this.lastTime) this.lastUpdate.setValue(`最后更新:${this.lastTime}`);
  }
  override onScrollDown(deltaY: number) {
    // The events carry the whole distance so far, but the list is moved by the difference. With
    // reports of 10 and then 25 it moves by -10 and then by -15, -25 in all.
    this.getListview().scrollByY(this.lastDistance - deltaY);
    this.lastDistance = deltaY;
  }
  override onEndScrollDown() {
    this.turnArrow(this.header, "释放刷新");
    this.pullDown = "will load";
  }
  override onScrollDownRelease(_deltaY: number) {
    // Without this the next pull's first step would be reckoned from where this one ended.
    this.lastDistance = 0;
    // A pull that got far enough leaves the list at -80, with the header in view until the reset.
    // A shorter one goes straight back to -1.
    if (this.pullDown === "will load") this.getListview().scrollToY(-HEADER_HEIGHT);
    else if (this.pullDown === "under way") {
      this.header.prompt.setValue("正在加载..");
      this.getListview().scrollToY(-1);
    }
    this.pullDown = "none";
  }

  override onStartScrollUp() {
    this.isFooterOpen = true;
    this.pullUp = "under way";
    this.ready(this.footer, "上拉更新..");
  }
  override onScrollUp(_deltaY: number) {
    this.setFooterHeight("80");
  }
  override onEndScrollUp() {
    this.turnArrow(this.footer, "释放刷新...");
    this.pullUp = "will load";
  }
  override onScrollUpRelease(_deltaY: number) {
    this.lastDistance = 0;
    if (this.pullUp === "under way") {
      this.footer.prompt.setValue("上拉加载..");
      this.getListview().scrollToY(-1);
    }
    this.pullUp = "none";
  }

  override onLoadMore(type: PullType) {
    const feedback = type === "pullUp" ? this.footer : this.header;
    feedback.prompt.setValue("正在刷新...");
    // The delay comes first here, unlike in the built-in function. The list's load handler runs
    // only after 500 or 600 milliseconds, while the lines below switch from arrow to wheel at
    // once.
    setTimeout(type === "pullUp" ? 600 : 500, () => this.fireLoadMore(type));
    feedback.arrow.setVisibility(false);
    feedback.spinner.setVisibility(true);
    feedback.arrow.clearAnimation();
    // Taken when loading is announced, not when it has finished; the label shows it at the start
    // of the next pull down.
    this.lastTime = formatDate(new Date(), TIME_PATTERN);
  }

  override onResetScroller() {
    // With no footer open the list itself is scrolled back, even if no pull took place. Otherwise
    // closing the footer is enough and the list isn't scrolled.
    if (!this.isFooterOpen) return this.getListview().scrollToY(-1);
    this.isFooterOpen = false;
    this.setFooterHeight("0");
  }

  /**
   * Undoes what onLoadMore left behind: the wheel is hidden and the arrow seen again.
   */
  private ready({ arrow, spinner, prompt }: Feedback, text: string) {
    spinner.setVisibility(false);
    prompt.setValue(text);
    arrow.setVisibility(true);
  }
  private turnArrow({ arrow, prompt }: Feedback, text: string) {
    // One animation object serves the arrows of header and footer, so the arrow is cleared before
    // it is given the animation again.
    arrow.clearAnimation();
    arrow.addAnimation(this.turn);
    arrow.startAnimation();
    prompt.setValue(text);
  }
  private setFooterHeight(height: string) {
    // The row lies inside the box, so both heights have to change together.
    this.footer.row.setHeight(height);
    this.footerBox.setHeight(height);
  }
}

const feedbackRow = { hAlign: "center", layout: "HBox", width: "100%", vAlign: "middle" } as const;

/** The arrow lies over the busy wheel; one of the two is seen. */
const makeArrow = () =>
  new Image({ height: "40", width: "30", src: "/images/widgets/listview/headArrow.png", marginLeft: -30 });
