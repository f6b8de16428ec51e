import { Orv } from "#framework";
import { diyAlert } from "../looks/dialogs.ts";
import { makeEmptyPage } from "../looks/emptyNote.ts";
import { column, picture, row, text } from "../looks/layout.ts";
import { color, EDGE, font, rowHeight } from "../looks/look.ts";
import { makeArrow } from "../looks/settingRows.ts";

/** What can be chosen. */
export interface Choosable {
  id: string;
  label: string;
  /** Tells things of the same name apart. */
  about?: string;
}

export interface Limit {
  count: number;
  /** What is counted, as the person reads it: "人员". */
  name?: string;
}

/** What the person has chosen, in that order. It outlives the lists in which it's ticked. */
export function makeChoice<Item extends Choosable>(limit: Limit | undefined, onChange: () => void) {
  const state = { chosen: [] as Item[] };
  const has = ({ id }: Item) => state.chosen.some((item) => item.id === id);
  const set = (chosen: Item[]) => {
    state.chosen = chosen;
    onChange();
  };
  return {
    all: () => state.chosen,
    has,
    set,
    /** Chooses something or takes it back. */
    toggle(tapped: Item) {
      const { chosen } = state;
      if (has(tapped)) set(chosen.filter(({ id }) => id !== tapped.id));
      else if (limit && chosen.length >= limit.count)
        diyAlert(`选择不能超过${limit.count}个${limit.name ?? ""}`);
      else set([...chosen, tapped]);
    },
  };
}

export type Choice<Item extends Choosable> = ReturnType<typeof makeChoice<Item>>;

/** What a row offers: to be ticked, to be opened, both as two targets, or only to be tapped. */
export type RowKind = "tick" | "open" | "tickAndOpen" | "plain";

const TICK = 24;
const GAP = 12;

export const tickOf = (isChosen: boolean) =>
  `/images/widgets/checkbox/checkbox_${isChosen ? "checked" : "unChecked"}.png`;

const makeTick = (settings: object) =>
  row(
    { tag: "tickArea", description: "勾选", width: "-2", height: "100%", ...settings },
    picture("", TICK, { tag: "tick", scaleType: "fitCenter" }),
  );

const makeRow = (kind: RowKind, isTickLast: boolean) => {
  const hasTick = kind === "tick" || kind === "tickAndOpen";
  const hasTickFirst = hasTick && !isTickLast;
  return row(
    { minHeight: rowHeight.one },
    hasTickFirst && makeTick({ paddingLeft: EDGE, paddingRight: GAP }),
    column(
      { padding: [12, 0], marginLeft: hasTickFirst ? 0 : EDGE, marginRight: 8 },
      text("", { tag: "label", width: "100%" }),
      text("", { ...font.note, tag: "about", width: "100%" }),
    ),
    hasTick && isTickLast && makeTick({ paddingLeft: GAP, paddingRight: EDGE }),
    (kind === "open" || kind === "tickAndOpen") &&
      row(
        {
          tag: "arrow",
          description: "下一级",
          width: 52,
          height: "100%",
          hAlign: "right",
          paddingRight: EDGE,
        },
        makeArrow(),
      ),
  );
};

interface PickListSettings<Item extends Choosable> {
  /** A list without ticks has none. */
  choice?: Pick<Choice<Item>, "has" | "toggle">;
  kindOf?: (item: Item) => RowKind;
  /** The ticks stand at the right end of the rows. */
  isTickLast?: boolean;
  /** What stands there when there are no rows. */
  emptyWords: string;
  /** Hears of taps on a row, with its part that was touched. By itself a tap ticks the row. */
  onTap?: (item: Item, part: "tick" | "arrow" | "row") => void;
}

const noChoice = { has: () => false, toggle() {} };

/** A list in which things are ticked. The ticks follow the choice, also when that changes elsewhere. */
export function makePickList<Item extends Choosable>({
  choice = noChoice,
  kindOf = () => "tick",
  isTickLast = false,
  emptyWords,
  onTap = choice.toggle,
}: PickListSettings<Item>) {
  const state = { items: [] as Item[], ticks: [] as boolean[], press: () => {} };
  const view = new Orv.ListView({
    width: "100%",
    height: "-1",
    itemBackgroundPress: color.ground,
    backgroundColor: color.paper,
    dividerVisible: true,
    dividerColor: color.line,
    dividerStart: isTickLast ? EDGE : EDGE + TICK + GAP,
    onClickTags: ["tickArea", "arrow"],
  });
  const kinds = ["tick", "open", "tickAndOpen", "plain"] as const;
  const rows = kinds.map((kind) => [kind, makeRow(kind, isTickLast)] as const);
  view.setTemplates({ ...Object.fromEntries(rows), note: makeEmptyPage({ tag: "words" }) });
  view.addEvent("onItemClick", (index: number, tag: string) => {
    const item = state.items[index];
    if (item) onTap(item, tag === "tickArea" ? "tick" : tag === "arrow" ? "arrow" : "row");
    else state.press();
  });
  const describe = (item: Item, isChosen: boolean) => ({
    template: kindOf(item),
    label: item.label,
    about: item.about,
    tick: tickOf(isChosen),
  });
  const say = (words: string, press = () => {}) => {
    Object.assign(state, { items: [], ticks: [], press });
    view.setItems([{ template: "note", words }]);
  };
  return {
    view,
    isEmpty: () => state.items.length === 0,
    /** Says why there are no rows, and what a tap does about it. */
    say,
    show(items: Item[], first = 0) {
      if (items.length === 0) return say(emptyWords);
      state.items = items;
      state.ticks = items.map(choice.has);
      view.setItems(items.map((item, index) => describe(item, state.ticks[index]!)));
      view.setSelection(first);
    },
    /** Draws the rows whose ticks have changed. */
    refresh() {
      for (const [index, item] of state.items.entries()) {
        const isChosen = choice.has(item);
        if (isChosen === state.ticks[index]) continue;
        state.ticks[index] = isChosen;
        view.updateItem(index, describe(item, isChosen));
      }
    },
  };
}
