import { Orv } from "#framework";
import { column, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";

const PORTRAIT = 70;
const NOBODY = "/images/intranet/defaultPortrait.png";

/** Who writes or has written a message: a portrait beside their name. Who doesn't give a name has no portrait either. */
export function makeWriter() {
  const portrait = new Orv.Image({
    src: NOBODY,
    loadErrorImg: NOBODY,
    width: PORTRAIT,
    height: PORTRAIT,
    scaleType: "fillCenter",
    cornerRadius: PORTRAIT / 2,
    backgroundColor: color.ground,
  });
  const words = column({ width: "-1", marginLeft: 12 });
  return {
    panel: row({ padding: [12, 0] }, portrait, words),
    /** The name stands above the lines. */
    show(name: string, lines: string[], headPhoto?: string) {
      if (headPhoto) portrait.setSrc(getIntranetSourceUrl(headPhoto), "fillCenter");
      words.removeAll();
      words.add(text(name, { width: "100%" }));
      for (const line of lines) words.add(text(line, { ...font.note, width: "100%", marginTop: 4 }));
    },
  };
}
