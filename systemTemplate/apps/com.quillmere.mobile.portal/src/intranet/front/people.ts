/*
 * Builds a strip of people that scrolls sideways, each with a round portrait and two centred lines
 * of text. A tap anywhere on a person opens the article about them.
 */
import { Orv } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { column, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { openArticle } from "../lists/contentList.ts";
import { INTRANET_EDGE } from "../lists/rowTemplates.ts";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";

/**
 * Serves as width and height, and half of it as the corner radius: a square of 90 with corners of
 * 45 is a circle. Changing the size here keeps it round.
 */
const PORTRAIT = 90;

/**
 * Of the width of 165 the portrait takes 90, which leaves 75 for the texts. If a picture fails to
 * load, the default portrait takes its place.
 */
const makePerson = (item: ContentItem) =>
  row(
    { width: 165, height: "100%", onClick: () => openArticle(item) },
    new Orv.Image({
      src: getIntranetSourceUrl(item.imgUrl),
      loadErrorImg: "/images/intranet/defaultPortrait.png",
      width: PORTRAIT,
      height: PORTRAIT,
      scaleType: "fillCenter",
      cornerRadius: PORTRAIT / 2,
      backgroundColor: color.ground,
    }),
    column(
      { width: "-1", padding: [0, 4], hAlign: "center" },
      text(item.reportTarget, { hAlign: "center" }),
      text(item.reportTargetOrgName, { ...font.note, hAlign: "center", marginTop: 2 }),
    ),
  );

/** Colleagues of whom the community tells, side by side. */
export const makePeople = (items: ContentItem[]) =>
  row(
    { height: 135, overflow: "x", scrollBarStyle: "hidden", paddingLeft: INTRANET_EDGE },
    ...items.map(makePerson),
  );
