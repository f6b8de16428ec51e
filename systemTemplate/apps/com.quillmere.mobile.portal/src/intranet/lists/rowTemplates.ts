/*
 * Builds the rows of the intranet's lists from a few shared pieces: headlines, notes, pictures,
 * marks and badges. A template is a function, so a call makes new widgets, and nothing is built
 * while the module loads. The small helpers take settings that are spread last, which lets a
 * template replace a default without a helper of its own. A list picks its template by name, so a
 * renamed key must also change where lists name it.
 */
import { Orv } from "#framework";
import { column, type Part, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";

/** The intranet's columns are 330 wide. */
export const INTRANET_EDGE = 15;

/**
 * The settings come last and win: template8 passes a width of "-1", which replaces "100%" and
 * leaves room for the badge beside the headline.
 */
export const headline = (settings: object = {}) =>
  text("", { ...font.headline, tag: "title", width: "100%", ...settings });
const twoLines = { numberOfLines: 2 };

const note = (tag: string, settings: object = {}) => text("", { ...font.note, tag, ...settings });
const date = (settings: object = {}) => note("appearStartDateTime", settings);

/** A caption and its value, which breaks by itself when it's long. */
export const pair = (caption: string, tag: string, width: string | number = "-1") =>
  row({ width, vAlign: "top" }, text(caption, font.note), note(tag, { color: color.ink, width: "-1" }));

const cover = (width: string | number, height: number, settings: object = {}) =>
  new Orv.Image({
    tag: "imgUrl",
    width,
    height,
    scaleType: "fillCenter",
    cornerRadius: corner.card,
    backgroundColor: color.ground,
    ...settings,
  });

/** Beside a longer one. */
const SHORT_PAIR = 142;

const large = () => cover("100%", 180, { marginBottom: 10 });

/**
 * Width and margin make 40 for a mark, so the three of template13 take 120 of the 330 and leave
 * 210 for the date.
 */
const flag = (tag: string) =>
  new Orv.Image({ tag, width: 32, height: 16, scaleType: "fitCenter", marginLeft: 8 });

export const cell = (...parts: Part[]) => column({ padding: [12, INTRANET_EDGE] }, ...parts);
export const below = { marginTop: 6 };

/**
 * With a width of "-2" the badge is as wide as its words, while the headline beside it takes the
 * rest of the row.
 */
const badge = (words: ReturnType<typeof text>, settings: object = {}) =>
  row(
    {
      width: "-2",
      padding: [2, 8],
      marginLeft: 8,
      cornerRadius: 4,
      backgroundColor: color.red,
      ...settings,
    },
    words,
  );

/** A row with its newest mark first. */
const flagged = (...tags: string[]) =>
  cell(headline(tags.length > 1 ? twoLines : {}), row(below, date(), ...tags.map(flag)));

/**
 * How the rows of the intranet's lists look. The tags are the fields of the service's records, besides `flag1` to
 * `flag3` for the marks of what is kept at the top, hot or new.
 */
export const rowTemplates = {
  /** Words beside a picture. */
  template1: () =>
    row(
      { minHeight: 110, padding: [15, INTRANET_EDGE] },
      column({ width: "-1", minHeight: 80 }, headline(twoLines), column({ height: "-1" }), date()),
      cover(120, 80, { marginLeft: 12 }),
    ),
  template2: () => cell(headline(), date(below)),
  template3: () => flagged("flag1"),
  // The order of the tags is the order on the screen. More than one tag also limits the headline
  // to two lines, which the single tag of template3 doesn't.
  template12: () => flagged("flag2", "flag1"),
  template13: () => flagged("flag3", "flag2", "flag1"),
  template4: () => cell(headline(), row(below, note("sourceName", { marginRight: 8 }), date())),
  template6: () => cell(large(), headline(), date(below)),
  template7: () =>
    cell(
      large(),
      headline(),
      note("summary", { ...below, ...twoLines, width: "100%" }),
      row(below, note("issueOrgName", { marginRight: 8 }), date()),
    ),
  template8: () =>
    cell(
      row({}, headline({ fontBold: true, singleLine: true, width: "-1" }), badge(text("阅读", onRed))),
      note("summary", { ...below, singleLine: true, width: "100%" }),
    ),
  // The type is the badge's text here, filled from the record, where template8 has fixed words.
  template9: () =>
    cell(
      large(),
      row({}, headline({ singleLine: true, width: "-1" }), badge(text("", videoType), hiddenWithoutType)),
    ),
  template10: () =>
    cell(
      headline(),
      row(
        { ...below, vAlign: "top" },
        pair("发布机构：", "issueOrgName"),
        pair("发布部门：", "issueDepName"),
      ),
      row(below, pair("发布日期：", "appearStartDateTime")),
    ),
  // Its tags differ from those of template10 although a caption is the same: 发布机构 reads `orgName`
  // here and `issueOrgName` there.
  template11: () =>
    cell(
      headline(),
      row({ ...below, vAlign: "top" }, pair("发布机构：", "orgName"), pair("发布人：", "userTrueName")),
      row(below, pair("发布截止日期：", "endDateTime")),
    ),
  template14: () => cell(large(), headline({ singleLine: true }), date(below)),
  // The fixed width of the time lets the channel's name begin at the same place in every row.
  template15: () =>
    cell(
      headline(twoLines),
      row({ ...below, vAlign: "top" }, note("addTime", { width: 135 }), note("channelName")),
    ),
  /** The use of a meeting room. */
  template16: () =>
    cell(
      headline(),
      row(
        { ...below, vAlign: "top" },
        pair("会议室名称：", "meetingRoomName"),
        pair("参会人数：", "attendance", SHORT_PAIR),
      ),
      row({ ...below, vAlign: "top" }, pair("电话：", "phone"), pair("参会部门：", "department", SHORT_PAIR)),
      row(below, pair("时间：", "time")),
    ),
};

/**
 * These constants stand below the templates that use them. That works because the templates read
 * them when they are called; a call while this module is still loading would throw a
 * ReferenceError.
 */
const onRed = { ...font.caption, color: color.onColor };
const videoType = { ...onRed, tag: "videoType" };
/**
 * Goes to the row around the words and has the same tag as they have, so that one field both fills
 * the badge and decides whether it is displayed.
 */
const hiddenWithoutType = { tag: "videoType", attrAdapter: { "": { display: "none" } } };

export type RowTemplate = keyof typeof rowTemplates;
