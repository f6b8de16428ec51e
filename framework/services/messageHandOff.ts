import { log } from "../core/basics.ts";
import { Ajax } from "./ajax.ts";
import { Preferences } from "./preferences.ts";

const NONE = "0";

const read = (store: string, key: string) => Preferences.open(store)?.get(key);
const write = (store: string, key: string, value: unknown) => void Preferences.open(store)?.put(key, value);

const IDS = "talvexon_nf_ids";
const APPROVED = "talvexon_nf_approvedId";
const ADDRESS = "talvexon_nf_url";

const hasIds = (ids: unknown) => Boolean(ids) && ids !== NONE;

/**
 * What the portal tells the other app when it opens a document from a message: which message, and where to
 * return. That lasts until `clearIds`; the ids that are still to be marked as read are kept apart from it, since
 * an unread message is marked at once, while its document is still being worked on.
 */
export const NF = {
  init: (url: string) => write(ADDRESS, "url", url),
  getUrl: () => read(ADDRESS, "url"),
  /** Takes and gives the JSON text of a list. */
  setIds(ids: string) {
    write(IDS, "ids", ids);
    write(IDS, "unmarkedIds", ids);
  },
  getIds: () => read(IDS, "ids"),
  clearIds: () => NF.setIds(NONE),
  setApprovedId: (id: string) => write(APPROVED, "approvedId", id),
  getApprovedId: () => read(APPROVED, "approvedId"),
  clearApprovedId: () => write(APPROVED, "approvedId", NONE),
  setFromPage: (path: string) => write(IDS, "fromPage", path),
  getFromPage: () => read(IDS, "fromPage"),
  isFromNF: () => hasIds(NF.getIds()),

  /**
   * Marks the message as read, once: whatever comes of it, the ids aren't sent again. Without a reply, which leaves
   * open whether it was marked, `onFailure` hears "0".
   */
  readMsg(onSuccess?: () => unknown, onFailure?: (reason?: string) => unknown) {
    const ids = read(IDS, "unmarkedIds");
    if (!hasIds(ids)) return void onFailure?.("nfids can not be null");
    // Not when the answer comes: the ids may be another message's by then.
    write(IDS, "unmarkedIds", NONE);
    const fail = (reason: string, code?: string) => {
      log(`删除消息失败：${reason}`);
      onFailure?.(...(code === "0" ? [code] : []));
    };
    const request = new Ajax();
    request.setAction(NF.getUrl());
    request.add("ids", ids);
    request.submit(
      (reply) => {
        if (reply !== "true" && reply !== "1") return fail(reply);
        onSuccess?.();
      },
      (code, message) => fail(`${code}:${message}`, code),
    );
  },
};
