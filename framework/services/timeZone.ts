import { log, uuid } from "../core/basics.ts";
import { Component } from "../core/component.ts";
import { perPage } from "../core/context.ts";
import { addEvent, type Handler } from "../core/events.ts";
import { BridgeUtil } from "../core/results.ts";

/** Puts events into the phone's calendar and takes them out. */
export class TimeZone extends Component {
  saveContactEvent(event: object, ok?: Handler, fail?: Handler) {
    this.change("saveContactEvent", event, ok, fail);
  }
  removeContactEvent(event: object, ok?: Handler, fail?: Handler) {
    this.change("removeContactEvent", event, ok, fail);
  }
  private change(method: string, timezoneEvent: object, ok?: Handler, fail?: Handler) {
    const funcId = method + uuid();
    log("framework", addEvent(`${funcId}Success`, ok));
    log("framework", addEvent(`${funcId}Fail`, fail));
    BridgeUtil.invokeBridgeMethod("timeZoneBridge", method, { timezoneEvent, funcId });
  }
}

const shared = perPage(() => new TimeZone());

/** The same with one object for the whole page. */
export const calendarEvents = {
  saveContactEvent: (event: object, ok?: Handler, fail?: Handler) =>
    shared().saveContactEvent(event, ok, fail),
  removeContactEvent: (event: object, ok?: Handler, fail?: Handler) =>
    shared().removeContactEvent(event, ok, fail),
};
