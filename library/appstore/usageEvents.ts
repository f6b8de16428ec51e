import { Orv } from "#framework";
import { LOGINTYPE_OA, LOGINTYPE_UAM, readLoginType } from "../people/user.ts";
import { OA_APP, profile } from "../profile.ts";
import { methodUrl } from "../services/servers.ts";
import { identityOf } from "../services/usageLog.ts";
import { type AppInfo, TYPE_MICRO, typeWords } from "./appInfo.ts";

export const useTypes = { install: 1, uninstall: 2, open: 3 } as const;
type UseType = (typeof useTypes)[keyof typeof useTypes];

type UsedApp = Pick<AppInfo, "name"> & Partial<AppInfo>;

const endpoints: Record<string, "INSERTOAMICAPP" | "INSERTUAMMICAPP"> = {
  [LOGINTYPE_OA]: "INSERTOAMICAPP",
  [LOGINTYPE_UAM]: "INSERTUAMMICAPP",
};

/** Tells the statistics service what the signed-in person did with an app, under the names of the login type. */
function postUsage(event: Record<string, unknown> & { usetype: UseType }) {
  const loginType = readLoginType() ?? "";
  const endpoint = endpoints[loginType];
  if (!endpoint) return;
  new Orv.QuillmereSAS().postMicappEvent(methodUrl(endpoint), { ...event, ...identityOf(loginType) });
}

/** A part of an app that the statistics service counts as an app of its own. */
interface AppModule {
  appid: string;
  appname: string;
  appdesc: string;
  releasedate?: string;
  /** That of the OA app when it isn't given. */
  version?: string;
}

/** Reports that the user has opened a module, such as the list of documents to handle. */
export function reportModuleUse(module: AppModule) {
  const { releasedate = "2018-08-08 08:08:08", version = Orv.getAppConfig(OA_APP)?.appVersion ?? "" } =
    module;
  const common = { apptype: typeWords[TYPE_MICRO], region: "all", usetype: useTypes.open };
  postUsage({ ...module, releasedate, version, ...common });
}

/** Reports what was done with an app of the store. */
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
