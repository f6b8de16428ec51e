/*
 * Gathers a message piece by piece and hands it over as a mailto address when show is called. The
 * setters may come in any order, and a repeated one replaces the earlier value.
 */
import { NativeObject } from "../bridge/native.ts";
import { addressOf, handOver } from "../device/handOver.ts";

/** Begins a message in the mail program of the computer or phone. */
export class NativeEmail extends NativeObject {
  #to = "";
  /**
   * Holds just the fields that a page has set.
   */
  #fields: Record<string, string> = {};

  setTo(to: string) {
    this.#to = to;
  }
  setCc(cc: string) {
    this.#fields.cc = cc;
  }
  setBcc(bcc: string) {
    this.#fields.bcc = bcc;
  }
  setSubject(subject: string) {
    this.#fields.subject = subject;
  }
  setBody(body: string) {
    this.#fields.body = body;
  }
  show() {
    const href = addressOf("mailto", this.#to, this.#fields);
    handOver(this.page, {
      title: this.#to || "新建邮件",
      text: this.#fields.subject,
      href,
      action: "写邮件",
    });
  }
}
