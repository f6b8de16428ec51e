import { util } from "#framework";
import { sendFile, type Upload } from "#library/files/pictureUpload";
import { methodUrl } from "#library/services/servers";
import { getSubChannels } from "../service/channels.ts";
import { type IntranetReply, isGranted } from "../service/requests.ts";
import { readSiteId } from "../service/session.ts";

/** What a work is published as: the place of its kind among the channels of the community. */
export type WorkKind = "photographs" | "story" | "film";

const places: Record<WorkKind, number> = { photographs: 0, story: 1, film: 3 };

/** The community has four kinds of works. Where a site has others, the service finds out by itself. */
function readClassId(kind: WorkKind): string {
  const channels = getSubChannels("澄人驿站");
  return channels.length === 4 ? String(channels[places[kind]]!.channelId) : "";
}

/** Files go to the service before the work that they belong to; only the work itself is signed. */
export function uploadOf(kind: WorkKind, type: "image" | "media", timeout?: number): Upload {
  const [siteId, classId] = [readSiteId(), readClassId(kind)];
  const address = methodUrl(type === "image" ? "UPLOADIMAGE" : "UPLOADVIDEO");
  return {
    address: `${address}?siteId=${siteId}&classId=${classId}&type=${type}`,
    fields: { siteId, ...(type === "media" && { classId, type }) },
    timeout,
  };
}

/** A picture or film as the service keeps it: what a work names to show it. */
export interface StoredFile {
  address: string;
  resId: string;
}

/** Nothing when the service hasn't taken the file. */
export function readStored(reply: IntranetReply): StoredFile | undefined {
  const address = reply.data?.imageUrl ?? reply.data?.fileUrl;
  return isGranted(reply) && address ? { address, resId: String(reply.data.resId) } : undefined;
}

/** Sends a file of the phone. What has been refused has no `stored`. */
export function sendToService(
  upload: Upload,
  path: string,
  onAnswer: (stored?: StoredFile) => void,
  onSilence: () => void,
) {
  const read = (text: string) => {
    const reply = util.stringToJson(text);
    onAnswer(util.isJson(reply) ? readStored(reply as IntranetReply) : undefined);
  };
  sendFile(upload, { name: "filename", value: path }, read, onSilence);
}
