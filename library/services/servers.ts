import { log, Orv, perPage } from "#framework";
import { readCompanyFlag } from "../people/user.ts";
import { profile } from "../profile.ts";
import { type EndpointKey, type EndpointKind, families, unifiedOperations } from "./endpoints.ts";

const BANK = "1";
const GROUP = "2";

const hasBankAccount = () => readCompanyFlag() === BANK;

/** The servers of this installation. */
export const servers = perPage(() => {
  const config = Orv.getClientConfig();
  const SERVERGROUP = `${config.apiGatewayAddress}/oa/api`;
  const SERVERBANK = `${config.apiGatewayAddress}/oa-xc/api`;
  log("server", hasBankAccount() ? "银行" : "集团");
  return {
    /** The OA back end of the signed-in account, which the user may bind while pages are open. */
    get SERVER() {
      return hasBankAccount() ? SERVERBANK : SERVERGROUP;
    },
    SERVERGROUP,
    SERVERBANK,
    safetyURL: `${config.apiGatewayAddress}/krvt/oauth/api`,
    UAM_DOMAIN: `${config.apiGatewayAddress}/uam/api`,
    AUTHCENTER: `${config.authCenterGatewayAddress}/authcenter/api`,
    PUSH_SERVER: `${config.portalApiUrl}/msg`,
    STATISTIC_ANALYSIS: `${config.portalApiUrl}/app/statistics`,
    PUSHMESSAGEURL: `${config.portalApiUrl}/message/api`,
    portalApiUrl: config.portalApiUrl,
    fileServiceAddress: config.fileServiceAddress,
    updateServerAddress: config.updateServerAddress,
    INTRANETURL: config.INTRANETURL,
    LAWSERVER: config.LAWSERVER,
  };
});

export type Server = keyof ReturnType<typeof servers>;

/** Operations that a sign-in page has pointed at another back end. */
const repointed = perPage(() => new Map<EndpointKey, string>());

interface Endpoint {
  kind: EndpointKind;
  users: string;
  server: Server;
  /** All that follows the server's address. */
  path: string;
}

const endpoints = new Map<string, Endpoint>(
  families.flatMap(({ kind, users, server, path, suffix, operations }) =>
    Object.entries(operations).map(([key, operation]) => [
      key,
      { kind, users, server, path: path + operation + suffix },
    ]),
  ),
);

function findEndpoint(key: EndpointKey): Endpoint {
  const endpoint = endpoints.get(key)!;
  if (endpoint.users === "both" || endpoint.users === profile().name) return endpoint;
  throw new Error(`${key} is not among the operations of this app (library/services/endpoints.ts)`);
}

/** The full address of a service's operation. */
export function methodUrl(key: EndpointKey): string {
  const { server, path } = findEndpoint(key);
  return repointed().get(key) ?? servers()[server] + path;
}

/** What a request to that address does; nothing for services that aren't in the table, such as an installed app's own. */
export function kindOf(address: string): EndpointKind | undefined {
  const [place] = address.split("?") as [string];
  if (place.startsWith(servers().UAM_DOMAIN)) return "signsIn";
  return [...endpoints.values()].find(({ path }) => place.endsWith(path))?.kind;
}

/** The unified-authentication addresses, as `setIfUrl` of `uam` takes them. */
export function uamconf(): Record<keyof typeof unifiedOperations, string> {
  const entries = Object.entries(unifiedOperations);
  const address = (operation: string) => `${servers().UAM_DOMAIN}/api/${operation}.shtml`;
  return Object.fromEntries(entries.map(([key, operation]) => [key, address(operation)])) as ReturnType<
    typeof uamconf
  >;
}

/** Without a known flag the address has no server, and the container refuses the request. */
const backEndOf = (flag?: string) => {
  if (flag === BANK) return servers().SERVERBANK;
  return flag === GROUP ? servers().SERVERGROUP : "";
};

function point(flag: string, ...keys: EndpointKey[]) {
  for (const key of keys) repointed().set(key, backEndOf(flag) + findEndpoint(key).path);
}

/** Sends this page's SMS-code and sign-in requests to the back end "1" (bank) or "2" (group). */
export const refreshOALoginServer = (flag: string) =>
  point(flag, "TARNOA_POST_VERIFYCODE", "TARNOA_POST_CHECKLOGIN");

/** The same for the request of a chosen department's user record. */
export const refreshOAGetUserInfo = (flag: string) => point(flag, "TARNOA_POST_GETUSERINFO");

/** The other company's back end holds the other half of a document that is split between the two. */
function onOppositeServer(key: EndpointKey): string {
  const flag = readCompanyFlag();
  return backEndOf(flag === BANK ? GROUP : flag === GROUP ? BANK : undefined) + findEndpoint(key).path;
}

export const getOppositeOAMsgUrl = () => onOppositeServer("TARNOA_POST_GETFLOWMSG");
export const getOppositeOAFileDownloadUrl = () => onOppositeServer("TARNOA_GET_FILEDOWNLOAD");
export const getOppositeOAFileListUrl = () => onOppositeServer("TARNOA_POST_FILELISTDOWN");
export const getOppositeOAOfficeSaveUrl = () => onOppositeServer("TARNOA_POST_WEBOFFICESAVE");

/** Empty when it isn't known where the user's account lives. */
export function getMailUrl(): string {
  const server = backEndOf(readCompanyFlag());
  return server && server + findEndpoint("TARNOA_GET_GETMAIL").path;
}

/** Stands between the address of the commercial-secret system and the token with which it is opened. */
export const SHANGMIADDRESS = "/#/index?token=";
