import { Orv } from "#framework";
import { makeEmptyPage } from "#library/emptyNote";
import { fill, type Panel } from "#library/layout";
import { makeArrow } from "../common/settingRows.ts";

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

const INSET = 16;
const ICON = 40;

function makeRowTemplate(icon: Panel, texts: Panel, end?: InstanceType<typeof Orv.Image>): Panel {
  const content = new Orv.Panel({
    width: "100%",
    minHeight: 60,
    vAlign: "middle",
    paddingLeft: INSET,
    paddingRight: INSET,
  });
  fill(content, end ? [icon, texts, end] : [icon, texts]);
  const left = INSET + ICON + 12;
  const line = new Orv.Panel({ width: "100%", height: 1, marginLeft: left, backgroundColor: "#EEEEEE" });
  return fill(new Orv.Panel({ layout: "VBox", width: "100%" }), [content, line]);
}

const makeTexts = () =>
  new Orv.Panel({
    layout: "VBox",
    width: "100%",
    marginLeft: 12,
    marginRight: 8,
    paddingTop: 8,
    paddingBottom: 8,
  });

function makeLinkTemplate(): Panel {
  const icon = new Orv.Panel({ width: ICON, height: ICON, hAlign: "center", vAlign: "middle" });
  icon.add(new Orv.Image({ tag: "icon", width: "100%", height: "100%", scaleType: "fitCenter" }));
  const texts = fill(makeTexts(), [
    new Orv.Label({ tag: "label", width: "100%", fontSize: 16, numberOfLines: 2 }),
  ]);
  return makeRowTemplate(icon, texts, makeArrow());
}

function makePersonTemplate(): Panel {
  const badge = new Orv.Panel({ tag: "icon", width: ICON, height: ICON, hAlign: "center", vAlign: "middle" });
  badge.setAttrAdapter(
    COLORS.map((value) => ({ value, backgroundImage: `/images/main/ciracle${value}.png` })),
  );
  badge.add(new Orv.Label({ tag: "iconLabel", fontSize: 14, color: "#FFFFFF", singleLine: true }));
  const texts = fill(makeTexts(), [
    new Orv.Label({ tag: "label", width: "100%", fontSize: 16, singleLine: true }),
    new Orv.Label({ tag: "about", width: "100%", fontSize: 13, color: "#767676", singleLine: true }),
  ]);
  return makeRowTemplate(badge, texts);
}

/** A list of people and of what leads to them. */
export function makeContactList<Row extends LinkRow | PersonRow>(onTap: (row: Row) => void) {
  const view = new Orv.ListView({
    width: "100%",
    height: "100%",
    itemBackgroundPress: "#F2F3F5",
    backgroundColor: "#FFFFFF",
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
