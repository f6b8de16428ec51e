import { Orv } from "#framework";
import { profile } from "../profile.ts";
import { methodUrl } from "../servers.ts";
import { identityOf } from "../usageLog.ts";
import { LOGINTYPE_OA, LOGINTYPE_UAM, readLoginType } from "../user.ts";
import { type AppInfo, typeWords } from "./appInfo.ts";

export const useTypes = { install: 1, uninstall: 2, open: 3 } as const;
type UseType = (typeof useTypes)[keyof typeof useTypes];

type UsedApp = Pick<AppInfo, "name"> & Partial<AppInfo>;

const endpoints: Record<string, "INSERTOAMICAPP" | "INSERTUAMMICAPP"> = {
  [LOGINTYPE_OA]: "INSERTOAMICAPP",
  [LOGINTYPE_UAM]: "INSERTUAMMICAPP",
};

/** Tells the statistics service what the signed-in person did with an app, under the names of the login type. */
export function postUsage(event: Record<string, unknown> & { usetype: UseType }) {
  const loginType = readLoginType() ?? "";
  const endpoint = endpoints[loginType];
  if (!endpoint) return;
  new Orv.QuillmereSAS().postMicappEvent(methodUrl(endpoint), { ...event, ...identityOf(loginType) });
}

/** The same for an app of the store. */
export function statisMicappInfo(app: UsedApp, useType: UseType) {
  postUsage({
    appid: app.appId || app.id,
    appname: app.name,
    version: app.ver,
    apptype: typeWords[app.type ?? ""],
    releasedate: releaseTime(app.releaseDate),
    appdesc: app.summary,
    region: "",
    usetype: useType,
  });
}

/** The OA app's events know the day only. */
function releaseTime(date = "") {
  if (!date) return "";
  return profile().name === "oa" ? `${date.slice(0, 10)} 00:00:00` : date.replace("T", " ");
}
