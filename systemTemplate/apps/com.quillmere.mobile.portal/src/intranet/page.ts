import type { Orv } from "#framework";
import type { IntranetPages } from "#library/intranetPages";
import { makeEmptyPage, makeWaitingPage, withRetry } from "#library/looks/emptyNote";
import { column, type Widget } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { TITLE_BAR_HEIGHT, titleBar, titleStyleControl } from "#library/looks/titleBar";
import { definePage, type PageParts } from "#library/page";
import { ensureIntranetSession } from "./service/session.ts";

/** Without a session the page has nothing to show: a wheel covers it, or a note on which a tap tries again. */
function makeCover(page: typeof Orv.page) {
  const look = {
    position: "relative",
    top: TITLE_BAR_HEIGHT,
    left: 0,
    isOnTop: true,
  } as const;
  const cover = column({ ...look, height: "100%", backgroundColor: color.paper, display: "none" });
  page.add(cover);
  const show = (content: Widget) => {
    cover.removeAll();
    cover.add(content);
    cover.setDisplay(true);
  };
  return {
    hide: () => cover.setDisplay(false),
    wait: () => show(makeWaitingPage()),
    explain: (words: string, retry: () => void) => show(makeEmptyPage({ value: withRetry(words) }, retry)),
  };
}

interface IntranetPageParts<Params> extends Omit<PageParts, "title"> {
  /** Some pages are called as what they have been opened with. */
  title: string | ((params: Params) => string);
}

/**
 * A page of the intranet outside its tab: with a red title bar, and the watermark. What `build` returns runs once the
 * person's organisation, sites and channels are known, so that the page can also be opened from a message.
 */
export const defineIntranetPage = <Url extends keyof IntranetPages>(
  url: Url,
  { title, ...parts }: IntranetPageParts<IntranetPages[Url]>,
  // biome-ignore lint/suspicious/noConfusingVoidType: a page that needs no "onLoad" returns nothing.
  build: (page: typeof Orv.page) => ((params: IntranetPages[Url]) => void) | void,
) =>
  definePage(url, { title: typeof title === "string" ? title : "", hasWatermark: true, ...parts }, (page) => {
    titleBar().titleControl.setBackgroundColor(color.red);
    const load = build(page);
    const cover = makeCover(page);
    return (given) => {
      const params = given as IntranetPages[Url];
      if (typeof title === "function") titleStyleControl(title(params));
      const open = () => {
        cover.hide();
        load?.(params);
      };
      const start = () => {
        cover.wait();
        ensureIntranetSession(open, (words) => cover.explain(words, start));
      };
      start();
    };
  });
