import { column, line, row, text } from "./layout.ts";
import { color, font } from "./look.ts";

export const TICK_LIST_WIDTH = 312;
const TICK = 24;
const TEXT_START = 52;
const HIGHEST = 360;

/** A name with its tick; with a place it shows that, too. */
function makeTickRow(name: string, press: () => void) {
  const number = text("", { ...font.note, color: color.onColor });
  const tick = row({ width: TICK, height: TICK, hAlign: "center", marginLeft: 16 }, number);
  const show = (isTicked: boolean, place?: number) => {
    number.setValue(isTicked && place ? String(place) : "");
    const look = isTicked ? (place ? "checked_index" : "checked") : "unchecked";
    tick.setBackgroundImage(`/images/widgets/radio/radio_${look}.png`);
  };
  show(false);
  const words = text(name, {
    width: "100%",
    marginLeft: TEXT_START - TICK - 16,
    marginRight: 16,
    marginTop: 2,
  });
  return { panel: row({ padding: [12, 0], vAlign: "top", onClick: press }, tick, words), show };
}

const linesOf = (name: string) => Math.ceil((name.length * 16) / (TICK_LIST_WIDTH - TEXT_START - 16));
const heightOf = (names: string[]) => names.reduce((sum, name) => sum + 28 + 21 * linesOf(name), 0);

interface TickList {
  names: string[];
  /** Several can be ticked, and the order in which that happens counts. */
  hasOrder?: boolean;
  /** What is ticked when the list shows; it's kept up to date. */
  chosen: number[];
  onChange?: () => void;
}

/** Names to tick, for a dialog of `TICK_LIST_WIDTH`. */
export function makeTickList({ names, hasOrder = false, chosen, onChange }: TickList) {
  const draw = () => {
    for (const [index, { show }] of rows.entries())
      show(chosen.includes(index), hasOrder ? chosen.indexOf(index) + 1 : undefined);
  };
  const toggle = (index: number) => {
    const place = chosen.indexOf(index);
    if (place >= 0) chosen.splice(place, 1);
    else if (hasOrder) chosen.push(index);
    else chosen.splice(0, 1, index);
    draw();
    onChange?.();
  };
  const rows = names.map((name, index) => makeTickRow(name, () => toggle(index)));
  draw();
  return column(
    { marginTop: 8, overflow: "y", height: heightOf(names) > HIGHEST ? HIGHEST : "-2" },
    ...rows.flatMap(({ panel }, index) => (index > 0 ? [line(TEXT_START), panel] : [panel])),
  );
}
