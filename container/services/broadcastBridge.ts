import { NativeObject } from "../bridge/native.ts";
import type { OpenPage } from "../pages/openPage.ts";

interface Receiver {
  page: OpenPage;
  type: string;
  backId: string;
}

/** Who listens for broadcasts, in the order in which they began to. */
class Receivers {
  list: Receiver[] = [];
}

/** Named events between open pages, and the system's notifications. */
export class broadcastBridge extends NativeObject {
  registReceiveBroadCast({ type, backId }: Receiver) {
    this.phone.part(Receivers).list.push({ page: this.page, type, backId });
  }
  sendBroadCast({ type, param }: { type: string; param?: unknown }) {
    for (const receiver of this.phone.part(Receivers).list) {
      if (receiver.type === type) receiver.page.deliver(receiver.backId, [param]);
    }
  }

  notification({ title, content }: { title: string; content: string }) {
    this.phone.notices.banner(title, content);
  }

  override destroy() {
    const receivers = this.phone.part(Receivers);
    receivers.list = receivers.list.filter(({ page }) => page !== this.page);
  }
}
