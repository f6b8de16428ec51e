import { NativeService } from "../core/nativeService.ts";

const PACKAGE = "com.talvexon.orv.client.core.nativeAbility";

/** Reports usage to the statistics service; nobody waits for an answer, and a lost record stays lost. */
export class QuillmereSAS extends NativeService {
  static override readonly twin = `${PACKAGE}.QuillmereSAS`;

  postTraceEvent(url: string, record: object) {
    this.send("postTraceEvent", { url, data: record });
  }
  postMicappEvent(url: string, record: object) {
    this.send("postMicappEvent", { url, data: record });
  }
}

export class UMSAgent extends NativeService {
  static override readonly twin = `${PACKAGE}.UMSAgent`;

  postEvent(eventId: string, label: string, json: unknown) {
    this.send("postEvent", { eventId, label, json });
  }
  bindUser(userId: string) {
    this.send("bindUser", { userId });
  }
}
