import type { HomeChange } from "#library/pages";
import { DiyManager, HOME } from "./diyMgr.ts";

/** What the page below is told once an app has changed; a change of the home screen outweighs all others. */
export const changeBy = (appId: string, former?: HomeChange): HomeChange =>
  former === "YES1" || DiyManager.searchTableClassify(appId) === HOME ? "YES1" : "YES2";
