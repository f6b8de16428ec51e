import { Orv } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { column, text, type Widget } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import { openArticle } from "../lists/contentList.ts";
import { INTRANET_EDGE } from "../lists/rowTemplates.ts";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";

const MOST = 3;
/** So many characters of a title fit beside each other. */
const LINE = 18;
const TWO_LINES = 72;
const DEFAULT_PICTURE = "/images/jdfkdfdsds.png";

/**
 * What the company recommends most: up to three large pictures to leaf through, with the title of the one that shows.
 * Only the first has a place without a picture of its own.
 */
export function makeBanner([first = {}, ...others]: ContentItem[]): Widget {
  const items = [first, ...others.slice(0, MOST - 1).filter(({ imgUrl }) => imgUrl)];
  const look = {
    ...font.title,
    width: "100%",
    hAlign: "center",
    numberOfLines: 2,
    keepsWords: true,
  } as const;
  const title = text(first.title, look);
  const slides = new Orv.SlidePage({ height: 220, tipVisible: items.length > 1 ? "true" : "false" });
  for (const item of items) slides.add(makeCell(item));
  const state = { shown: first };
  slides.addEvent("onChange", (_former: unknown, index: unknown) => {
    state.shown = items[Number(index)] ?? {};
    title.setValue(state.shown.title ?? "");
  });
  const open = () => state.shown.imgUrl && openArticle(state.shown);
  // What stands below doesn't move when a longer title takes its turn.
  const minHeight = items.some((item) => String(item.title).length > LINE) ? TWO_LINES : undefined;
  const words = column({ padding: [12, INTRANET_EDGE], vAlign: "middle", minHeight, onClick: open }, title);
  return column({ backgroundColor: color.paper, paddingTop: 12, marginBottom: 8 }, slides, words);
}

function makeCell(item: ContentItem) {
  const src = getIntranetSourceUrl(item.imgUrl);
  const look = { width: "100%", height: 220, scaleType: "fillCenter", cornerRadius: corner.card } as const;
  return column(
    { padding: [0, INTRANET_EDGE], onClick: src ? () => openArticle(item) : undefined },
    new Orv.Image({ ...look, src: src || DEFAULT_PICTURE }),
  );
}
