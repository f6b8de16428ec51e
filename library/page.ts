import { Orv } from "#framework";
import { titleBar, titleStyleControl } from "./looks/titleBar.ts";
import { addWaitLayer } from "./looks/waiting.ts";
import type { OaPages } from "./oaPages.ts";
import { tellPages } from "./pages.ts";
import { guardAbsence } from "./people/absence.ts";
import { addWatermark, screenShotControl } from "./people/screenRights.ts";
import type { PortalPages } from "./portalPages.ts";
import { profile } from "./profile.ts";
import { servers } from "./services/servers.ts";
import { staysForAnswer } from "./services/submissions.ts";

export interface PageParts {
  /** Puts the title bar on top. An empty title is set later, with `titleStyleControl`. */
  title?: string;
  /** False for a title bar without its back button. */
  hasBackButton?: boolean;
  hasWatermark?: boolean;
  /** The page shows something in its middle, so the wheel of the wait layer turns below that. */
  isMiddleTaken?: boolean;
  /** False for the pages on which one signs in: nobody has to prove there who they are. */
  isGuarded?: boolean;
  /** Runs when the app comes back to this page after less than four hours. */
  onShortAbsence?: () => void;
}

/**
 * Gives the open page what the library adds to it: title bar, wait layer, watermark and the check after a long
 * absence. Every page calls it once, before it adds widgets of its own.
 */
export function usePage(parts: PageParts = {}) {
  const {
    title,
    hasBackButton = true,
    hasWatermark,
    isMiddleTaken,
    isGuarded = true,
    onShortAbsence,
  } = parts;
  // Settled now: the page may later make the other app the current one.
  profile();
  Orv.NF.init(`${servers().PUSH_SERVER}/readMsg`);
  if (title !== undefined) {
    Orv.page.add(titleBar().titleControl);
    titleStyleControl(title, hasBackButton ? 1 : 5);
  }
  if (hasWatermark) addWatermark();
  addWaitLayer(title !== undefined, isMiddleTaken);
  Orv.page.addEvent("onPressBackKey", staysForAnswer);
  // Only the uppermost page hears of a pushed message; the lists below it have to know, too.
  Orv.page.addEvent("onMsgReceive", () => tellPages("messageArrived", null));
  if (isGuarded) guardAbsence(onShortAbsence);
}

type Pages = PortalPages & OaPages;

interface OwnPageParts extends PageParts {
  /** The page itself says when screenshots are forbidden, as sign-in pages do: they learn the user's rights first. */
  hasOwnScreenShotControl?: boolean;
}

/**
 * A whole page. `build` adds its widgets and may return what "onLoad" does with the parameters, whose type the
 * address settles (`portalPages.ts`, `oaPages.ts`). Title bar, screenshot ban and rendering come by themselves.
 */
export function definePage<Url extends keyof Pages>(
  _url: Url,
  { hasOwnScreenShotControl, ...parts }: OwnPageParts,
  // biome-ignore lint/suspicious/noConfusingVoidType: a page that needs no "onLoad" returns nothing.
  build: (page: typeof Orv.page) => ((params: Pages[Url]) => void) | void,
) {
  return () => {
    const { page } = Orv;
    usePage(parts);
    const load = build(page);
    page.addEvent("onLoad", (params: Pages[Url]) => {
      if (!hasOwnScreenShotControl) screenShotControl();
      load?.(params);
    });
    page.render();
  };
}
