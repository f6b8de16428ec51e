import { NativeObject } from "../bridge/native.ts";

interface BackId {
  backId: string;
}

/** The management of company phones. A browser isn't managed: it is on no list, and binds to anyone. */
export class serverBridge extends NativeObject {
  checkInBlacklist({ backId }: BackId) {
    this.page.deliver(backId, [false]);
  }
  bindDevice({ backId }: BackId) {
    this.page.deliver(backId, [true]);
  }
  unbindDevice({ backId }: BackId) {
    this.page.deliver(backId, [true]);
  }
}
