import { Orv, util } from "#framework";
import { typeWords } from "#library/appstore/appInfo";
import { column, line, type Part, row, text } from "#library/looks/layout";
import { color, corner, EDGE, font } from "#library/looks/look";
import type { ShownApp } from "#library/portalPages";

/** A tap shows all of them as large as the screen. */
function makeScreen(src: string, index: number, screens: string[]) {
  const image = new Orv.Image({
    src,
    width: 180,
    height: 320,
    scaleType: "fillCenter",
    cornerRadius: corner.card,
    borderColor: color.line,
    borderWidth: 1,
    marginRight: 10,
    description: `放大截图${index + 1}`,
  });
  image.addEvent("onClick", () => util.browseImage(screens, index));
  return image;
}

const makeSection = (title: string, ...parts: Part[]) =>
  column({ padding: [12, EDGE] }, text(title, { ...font.title, marginBottom: 8 }), ...parts);

const makeFact = (caption: string, value?: string) =>
  row(
    { vAlign: "top", padding: [4, 0] },
    text(caption, { ...font.note, width: 90 }),
    text(value, { ...font.note, color: color.ink, width: "100%" }),
  );

/** What the store tells of an app: its screens, what is new, what it does, and the facts. */
export function makeStoreText(app: ShownApp) {
  const { preview1, preview2, preview3, updateLog, desc, developer, type, releaseDate, ver, appSize } = app;
  const screens = [preview1, preview2, preview3].filter((src): src is string => Boolean(src));
  return column(
    { isScrolling: true },
    screens.length > 0 &&
      row(
        { overflow: "x", scrollBarStyle: "hidden", paddingLeft: EDGE, marginTop: 8 },
        ...screens.map(makeScreen),
      ),
    updateLog && makeSection("更新内容", text(updateLog, { width: "100%" })),
    updateLog && line(),
    makeSection(
      "详细信息",
      text(desc, { width: "100%", marginBottom: 8 }),
      makeFact("开发商", developer),
      makeFact("类别", typeWords[type]),
      releaseDate && makeFact("更新日期", releaseDate.replace("T", " ")),
      makeFact("版本", ver),
      makeFact("大小", appSize),
    ),
  );
}
