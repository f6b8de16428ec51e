/*
 * Simulates a fingerprint check with a prompt whose sensor is a button. The phone's "fingerprint"
 * condition decides the outcome, and results reach the page as onResponseSuccess or
 * onResponsefailure events, the latter with a code and a message. One prompt at a time belongs to
 * an instance.
 */
import { NativeObject } from "../bridge/native.ts";
import { element } from "../device/element.ts";
import { icon } from "../device/icons.ts";
import { Prompt } from "../device/prompt.ts";

const CANCELLED = "0";
const MISMATCH = "1";
const LOCKED_OUT = "7";
const UNUSABLE = "100";
const TRIES = 5;

/** The system's fingerprint prompt. It stays open after a finger that doesn't match. */
export class FingerprintBridge extends NativeObject {
  #prompt?: Prompt;

  openTouchID({ titleValue }: { titleValue: string }) {
    // Closes the prompt of an earlier call, so that two never stand on top of each other.
    this.#prompt?.close();
    if (this.phone.conditions.get("fingerprint") === "none") return this.#fail(UNUSABLE, "指纹不可用");
    const prompt = new Prompt(this.page, "sheet fingerprint", () => this.#fail(CANCELLED, "用户取消"));
    const hint = element("p", { role: "status" }, "请触摸指纹传感器");
    const sensor = element(
      "button",
      { className: "sensor", ariaLabel: "指纹传感器" },
      icon("fingerprint", 48),
    );
    // Counted per prompt, so opening a new one starts again from zero.
    let tries = 0;
    sensor.onclick = () => {
      // Read at each touch, so a condition changed while the prompt is open takes effect.
      if (this.phone.conditions.get("fingerprint") === "match") {
        prompt.close();
        return this.page.deliver("onResponseSuccess");
      }
      tries += 1;
      hint.textContent = "指纹不匹配，请重试";
      // Touches 1 to 4 that don't match report a mismatch and leave the prompt open; the fifth
      // closes it and reports the lockout.
      if (tries < TRIES) {
        this.#fail(MISMATCH, "指纹不匹配");
        // The page may have given up and opened another one; the prompt doesn't outlast that.
        window.setTimeout(() => this.phone.stack.top !== this.page && prompt.close());
        return;
      }
      prompt.close();
      this.#fail(LOCKED_OUT, "尝试次数过多，请稍后重试");
    };
    // Takes the same way out as the back button.
    const cancel = element("button", { onclick: () => prompt.pressBack() }, "取消");
    this.#prompt = prompt.show(element("h1", {}, titleValue || "指纹验证"), sensor, hint, cancel);
  }

  #fail(code: string, message: string) {
    this.page.deliver("onResponsefailure", [code, message]);
  }
}
