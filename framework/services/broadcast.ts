import { log, uuid } from "../core/basics.ts";
import { Component } from "../core/component.ts";
import { addEvent, type Handler } from "../core/events.ts";
import { BridgeUtil } from "../core/results.ts";

const BRIDGE = "broadcastBridge";

export class BroadCast extends Component {
  override send(type: string, param?: unknown) {
    const paramIsObject = typeof param === "object";
    return BridgeUtil.invokeBridgeMethod(BRIDGE, "sendBroadCast", { type, param, paramIsObject });
  }
  receive(type: string, handler: Handler) {
    const backId = addEvent(`registReceiveBroadCastOK${uuid()}`, handler);
    log("framework", backId);
    BridgeUtil.invokeBridgeMethod(BRIDGE, "registReceiveBroadCast", { backId, type });
  }
  notify(title: string, content: string) {
    BridgeUtil.invokeBridgeMethod(BRIDGE, "notification", { title, content });
  }
}

/** Named events that reach every open page of all apps that listens for them. */
export const Broadcast = {
  send: (type: string, param?: unknown) => void new BroadCast().send(type, param),
  receive: (type: string, handler: Handler) => new BroadCast().receive(type, handler),
};

/** Shows a notification of the system. */
export const notify = (title: string, content: string) => new BroadCast().notify(title, content);
