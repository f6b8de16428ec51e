import { perPage, toast } from "#framework";
import type { Channel } from "#library/intranetPages";
import { chooseDepartment } from "#library/looks/chooseOne";
import { diyAlert } from "#library/looks/dialogs";
import { readShared, share } from "#library/pages";
import { userPreference } from "#library/people/user";
import { recordsOf } from "#library/services/askOa";
import type { OnFailure } from "#library/services/requests";
import { buildChannels, MAIN_SITE } from "./channels.ts";
import {
  type Fields,
  type IntranetReply,
  type IntranetUser,
  isGranted,
  signAjaxRequest,
} from "./requests.ts";

type Action = () => void;

/** What a step towards the session can do next. */
interface Way {
  goOn: Action;
  /** The words stand in place of what is missing, and the person is told them unless `isTold`. */
  fail: (words: string, isTold?: boolean) => void;
  /** Nobody is asked anything on a tab that they have left. */
  mayAsk: () => boolean;
}

type Step = (way: Way) => void;

export const readSiteId = () => readShared("siteId") ?? MAIN_SITE;

/** Every main page begins anew: another person may have signed in, or the same one for another organisation. */
export function forgetIntranetSession() {
  share("isSignedOut", false);
  share("siteId", MAIN_SITE);
  share("siteIdArray", []);
  share("channels", { siteId: "", tops: [] });
  share("index", 0);
  userPreference().put("intranetUserInfo", "");
}

const SILENT = "连接内网服务超时";
const CHOOSE = "请选择部门";

/** Without a code the person has been told already. */
const silent =
  ({ fail }: Way): OnFailure =>
  (code) =>
    fail(SILENT, !code);

interface Organisation {
  instCode: string;
  instName: string;
  trueName: string;
  /** "0" for one that is in use. */
  isDetele: string | number;
}

const findOrganisation: Step = (way) => {
  const { goOn, fail, mayAsk } = way;
  const choose = ({ instCode, instName, trueName }: Organisation) => {
    const user: IntranetUser = { userDeptID: instCode, userDeptName: instName, userName: trueName };
    userPreference().put("intranetUserInfo", user);
    signAjaxRequest(
      "LOGINLOG",
      {},
      () => {},
      (code) => code && toast("连接内网统计服务失败！"),
    );
    goOn();
  };
  const read = ({ success, data }: IntranetReply) => {
    const organisations = recordsOf<Organisation>(data);
    if (success !== "success" || organisations.length === 0) return fail("内网没有查到您的信息！");
    const active = organisations.filter(({ isDetele }) => String(isDetele) === "0");
    if (active.length === 0) return fail("您的机构信息在内网已停用，请联系内网管理员");
    if (active.length === 1) return choose(active[0]!);
    if (!mayAsk()) return fail(CHOOSE, true);
    const rows = active.map((organisation) => ({ deptName: organisation.instName, organisation }));
    chooseDepartment(
      rows,
      ({ organisation }) => choose(organisation),
      () => fail(CHOOSE, true),
    );
  };
  signAjaxRequest("STAFFORG", {}, read, silent(way));
};

const fetchSites: Step = (way) => {
  const read = (reply: IntranetReply) => {
    const sites = recordsOf<{ siteId: string; siteName: string }>(reply.data);
    if (!isGranted(reply) || sites.length === 0) return way.fail(reply.msg || "获取内网站点信息失败");
    share("siteIdArray", sites);
    share("siteId", MAIN_SITE);
    way.goOn();
  };
  signAjaxRequest("SITEINFO", {}, read, silent(way));
};

const fetchChannels: Step = (way) => {
  const siteId = readSiteId();
  const read = (reply: IntranetReply) => {
    if (!isGranted(reply) || !Array.isArray(reply.data))
      return way.fail("没有获取到频道数据，请联系内网项目组");
    share("channels", { siteId, tops: buildChannels(recordsOf<Channel>(reply.data), siteId) });
    way.goOn();
  };
  signAjaxRequest("CHANNELLISTURL", { siteId }, read, silent(way));
};

/** What is still missing; nothing when the session is there. */
function nextStep(): Step | undefined {
  if (!userPreference().get("intranetUserInfo")) return findOrganisation;
  if (!readShared("siteIdArray")?.length) return fetchSites;
  return readShared("channels")?.siteId === readSiteId() ? undefined : fetchChannels;
}

interface Waiting {
  onReady: Action;
  onFailure: (words: string) => void;
  isShown: () => boolean;
}

const session = perPage(() => ({ waiting: [] as Waiting[] }));

/**
 * Sees to it that the person's organisation, their sites and the channels of the present one are known: for the
 * intranet's tab and for pages that open without it. What is there already isn't asked for again, and what has
 * failed is. The person is told of a failure; `onFailure` gets the words to show in place of what is missing. A page
 * that may be out of sight by then passes `isShown`, and begins again when somebody comes back to it.
 */
export function ensureIntranetSession(
  onReady: Action,
  onFailure: (words: string) => void = () => {},
  isShown = () => true,
) {
  const { waiting } = session();
  waiting.push({ onReady, onFailure, isShown });
  if (waiting.length > 1) return;
  const mayAsk = () => waiting.some((page) => page.isShown());
  const fail = (words: string, isTold = false) => {
    if (!isTold && mayAsk()) diyAlert(words);
    for (const page of waiting.splice(0)) page.onFailure(words);
  };
  const goOn = () => {
    const step = nextStep();
    if (step) return step({ goOn, fail, mayAsk });
    for (const page of waiting.splice(0)) page.onReady();
  };
  goOn();
}

/** What almost every request says of the place that it asks about. */
export const withSite = (fields: Fields = {}): Fields => ({ siteId: readSiteId(), ...fields });
