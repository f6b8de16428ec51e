/*
 * Draws either a busy wheel or a progress bar, as the barType given at construction decides. The
 * progress stays in content as page code gave it, and it is turned into a number through units
 * each time it is compared, told or drawn. Setting it redraws the bar first and then tells the
 * page, if the number has changed.
 */
import { units } from "./layout.ts";
import { View } from "./nativeView.ts";
import { addSetters } from "./widgetBase.ts";

/** The busy wheel, or a bar that shows how far something has come. */
export class NativeProgress extends View {
  #bar = document.createElement("span");

  private get isBar() {
    return this.node.content.constructionInfo?.barType === "progressBar";
  }

  override look() {
    const { color, trackTintColor, progressTintColor } = this.content;
    if (!this.isBar) return { classes: "spinner", style: color ? `color:${color};` : "" };
    const track = trackTintColor ? `--track:${trackTintColor};` : "";
    return {
      classes: "progress-bar",
      style: track + (progressTintColor ? `--done:${progressTintColor};` : ""),
    };
  }

  override fill() {
    this.element.setAttribute("role", "progressbar");
    // A wheel never gets the bar into its element; setProgress on it still stores the value, fires
    // and sizes the detached span.
    if (!this.isBar) return;
    this.element.append(this.#bar);
    this.show();
  }

  setProgress(progress: unknown) {
    const former = units(this.content.progress);
    this.content.progress = progress;
    this.show();
    if (former !== units(progress)) this.fire("onChange", units(progress));
  }
  getProgress() {
    return units(this.content.progress);
  }
  start() {
    this.element.classList.remove("paused");
  }
  pause() {
    this.element.classList.add("paused");
  }
  stop() {
    this.pause();
  }

  private show() {
    // The limits hold for the drawing only: 130 is drawn as 100%, while content keeps what was
    // given.
    const progress = Math.min(100, Math.max(0, units(this.content.progress)));
    this.#bar.style.width = `${progress}%`;
    this.element.ariaValueNow = String(progress);
  }
}

addSetters(NativeProgress, {
  setColor: "color",
  setTrackTintColor: "trackTintColor",
  setProgressTintColor: "progressTintColor",
});
