/*
 * Passes recipients, subject and text one by one to a native mail object, which `show` then
 * presents, so the setters come first. Empty optional values aren't sent.
 */
import { NativeDevice } from "./nativeDevice.ts";

/** The phone's mail program with a message that is begun. */
export class Email extends NativeDevice {
  static override readonly twin = "NativeEmail";

  setTo(to: string) {
    this.send("setTo", to);
  }
  setCc(cc?: string | null) {
    if (cc) this.send("setCc", cc);
  }
  setBcc(bcc?: string | null) {
    if (bcc) this.send("setBcc", bcc);
  }
  setSubject(subject?: string | null) {
    if (subject) this.send("setSubject", subject);
  }
  setBody(body?: string | null) {
    if (body) this.send("setBody", body);
  }
  show() {
    this.send("show");
  }
}
