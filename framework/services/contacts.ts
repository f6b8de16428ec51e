import { log, uuid } from "../core/basics.ts";
import { addEvent, type Handler } from "../core/events.ts";
import { BridgeUtil } from "../core/results.ts";

/** Asks the address book; the answer comes to the ids that begin with a new one. */
function ask(method: string, name: string, handlers: Record<string, Handler | undefined>, value?: object) {
  const funcId = name + uuid();
  for (const [ending, handler] of Object.entries(handlers)) {
    if (handler) log("framework", addEvent(funcId + ending, handler));
  }
  BridgeUtil.invokeBridgeMethod("contactsBridge", method, { ...value, funcId });
}

/** The phone's own address book. */
export const Contacts = {
  findAll: (handler: Handler) => ask("findAll", "findContactsSuccess", { "": handler }),
  asyncFindAll: (handler: Handler) => ask("asyncFindAll", "findContactsSuccess", { "": handler }),
  findByName: (name: string, handler: Handler) =>
    ask("findByName", "findByNameSuccess", { "": handler }, { name }),
  asyncFindByName: (name: string, handler: Handler) =>
    ask("asyncFindByName", "findByNameSuccess", { "": handler }, { name }),
  saveContact: (contact: object, onSuccess?: Handler, onFailure?: Handler) =>
    ask("saveContact", "saveContact", { Success: onSuccess, Fail: onFailure }, { contact }),
};
