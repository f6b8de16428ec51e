/*
 * Makes a bar of pills and keeps which one is chosen. A tap colours the pill, scrolls it to the
 * middle and then tells the caller; `show`, called from outside, does no more than the colouring.
 */
import { row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { INTRANET_EDGE } from "../lists/rowTemplates.ts";
import { scrollToMiddle } from "./channelStrip.ts";

const HEIGHT = 28;
const GAP = 8;

/** A bar of pills that scrolls sideways, such as the channels below another one; the first is chosen. */
export function installSubTabs(names: readonly string[], onSelect: (index: number, former: number) => void) {
  const state = { chosen: 0 };
  const pills = names.map((name, index) => {
    const label = text(name, { ...font.note, singleLine: true });
    const pill = row(
      { width: "-2", height: HEIGHT, padding: [0, 10], cornerRadius: HEIGHT / 2, borderWidth: 1 },
      label,
    );
    const onClick = () => {
      // Has to be read before `show`, which overwrites the chosen index.
      const former = state.chosen;
      show(index);
      scrollTo(index);
      onSelect(index, former);
    };
    return {
      label,
      pill,
      cell: row({ width: "-2", height: "100%", marginRight: GAP, description: name, onClick }, pill),
    };
  });
  const show = (chosen: number) => {
    state.chosen = chosen;
    for (const [index, { label, pill }] of pills.entries()) {
      const face = index === chosen ? color.red : color.pill;
      pill.setBackgroundColor(face);
      pill.setBorderColor(face);
      label.setColor(index === chosen ? color.onColor : color.quiet);
    }
  };
  // Measured at the tap, since pills are as wide as their names. With cells of 60 and 70, the
  // widths with gaps are 68 and 78; the second runs from 15 + 68 = 83 to 161, so its middle is
  // 122.
  const scrollTo = (chosen: number) => {
    const widths = pills.map(({ cell }) => Number(cell.getWidth()) + GAP);
    const endOf = (count: number) =>
      widths.slice(0, count).reduce((sum, width) => sum + width, INTRANET_EDGE);
    scrollToMiddle(panel, (endOf(chosen) + endOf(chosen + 1)) / 2, endOf(pills.length));
  };
  // May run before `panel` exists because `show` touches nothing but the pills; `scrollTo` could
  // not.
  show(0);
  const look = { overflow: "x", scrollBarStyle: "hidden", backgroundColor: color.paper } as const;
  const panel = row({ ...look, height: 45, paddingLeft: INTRANET_EDGE }, ...pills.map(({ cell }) => cell));
  return { panel, show };
}
