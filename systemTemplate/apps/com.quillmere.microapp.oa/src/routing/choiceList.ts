import { Orv } from "#framework";
import { tickOf } from "#library/lists/pickList";
import { makeEmptyPage, withRetry } from "#library/looks/emptyNote";
import { column, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { type Choice, type ChoiceGroup, choose } from "./choices.ts";

const TICK = 24;
/** Where the texts beside the ticks start. */
const TEXT_START = EDGE + TICK + 12;

const makeChoiceRow = (hasLine: boolean) =>
  column(
    { backgroundColor: color.paper },
    hasLine &&
      new Orv.Panel({ width: "100%", height: 1, marginLeft: TEXT_START, backgroundColor: color.line }),
    row(
      { minHeight: rowHeight.one - 1, padding: [12, EDGE] },
      picture("", TICK, { tag: "simg" }),
      text("", { tag: "personname", width: "100%", marginLeft: TEXT_START - EDGE - TICK }),
    ),
  );

/** Rows by what they are; the names of their texts are the tags. */
const makeTemplates = () => ({
  template1: row(
    { height: 40, padding: [0, EDGE], backgroundColor: color.paper },
    new Orv.Panel({ width: 4, height: 16, cornerRadius: 2, backgroundColor: color.green }),
    text("", { tag: "deptname", fontBold: true, marginLeft: 8, width: "100%" }),
  ),
  template2: makeChoiceRow(true),
  firstChoice: makeChoiceRow(false),
  template3: row({ height: 8 }),
  template4: row({ height: 44, padding: [0, EDGE] }, text("", { ...font.title, tag: "nodename" })),
  note: makeEmptyPage({ tag: "words" }),
});

const markOf = ({ isSingle, isChosen }: Choice) =>
  isSingle ? `/images/widgets/radio/radio_${isChosen ? "checked" : "unchecked"}.png` : tickOf(isChosen);

interface Row {
  template: string;
  choice?: Choice;
  simg?: string;
  [text: string]: unknown;
}

const describe = (choice: Choice, index: number) => ({
  template: index === 0 ? "firstChoice" : "template2",
  personname: choice.label,
  simg: markOf(choice),
  choice,
});

/** A group with its heading, apart from the one before it. */
const rowsOf = ({ step, heading, choices }: ChoiceGroup, index: number): Row[] => [
  ...(index > 0 ? [{ template: "template3" }] : []),
  ...(step ? [{ template: "template4", nodename: step }] : []),
  ...(heading ? [{ template: "template1", deptname: heading }] : []),
  ...choices.map(describe),
];

/** Groups of choices with a tick each. A search hides some of them; their ticks stay. */
export function makeChoiceList() {
  const state = { groups: [] as ChoiceGroup[], rows: [] as Row[], isTouched: false, retry: () => {} };
  const view = new Orv.ListView({ width: "100%", height: "-1", backgroundColor: color.ground });
  view.setTemplates(makeTemplates());
  const draw = (groups: ChoiceGroup[]) => {
    state.rows = groups.flatMap(rowsOf);
    view.setItems(state.rows);
    view.reloadData();
  };
  const all = () => state.groups.flatMap(({ choices }) => choices);
  view.addEvent("onItemClick", (index: number) => {
    const choice = state.rows[index]?.choice;
    if (!choice) return state.groups.length > 0 ? undefined : state.retry();
    state.isTouched = true;
    choose(all(), choice);
    for (const [place, item] of state.rows.entries()) {
      if (!item.choice) continue;
      const simg = markOf(item.choice);
      if (item.simg === simg) continue;
      item.simg = simg;
      view.updateItem(place, item);
    }
  });
  return {
    view,
    show(groups: ChoiceGroup[]) {
      state.groups = groups;
      state.isTouched = false;
      draw(groups);
    },
    /** Says why there is nothing to choose; a tap tries again. Choices that are there stay. */
    fail(words: string, retry: () => void) {
      if (state.groups.length > 0) return;
      state.retry = retry;
      view.setItems([{ template: "note", words: withRetry(words) }]);
      view.reloadData();
    },
    /** Shows only the choices with these words. */
    filter(words: string) {
      const found = state.groups.map((group) => ({
        ...group,
        choices: group.choices.filter(({ label }) => label.includes(words)),
      }));
      draw(found.filter(({ choices }) => choices.length > 0));
    },
    /** Whether the person has changed anything since the choices came. */
    isTouched: () => state.isTouched,
    getChosen: () => all().filter(({ isChosen }) => isChosen),
  };
}
