import { reportModuleUse } from "#library/appstore/usageEvents";
import { diyAlert } from "#library/looks/dialogs";
import { readShared, share, tellPages } from "#library/pages";
import { portalConst } from "#library/services/usageLog";
import { channelTables, MAIN_SITE } from "../../intranet/service/channels.ts";
import { readSiteId } from "../../intranet/service/session.ts";
import type { TitleAction } from "../mainShell.ts";

/** The first branch site, for those who may see one. */
const readBranchSite = () => readShared("siteIdArray")?.[1];

const isOnBranchSite = () => readSiteId() !== MAIN_SITE;

/** What the title bar shows over the intranet tab, by its site and its channel. */
export function describeIntranet(): { title: string; left?: TitleAction; right?: TitleAction } {
  const branch = readBranchSite();
  const isOnBranch = isOnBranchSite();
  const title = isOnBranch && branch ? `澄岭内网-${branch.siteName}` : "澄岭内网";
  const channel = channelTables[readShared("index") ?? 0];
  if (channel === "澄人驿站") return { title, right: "publish" };
  // Before the sites are known there is nothing to search. A site without its channels can be left for another one.
  if (channel !== "首页" || !readShared("siteIdArray")?.length) return { title };
  return {
    title,
    left: isOnBranch ? "branchSite" : branch ? "mainSite" : undefined,
    right: "searchIntranet",
  };
}

/** Goes from the main site to the branch site and back; false when there is no other site. */
export function switchSite(): boolean {
  const branch = readBranchSite();
  if (!isOnBranchSite() && !branch) {
    diyAlert("您没有可查看的分站信息！");
    return false;
  }
  share("siteId", isOnBranchSite() ? MAIN_SITE : String(branch!.siteId));
  tellPages("refreshList", null);
  return true;
}

/** The intranet counts as an app of its own. */
export function reportIntranetUse() {
  reportModuleUse({
    appid: "com.quillmere.mobile.intranet",
    appname: "内网微应用",
    version: portalConst.PORLTAL_VERSION,
    releasedate: "2021-12-01 14:30:00",
    appdesc: "内网微应用",
  });
}
