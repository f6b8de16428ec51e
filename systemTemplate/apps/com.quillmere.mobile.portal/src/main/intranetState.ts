import { reportModuleUse } from "#library/appstore/usageEvents";
import { diyAlert } from "#library/looks/dialogs";
import { readShared, share, tellPages } from "#library/pages";
import { portalConst } from "#library/services/usageLog";
import type { TitleAction } from "./mainShell.ts";

const MAIN_SITE = "3";
/** The channels with a button of their own in the title bar. */
const [FRONT_PAGE, COMMUNITY] = [0, 6];

/** The first branch site, for those who may see one. */
const readBranchSite = () => readShared("siteIdArray")?.[1];

const isOnBranchSite = () => readShared("siteId") !== MAIN_SITE;

/** What the title bar shows over the intranet tab, by its site and its channel. */
export function describeIntranet(): { title: string; left?: TitleAction; right?: TitleAction } {
  const branch = readBranchSite();
  const isOnBranch = isOnBranchSite();
  const title = isOnBranch && branch ? `澄岭内网-${branch.siteName}` : "澄岭内网";
  const channel = readShared("index");
  if (channel === COMMUNITY) return { title, right: "publish" };
  if (channel !== FRONT_PAGE) return { title };
  return {
    title,
    left: isOnBranch ? "branchSite" : branch ? "mainSite" : undefined,
    right: "searchIntranet",
  };
}

export const resetSite = () => share("siteId", MAIN_SITE);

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
