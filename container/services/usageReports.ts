import { NativeObject } from "../bridge/native.ts";
import { RequestLanes } from "../phone/requestLanes.ts";
import { isWebAddress, withoutQuery } from "../storage/webAddress.ts";

/** A silent service is given up after so many milliseconds, or it would keep its connection for good. */
const LONGEST_WAIT = 10_000;

interface Report {
  url: string;
  data: unknown;
}

/** Posts usage records; one that gets lost isn't sent again, and never troubles the user. */
export class QuillmereSAS extends NativeObject {
  postTraceEvent(report: Report) {
    this.#post(report);
  }
  postMicappEvent(report: Report) {
    this.#post(report);
  }

  #post({ url, data }: Report) {
    const { phone } = this;
    const lose = (reason: unknown) =>
      phone.log.write("warn", "statistics", `${withoutQuery(String(url))}: ${reason}`);
    if (!isWebAddress(url)) return lose("not a web address");
    if (!phone.conditions.get("isOnline")) return lose("offline");
    const headers = { "Content-Type": "application/json" };
    const signal = AbortSignal.timeout(LONGEST_WAIT);
    const request = { method: "POST", headers, body: JSON.stringify(data), signal };
    const send = () => phone.fetch(url, request);
    phone.part(RequestLanes).send(send, signal).catch(lose);
  }
}

/** The analytics agent; no server is set for it, so its events end here. */
export class UMSAgent extends NativeObject {
  postEvent() {}
  bindUser() {}
}
