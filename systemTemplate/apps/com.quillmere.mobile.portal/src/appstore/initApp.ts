import { AppManager } from "#library/appstore/manager";
import { DiyManager } from "./diyMgr.ts";

/** Makes sure of the store's local tables, after each sign-in. */
export function initApp() {
  AppManager.initTable(true, []);
  DiyManager.initTable(true, []);
}
