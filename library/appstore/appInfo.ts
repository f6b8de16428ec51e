import { OA_APP, PORTAL_APP } from "../profile.ts";

export const TYPE_ANDROID = "1";
export const TYPE_IOS = "2";
export const TYPE_MICRO = "3";
export const TYPE_HTML5 = "4";

/** The types as words: rows of earlier versions and the statistics service have them so. */
export const typeWords: Record<string, string> = {
  [TYPE_ANDROID]: "android",
  [TYPE_IOS]: "ios",
  [TYPE_MICRO]: "microapp",
  [TYPE_HTML5]: "html5",
};

/** One app, as the store offers it or as this phone has it installed. */
export interface AppInfo {
  /** The app's own id, in every record. */
  appId: string;
  /** The store's key of the app, under which its comments are kept. An installed app has its own id here, too. */
  id: string;
  name: string;
  icon: string;
  type: string;
  ver: string;
  summary?: string;
  /** Starts an app of the phone. */
  packageName?: string;
  activityName?: string;
  urlScheme?: string;
  bundleId?: string;
  /** Where a web app begins. */
  entryUrl?: string;
  /** Handed to the app when it opens. */
  openParams?: string;
  /** Only the store's records have what follows. */
  instURL?: string;
  /** The digest of the file at `instURL`. */
  sha256?: string;
  releaseDate?: string;
  /** "1": required before use, "2": optional, anything else: installed at once. */
  updateType?: string;
  updateLog?: string;
  desc?: string;
  developer?: string;
  appSize?: string;
  /** Pictures of its screens. */
  preview1?: string;
  preview2?: string;
  preview3?: string;
  /** JSON text of a list of picture paths below the store's file address, or the addresses themselves. */
  preview?: string | string[];
  totalcom?: string;
  [field: string]: unknown;
}

/** The store never offers the product family's own builds. */
export const hiddenAppIds: readonly string[] = [
  PORTAL_APP,
  `${PORTAL_APP}.android`,
  `${PORTAL_APP}.ios`,
  `${PORTAL_APP}.pad`,
  `${PORTAL_APP}.appstore`,
  `${PORTAL_APP}.patch`,
  `${PORTAL_APP}.test`,
  "com.quillmere.mobile.message",
  "com.quillmere.mobile.message.android",
  "com.quillmere.mobile.message.ios",
  "com.quillmere.mobile.message.enterprise",
  OA_APP,
];

/** Whether the app can run on this phone: apps of the other system can't. */
export const canRunHere = ({ type }: AppInfo) => type !== TYPE_IOS;

/** What the store may offer on this phone. */
export const filterApp = (apps: AppInfo[]) =>
  apps.filter((app) => canRunHere(app) && !hiddenAppIds.includes(app.appId));
