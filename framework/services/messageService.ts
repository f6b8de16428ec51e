/*
 * Sends requests about pushed messages, subscriptions and message settings to one native model.
 * Operations with a later answer go through `start`, which ties their handlers to a fresh id; the
 * others use the reply of `ask` at once, mostly parsed by `read`. Switching the push itself on or
 * off goes straight to the bridge, past the model.
 */
import { callText, orvBridge } from "../core/bridge.ts";
import { Component } from "../core/component.ts";
import { getObjectUUId } from "../core/context.ts";
import { addEvent, type Handler } from "../core/events.ts";
import { stringToJson } from "../core/json.ts";

const MODEL = "com.talvexon.orv.client.core.component.msg.MsgModel";

const ask = (method: string, value?: object) => orvBridge.fireMsgMethod(MODEL, callText(method, value));
const read = (method: string, value?: object) => stringToJson(ask(method, value));

/** Starts an operation whose answer comes later, under a number that no model object has. */
function start(method: string, onSuccess?: Handler, onFailure?: Handler, value?: object) {
  // A new id for each operation keeps the answers of overlapping calls apart. With the id 57 the
  // success handler listens to "57onSuccess".
  const id = getObjectUUId();
  if (onSuccess) addEvent(`${id}onSuccess`, onSuccess);
  if (onFailure) addEvent(`${id}onFailure`, onFailure);
  // Sent last, when the handlers are in place. `value` is spread after `id` and would replace it
  // if it had an `id` of its own; the callers here pass only a topic or an alias.
  ask(method, { id, ...value });
}

/** The phone's own store of pushed messages, and what the phone is subscribed to. */
export class MessageService extends Component {
  registerToken(onSuccess?: Handler, onFailure?: Handler) {
    start("register", onSuccess, onFailure);
  }
  getMessageList(onSuccess?: Handler, onFailure?: Handler) {
    start("getNewMessageList", onSuccess, onFailure);
  }
  subscribe(topic: string, onSuccess?: Handler, onFailure?: Handler) {
    start("subscribe", onSuccess, onFailure, { topic });
  }
  joinGroup(topic: string, onSuccess?: Handler, onFailure?: Handler) {
    // Groups are plain topics, so joining one and subscribing to it are the same.
    this.subscribe(topic, onSuccess, onFailure);
  }
  unSubscribe(topic: string, onSuccess?: Handler, onFailure?: Handler) {
    start("unSubscribe", onSuccess, onFailure, { topic });
  }
  removeFromGroup(topic: string, onSuccess?: Handler, onFailure?: Handler) {
    this.unSubscribe(topic, onSuccess, onFailure);
  }
  unSubscribeAll(onSuccess?: Handler, onFailure?: Handler) {
    start("unSubscribeAll", onSuccess, onFailure);
  }
  setAlias(alias: string, onSuccess?: Handler, onFailure?: Handler) {
    start("setAlias", onSuccess, onFailure, { alias });
  }
  removeAlias(onSuccess?: Handler, onFailure?: Handler) {
    start("removeAlias", onSuccess, onFailure);
  }

  findMessageByType(type: unknown) {
    return read("queryByType", { type });
  }
  findMessageById(seqId: unknown) {
    return read("queryBySeqId", { seqId });
  }
  findMessage(type: unknown, seqId: unknown, direction?: string) {
    // Any direction other than ">", a missing one included, asks for the lower ids.
    return read(direction === ">" ? "queryByTypeUpSeqId" : "queryByTypeLowerSeqId", { type, seqId });
  }
  /** An empty list comes back as its text. */
  findAllMessage() {
    const reply = ask("queryAllMsg");
    // "[]" has two characters and is returned as a string; from three characters on the reply is
    // parsed. Callers have to expect both.
    return reply.length < 3 ? reply : stringToJson(reply);
  }
  deleteMessage(seqId: unknown) {
    return read("deleteMsg", { seqId });
  }

  insertMsgConfig(
    appId: string,
    msgType: string,
    url: string,
    notifyType?: unknown,
    audio?: string,
  ): boolean {
    // An empty `audio` gets the default sound too, not only a missing one.
    const config = { appId, msgType, url, audio: audio || "/a.wav", notifyType };
    // "1" gives true and "0" false; text that isn't a number becomes NaN, which is not above 0,
    // and so gives false too.
    return Number(ask("insertMsgConfg", config)) > 0;
  }
  deleteOneMsgConfig(appId: string, msgType: string): boolean {
    return Number(ask("deleteOneMsgConfig", { appId, msgType })) > 0;
  }
  findAllMsgConfig(appId: string) {
    return read("findAllMsgConfig", { appId });
  }

  /** Whether pushed messages reach this phone, until the app starts again. */
  startPushMsg() {
    orvBridge.startPushMsg();
  }
  stopPushMsg() {
    orvBridge.stopPushMsg();
  }
}
