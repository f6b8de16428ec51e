/*
 * Records voice and plays sound, each through a native twin. Replies come back as booleans through
 * `isTrue` or as values through `ask`. The recorder can take its path from the settings and gets
 * its handler when it is stopped, while the player remembers what it last started so that it can
 * resume.
 */
import type { Settings } from "../core/component.ts";
import type { Handler } from "../core/events.ts";
import { NativeDevice } from "./nativeDevice.ts";

/** A voice recorder. */
export class Recorder extends NativeDevice {
  static override readonly twin = "com.talvexon.orv.client.baseauth.Record";

  override init(settings: Settings) {
    super.init(settings);
    // An empty string isn't skipped: only a missing path leaves the native side's own setting
    // alone.
    if (settings.path !== undefined && settings.path !== null) this.setPath(settings.path);
  }
  setPath(path: string) {
    this.send("setPath", path);
  }
  getPath() {
    return this.ask("getPath");
  }
  setMaxTime(time: unknown) {
    return this.isTrue("setMaxTime", time);
  }
  getMaxTime() {
    return this.ask("getMaxTime");
  }
  getRecordTime() {
    return this.ask("getRecordTime");
  }
  startRecord() {
    this.send("startRecord");
  }
  isRecord() {
    return this.isTrue("isRecord");
  }
  /** The handler hears when the recording is saved. */
  stopRecord(callback?: Handler) {
    // Registered before the call, so that an answer given at once isn't lost.
    this.registerHandler("onSuccess", callback);
    this.send("stopRecord");
  }
}

export class AudioPlay extends NativeDevice {
  static override readonly twin = "com.talvexon.orv.client.baseauth.AudioPlay";

  start(url: string, isLooping?: unknown, callback?: Handler) {
    // Kept for `resume`, even when the native side then refuses to start.
    Object.assign(this.content, { url, isLooping });
    if (callback) this.addEvent("onStop", callback);
    return this.isTrue("start", { url, isLooping });
  }
  resume() {
    const { url, isLooping } = this.content;
    // Resuming is another `start` with the remembered values. It passes no callback, so the
    // `onStop` handler isn't added a second time. If nothing was started before, it gives false
    // without a native call.
    return url ? this.start(url, isLooping) : false;
  }
  seekTo(seconds: number) {
    return this.isTrue("seekTo", seconds);
  }
  pause() {
    return this.isTrue("pause");
  }
  stop() {
    return this.isTrue("stop");
  }
  getDuration() {
    return this.ask("getDuration");
  }
  getStatus() {
    // The native method is named `getState`.
    return this.ask("getState");
  }
  getCurrentPosition() {
    return this.ask("getCurrentPosition");
  }
  isLooping() {
    return this.isTrue("isLooping");
  }
  setVolume(volume: unknown) {
    // Returns the native reply itself, not a boolean as `seekTo` does.
    return this.ask("setVolume", volume);
  }
  getVolume() {
    return this.ask("getVolume");
  }
  volumeUp() {
    return this.ask("volumeUp");
  }
  volumeDown() {
    return this.ask("volumeDown");
  }
}
