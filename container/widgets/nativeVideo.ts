/*
 * Puts a video element into a panel and passes the page's calls on to it. The page hears
 * "onVideoStop" when the film ends by itself or is stopped while playing, but not when it is
 * paused.
 */
import { isFalse, isTrue } from "./layout.ts";
import { NativePanel } from "./nativePanel.ts";

/** A film with the browser's own controls. */
export class NativeVideo extends NativePanel {
  #player = document.createElement("video");

  override look() {
    const { classes, style } = super.look();
    return { classes: `${classes} video`, style };
  }

  override fill() {
    const player = this.#player;
    player.controls = true;
    player.playsInline = true;
    if (isFalse(this.content.enableFullScreen)) player.setAttribute("controlslist", "nofullscreen");
    player.autoplay = isTrue(this.content.autoPlay);
    player.onended = () => this.fire("onVideoStop");
    this.element.append(player);
    // Draws the panel's children, which therefore stand after the player.
    super.fill();
    if (this.content.url) this.setUrl(this.content.url);
  }

  setUrl(address: string) {
    this.#player.src = this.phone.resources.url(this.page.appId, address);
  }
  resetUrl(address: string) {
    // Asked before the address changes, since loading a new source pauses the player.
    const isPlaying = !this.#player.paused;
    this.setUrl(address);
    if (isPlaying) this.start();
  }
  start() {
    // The browser may refuse to play, for instance before the user has touched the page; that is
    // logged and not thrown.
    this.#player.play().catch((error) => this.phone.log.write("warn", "video", String(error)));
  }
  pause() {
    this.#player.pause();
  }
  stop() {
    // A film that has run to its end is already paused, so stopping it then isn't told a second
    // time.
    const wasPlaying = !this.#player.paused;
    this.#player.pause();
    this.#player.currentTime = 0;
    if (wasPlaying) this.fire("onVideoStop");
  }
}
