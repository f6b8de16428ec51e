import { NativeObject } from "../bridge/native.ts";
import { Disk } from "../storage/disk.ts";

interface Asked {
  id: number;
}

interface MessageConfig {
  appId: string;
  msgType: string;
  url: string;
  notifyType?: unknown;
  audio: string;
}

/**
 * The phone's own store of pushed messages. Messages are kept by the message centre here, so it holds none; a
 * subscription has nothing to wait for.
 */
export class MsgModel extends NativeObject {
  register({ id }: Asked) {
    this.page.deliver(`${id}onSuccess`);
  }
  getNewMessageList({ id }: Asked) {
    this.page.deliver(`${id}onSuccess`, [[]]);
  }
  queryByType() {
    return [];
  }
  queryBySeqId() {
    return [];
  }
  queryByTypeUpSeqId() {
    return [];
  }
  queryByTypeLowerSeqId() {
    return [];
  }
  queryAllMsg() {
    return [];
  }
  deleteMsg() {
    return 0;
  }

  insertMsgConfg(config: MessageConfig) {
    this.#configs.set(`${config.appId}/${config.msgType}`, config);
    return 1;
  }
  deleteOneMsgConfig({ appId, msgType }: MessageConfig) {
    return this.#configs.delete(`${appId}/${msgType}`) ? 1 : 0;
  }
  findAllMsgConfig({ appId }: MessageConfig) {
    return [...this.#configs.values()].filter((config) => config.appId === appId);
  }

  get #configs() {
    return this.phone.part(Disk).area<MessageConfig>("messageConfigs");
  }
}

/** What needs a push service of the phone's maker, which a browser doesn't have. */
for (const method of ["subscribe", "unSubscribe", "unSubscribeAll", "setAlias", "removeAlias"]) {
  Object.defineProperty(MsgModel.prototype, method, {
    value(this: MsgModel, { id }: Asked) {
      this.page.deliver(`${id}onFailure`);
    },
  });
}
