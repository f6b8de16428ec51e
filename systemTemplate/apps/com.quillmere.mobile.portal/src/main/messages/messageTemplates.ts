/*
 * Defines the looks of a message list's items, as three sets of named templates that the list view
 * merges into one. An item's `template` field picks its look, and the tags in the panels have to
 * match the names of the item's fields, such as `m_title` or `titleImage`, for the values to get
 * there.
 */
import { makeEmptyPage, makeWaitingPage } from "#library/looks/emptyNote";
import { column, line, type Panel, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { makeMoreLink } from "../workbench/sectionBox.ts";

const ICON = 40;
const GAP = 12;

/**
 * The dot is 10 wide and its offset is 40 - 10 = 30, so that it ends with the icon; the 10 is
 * written twice and has to change in both places.
 */
const makeIcon = (name: string, isNew: boolean) =>
  row(
    { width: ICON, height: ICON },
    picture(`/images/main/${name}.png`, ICON),
    isNew &&
      picture("/images/main/yuandian.png", 10, {
        description: "未读",
        position: "relative",
        top: 0,
        left: ICON - 10,
      }),
  );

/** A message: what kind it is and when it came, below that what it's about. */
function makeMessageTemplate(icon: string, isNew: boolean): Panel {
  const oneLine = { width: "100%", singleLine: true } as const;
  const title = isNew ? { fontBold: true } : { color: color.quiet };
  // The row's `m_line` decides about the line at the bottom: "none" hides it. Of two messages
  // followed by another group's heading, the first keeps its line and the second loses it. The
  // line's margin adds up edge, icon and gap, so it begins where the texts do.
  return column(
    {},
    row(
      { minHeight: rowHeight.two, padding: [8, EDGE] },
      makeIcon(icon, isNew),
      column(
        { marginLeft: GAP },
        row(
          {},
          text("", { ...oneLine, ...title, tag: "m_title" }),
          text("", { ...font.caption, tag: "m_time", marginLeft: 12 }),
        ),
        text("", { ...oneLine, ...font.note, tag: "m_list", marginTop: 4 }),
      ),
    ),
    column({
      height: 1,
      marginLeft: EDGE + ICON + GAP,
      backgroundColor: color.line,
      tag: "m_line",
      attrAdapter: { none: { display: "none" } },
    }),
  );
}

/** How messages look: work that is new in four colours, other news, and what has been read. */
export const makeMessageTemplates = () => ({
  template2: makeMessageTemplate("nf_oa_waitdo1", true),
  template3: makeMessageTemplate("nf_oa_waitdo2", true),
  template4: makeMessageTemplate("nf_oa_waitdo3", true),
  template5: makeMessageTemplate("nf_oa_waitdo4", true),
  template6: makeMessageTemplate("nf_oa_waitread", true),
  template7: makeMessageTemplate("nf_oa_waitread", false),
});

/**
 * `goList` is the tag by which the list view tells taps on the link from others; a tap elsewhere
 * on the heading does nothing, as a group has no `r_id`.
 */
const makeGroupTemplate = (iconSize: number, hasMore: boolean): Panel =>
  column(
    {},
    row({ height: 8, backgroundColor: color.ground }),
    row(
      { height: rowHeight.tap, padding: [0, EDGE] },
      picture("", iconSize, { tag: "titleImage" }),
      text("", { tag: "title", width: "100%", fontBold: true, marginLeft: 8 }),
      hasMore && makeMoreLink({ tag: "goList" }),
    ),
    line(0),
  );

/** The rows above the messages of one sender. */
export const makeGroupTemplates = () => ({
  templateTitle: makeGroupTemplate(20, true),
  templateTitle2: makeGroupTemplate(18, true),
  templateTitle3: makeGroupTemplate(20, false),
});

/** What a list shows in place of messages. */
export const makeStateTemplates = () => ({
  template1: makeEmptyPage({ tag: "m_title" }),
  templateWaiting: makeWaitingPage(),
});
