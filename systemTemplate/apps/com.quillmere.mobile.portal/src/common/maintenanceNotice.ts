import { util } from "#framework";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** A notice to all users that is in force now. */
export interface MaintenanceNotice {
  title: string;
  content: string;
  /** Empty when it has no picture. */
  pictureUrl: string;
  startTime: string;
  /** After so many milliseconds it closes by itself; without them it waits to be read. */
  shownFor?: number;
}

const TIMEOUT = 4;
const USUAL_SECONDS = 3;

const isYes = (value: unknown) => [true, "true", 1, "1"].includes(value as string);

/** Asks for the notice, and reports nothing when there is none or the service doesn't tell. */
export function fetchMaintenanceNotice(report: (notice?: MaintenanceNotice) => void) {
  const read = (text: string) => report(readNotice(util.stringToJson(text)));
  AjaxUtil.submit(
    methodUrl("APPMGR_POST_CHECKNOTICE"),
    { method: "post" },
    AjaxUtil.TYPE_POST,
    read,
    () => report(),
    TIMEOUT,
  );
}

function readNotice(reply: any): MaintenanceNotice | undefined {
  const message = reply?.data?.msg;
  if (!message || reply.exception || !isYes(reply.data.suc)) return undefined;
  const info = util.stringToJson(message.maintenance_info);
  if (!util.isJson(info)) return undefined;
  const { maintenance_title, imgAddress, start_time, shipSecond } = message;
  return {
    title: maintenance_title ?? "",
    content: info.content ?? "",
    pictureUrl: imgAddress ? methodUrl("APPMGR_POST_CHECKNOTICE_IMG") + imgAddress : "",
    startTime: start_time ?? "",
    shownFor: isYes(info.type) ? (Number(shipSecond) || USUAL_SECONDS) * 1000 : undefined,
  };
}
