import type { Orv } from "#framework";
import type { IntranetPages } from "#library/intranetPages";
import { makeEmptyPage, withRetry } from "#library/looks/emptyNote";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { TITLE_BAR_HEIGHT, titleBar } from "#library/looks/titleBar";
import { definePage, type PageParts } from "#library/page";
import { ensureIntranetSession } from "./service/session.ts";

/** Without a session the page has nothing to show: a note covers it, and a tap tries again. */
function makeCover(page: typeof Orv.page) {
  const look = {
    position: "relative",
    top: TITLE_BAR_HEIGHT,
    left: 0,
    isOnTop: true,
  } as const;
  const cover = column({ ...look, height: "100%", backgroundColor: color.paper, display: "none" });
  page.add(cover);
  return {
    hide: () => cover.setDisplay(false),
    show(words: string, retry: () => void) {
      cover.removeAll();
      cover.add(makeEmptyPage({ value: withRetry(words) }, retry));
      cover.setDisplay(true);
    },
  };
}

/**
 * A page of the intranet outside its tab: with a red title bar, and the watermark. What `build` returns runs once the
 * person's organisation, sites and channels are known, so that the page can also be opened from a message.
 */
export const defineIntranetPage = <Url extends keyof IntranetPages>(
  url: Url,
  parts: PageParts,
  // biome-ignore lint/suspicious/noConfusingVoidType: a page that needs no "onLoad" returns nothing.
  build: (page: typeof Orv.page) => ((params: IntranetPages[Url]) => void) | void,
) =>
  definePage(url, { hasWatermark: true, ...parts }, (page) => {
    titleBar().titleControl.setBackgroundColor(color.red);
    const load = build(page);
    const cover = makeCover(page);
    return (params) => {
      const start = () => {
        cover.hide();
        ensureIntranetSession(
          () => load?.(params as IntranetPages[Url]),
          (words) => cover.show(words, start),
        );
      };
      start();
    };
  });
