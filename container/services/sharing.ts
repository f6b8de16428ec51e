/*
 * Answers a page's calls for sharing, paying and signing in by delivering named events with a code
 * and a message. Sharing waits for the browser's dialog and reports its outcome; the payment and
 * sign-in calls answer at once that the program isn't installed.
 */
import { failed, NativeObject } from "../bridge/native.ts";

const SHARED = "0";
const CANCELLED = "-2";
const FAILED = "-1";

/** Shares with the browser's own dialog. */
export class shareBridge extends NativeObject {
  share(data: { title?: string; description?: string; content?: string; url?: string }) {
    const text = data.description ?? data.content;
    const answer = (code: string, message: string) => this.page.deliver("onWebchatResponse", [code, message]);
    if (!navigator.share) return answer(FAILED, "当前浏览器不支持分享");
    // Closing the dialog rejects with an `AbortError`, which is told as cancelled (-2); other
    // rejections count as failed (-1).
    navigator.share({ title: data.title, text, url: data.url }).then(
      () => answer(SHARED, ""),
      (error: Error) => answer(error.name === "AbortError" ? CANCELLED : FAILED, error.message),
    );
  }
}

/** Paying and signing in with other companies' programs, which aren't on this phone. */
class MissingProgram extends NativeObject {
  pay() {
    this.page.deliver("onWebPayResponsefailure", ["-1", "未安装该应用"]);
  }
  oauth() {
    this.page.deliver("onWebPayResponsefailure", ["-1", "未安装该应用"]);
  }
  isWeixinAvilible() {
    return failed("not installed");
  }
}
export class wxPayshareBridge extends MissingProgram {}
export class wxOAuthBridge extends MissingProgram {}
export class aliPayBridge extends MissingProgram {
  /**
   * Pages hear of this failure under a different event name; the rest is inherited.
   */
  override pay() {
    this.page.deliver("onALIPayResponsefailure", ["-1", "未安装该应用"]);
  }
}
