import { Orv } from "#framework";
import { makeEmptyPage } from "../looks/emptyNote.ts";
import { column, type Panel, picture, row, text, type Widget } from "../looks/layout.ts";
import { color, EDGE, font, rowHeight } from "../looks/look.ts";
import { makeArrow } from "../looks/settingRows.ts";

/** The keys are the tags of the row's widgets. */
export interface LinkRow {
  template: "template1";
  icon: string;
  label: string;
}

export interface PersonRow {
  template: "template2";
  /** The colour of the badge, from 1 to 4. */
  icon: number;
  iconLabel: string;
  label: string;
  /** What tells people of the same name apart. */
  about?: string;
}

const COLORS = [1, 2, 3, 4];

/** How a person looks in a list: the name beside a badge with its last two characters. */
export const makePersonRow = (name: unknown, index: number): PersonRow => ({
  template: "template2",
  icon: COLORS[index % COLORS.length]!,
  iconLabel: [...String(name ?? "")].slice(-2).join(""),
  label: String(name ?? ""),
});

const ICON = 40;
const GAP = 12;

const makeRowTemplate = (icon: Widget, texts: Widget[], end?: Widget): Panel =>
  row(
    { minHeight: rowHeight.two, padding: [8, EDGE] },
    icon,
    column({ marginLeft: GAP, marginRight: 8 }, ...texts),
    end,
  );

const makeLinkTemplate = () =>
  makeRowTemplate(
    picture("", ICON, { tag: "icon" }),
    [text("", { tag: "label", width: "100%", numberOfLines: 2 })],
    makeArrow(),
  );

function makePersonTemplate(): Panel {
  const badge = row(
    { tag: "icon", width: ICON, height: ICON, hAlign: "center" },
    text("", { ...font.note, tag: "iconLabel", color: color.onColor, singleLine: true }),
  );
  badge.setAttrAdapter(
    COLORS.map((value) => ({ value, backgroundImage: `/images/main/ciracle${value}.png` })),
  );
  const aboutRow = { ...font.note, tag: "about", width: "100%", singleLine: true };
  return makeRowTemplate(badge, [
    text("", { tag: "label", width: "100%", singleLine: true }),
    text("", aboutRow),
  ]);
}

/** A list of people and of what leads to them. */
export function makeContactList<Row extends LinkRow | PersonRow>(onTap: (row: Row) => void) {
  const view = new Orv.ListView({
    width: "100%",
    height: "100%",
    itemBackgroundPress: color.ground,
    backgroundColor: color.paper,
    dividerVisible: true,
    dividerColor: color.line,
    dividerStart: EDGE + ICON + GAP,
  });
  view.setTemplates({
    template1: makeLinkTemplate(),
    template2: makePersonTemplate(),
    note: makeEmptyPage({ tag: "words" }),
  });
  const state = { isEmpty: true, press: () => {} };
  view.addEvent("onItemClick", (_index: number, _tag: string, row: Row) => {
    if (state.isEmpty) state.press();
    else onTap(row);
  });
  return {
    view,
    isEmpty: () => state.isEmpty,
    /** Begins with the first row, or with the one that the user is looking for. */
    show(rows: Row[], first = 0) {
      state.isEmpty = false;
      view.setItems(rows);
      view.setSelection(first);
    },
    /** Says why there are no rows, and what a tap does about it. */
    say(words: string, press: () => void) {
      Object.assign(state, { isEmpty: true, press });
      view.setItems([{ template: "note", words }]);
    },
  };
}
