/*
 * Signs a demo account in by requests alone, then opens the page a test wants. startSignedIn
 * starts a phone on a page made by signInPage, whose onLoad calls signInAs. That takes the unified
 * or the OA way, and both end in the same finish, which prepares the app and fetches screen rights
 * before the wanted page opens. Callbacks chain the steps, since later requests need earlier
 * replies, and the steps leave their results in the user preferences.
 */
import { accounts, firstPassword, smsCode } from "#demo/data/accounts";
import { Orv, util } from "#framework";
import { userPreference } from "#library/people/user";
import { OA_APP, PORTAL_APP } from "#library/profile";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl, refreshOAGetUserInfo, refreshOALoginServer, uamconf } from "#library/services/servers";
import { gettoken, getUAMInfo, toUamUser } from "#library/services/serviceTokens";
import { initApp } from "../systemTemplate/apps/com.quillmere.mobile.portal/src/appstore/initApp.ts";
import { fetchScreenRights } from "../systemTemplate/apps/com.quillmere.mobile.portal/src/common/signIn/screenRightsRequest.ts";
import { type Person, type StartOptions, startPhone } from "./phone.ts";

type Action = () => void;

const store = (key: string, value: unknown) => void userPreference().put(key, value);

/**
 * Parses the reply before read gets it. A failure throws with the URL and code instead of calling
 * done, so the sign-in stops there.
 */
function post(url: string, fields: Record<string, unknown>, read: (reply: any) => void) {
  const fail = (code?: string) => {
    throw new Error(`signing in: ${url} failed with ${code}`);
  };
  AjaxUtil.submit(url, fields, AjaxUtil.TYPE_POST, (text) => read(util.stringToJson(text)), fail);
}

/**
 * Page code that signs a demo account in as the sign-in pages do, by requests and without a touch. An account
 * with a unified one signs in with that, unless `asOa` says otherwise.
 */
export function signInAs(name: string, done: Action, { asOa = false } = {}) {
  const account = accounts.find((known) => known.name === name);
  if (!account) throw new Error(`no such demo account: ${name}`);
  Orv.uam.setIfUrl(uamconf());
  for (const key of ["istip", "isSSOtip", "isintro"]) store(key, "NO");
  store("isAgreePrivacyPolicy1.0", true);
  store("needGoBackFromTimeOutAction", "false");
  const finish = () => {
    initApp();
    fetchScreenRights(done);
  };
  if (account.unified && !asOa) signInUnified(name, finish);
  else signInOa({ name, password: firstPassword, phoneNumber: account.phone }, finish);
}

const makeToken = () => util.md5(`${Math.random()}`);

/**
 * The token must be the one sent with the login request. For userID "7" and flag "2", both
 * "7_companyFlag" and "7_curCompanyFlag" become "2".
 */
function storeOaAccount(token: string, user: { userID: string }, flag: string) {
  store("_secret", token);
  store("userinfo", JSON.stringify(user));
  for (const key of ["companyFlag", "curCompanyFlag"]) store(`${user.userID}_${key}`, flag);
}

function signInOa(credentials: { name: string; password: string; phoneNumber: string }, done: Action) {
  post(methodUrl("OAGETADDTESSURL"), credentials, ({ thisService }) => {
    const flag = thisService ? "2" : "1";
    // Comes before the login's methodUrl call, so that address is looked up with the server
    // already chosen by the flag.
    refreshOALoginServer(flag);
    const token = makeToken();
    const request = { ...credentials, messageCode: smsCode, token, encryption: "1", type: "oaLogin" };
    const finish = (user: { userID: string }) => {
      storeOaAccount(token, user, flag);
      store("password", credentials.password);
      store("currentLoginType", "OA");
      getUAMInfo(done);
    };
    post(methodUrl("TARNOA_POST_CHECKLOGIN"), request, (user) => {
      // A userID means the login is complete. Otherwise deptId must be a text: "12,15" gives "12",
      // and a single "12" stays as it is.
      if (user.userID) return finish(user);
      // Who has several departments signs in to the first one.
      const { name: userName, password, phoneNumber } = credentials;
      const deptId = user.deptId.split(",")[0];
      const proof = { userName, password, phoneNumber, authCode: smsCode, deptId };
      refreshOAGetUserInfo(flag);
      const login = { token, encryption: "1", type: "oaLogin" };
      post(methodUrl("TARNOA_POST_GETUSERINFO"), { ...proof, ...login }, finish);
    });
  });
}

function signInUnified(pracct: string, done: Action) {
  const request = { pracct, password: firstPassword, randomCode: smsCode };
  post(Orv.uam.getIfUrl("LOGIN"), request, ({ primaryInfo }) => {
    Orv.uam.setLoginInfoCache(pracct, firstPassword, smsCode);
    Orv.uam.setUidCache(primaryInfo.uid);
    const user = toUamUser(primaryInfo);
    const storeUser = (onlyUam: string) => store("uamuserinfo", JSON.stringify({ ...user, onlyUam }));
    // Marks the account as unified only until an OA account turns up below, when the same record
    // is written again with "0".
    storeUser("1");
    store("uamuserid", pracct);
    store("currentLoginType", "UAM");
    Orv.uam.getToken((reply) => {
      const token = makeToken();
      const { artifact } = util.stringToJson(reply);
      const search = { artifact, token, encryption: "1", type: "uam" };
      post(methodUrl("OALOGINBYARTIFACTURL"), search, ({ jt, bank }) => {
        // jt wins over bank, and only the first entry counts. With neither, the list is empty,
        // found is undefined and no OA account is stored.
        const [found] = JSON.parse(jt || bank || "[]");
        if (found) {
          storeOaAccount(token, { ...found, serverFlag: jt ? "jt" : "bank" } as never, jt ? "2" : "1");
          storeUser("0");
        }
        // Runs with or without an OA account, so done is reached either way.
        gettoken(done);
      });
    });
  });
}

export interface SignedInOptions extends StartOptions {
  /** The demo account's name; "oa01" signs in with an OA account, "uam01" with a unified one. */
  as?: string;
  /**
   * Matters only for an account with a unified one; others sign in with OA anyway.
   */
  asOa?: boolean;
  /** Further values of "userpre", written after the sign-in. */
  stored?: Record<string, unknown>;
}

/** The page that signs somebody in and makes room for another one. */
export function signInPage(options: SignedInOptions) {
  const {
    as = "oa01",
    asOa,
    page = "/main/mainPage.html",
    params,
    appId = PORTAL_APP,
    stored = {},
  } = options;
  return () => {
    Orv.page.addEvent("onLoad", () => {
      const open = () => {
        // Written after the sign-in, so these values replace its own, and before goTo, so the new
        // page finds them.
        for (const [key, value] of Object.entries(stored)) store(key, value);
        if (appId === OA_APP) Orv.setCurrentAppId(OA_APP);
        Orv.page.goTo(page, params, false, true);
      };
      signInAs(as, open, { asOa });
    });
    Orv.page.render();
  };
}

/** A phone on which somebody has just signed in, on the main page or another one. */
export async function startSignedIn(options: SignedInOptions = {}): Promise<Person> {
  const pages = { ...options.pages, "/signing.html": signInPage(options) };
  // The caller's page and appId describe the destination, which signInPage handles, so the phone
  // itself starts without them.
  const person = await startPhone({ ...options, pages, page: "/signing.html", appId: undefined });
  await person.isOn(options.page ?? "/main/mainPage.html");
  return person;
}
