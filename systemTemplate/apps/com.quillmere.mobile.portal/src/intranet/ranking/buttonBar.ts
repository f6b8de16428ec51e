/*
 * Builds a row of buttons that works as a single choice. A tap on another button repaints them all
 * through `show` and then tells the caller its index; a tap on the chosen one does nothing.
 */
import { row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";

const HEIGHT = 28;

/** Buttons in one frame, of which one is chosen; at first that's the first one. */
export function makeButtonBar(names: string[], onChoose: (index: number) => void) {
  const state = { chosen: 0 };
  const buttons = names.map((name, index) => {
    const label = text(name, { ...font.note, singleLine: true });
    const face = row({ width: "-2", height: HEIGHT, padding: [0, 9], borderWidth: 1 }, label);
    const onClick = () => {
      if (index === state.chosen) return;
      show(index);
      onChoose(index);
    };
    // Neighbours share the line between them.
    const marginLeft = index > 0 ? -1 : 0;
    return { label, face, cell: row({ width: "-2", height: "100%", marginLeft, onClick }, face) };
  });
  // Keeps the choice and the colours together, so they can't differ.
  const show = (chosen: number) => {
    state.chosen = chosen;
    for (const [index, { label, face }] of buttons.entries()) {
      const isChosen = index === chosen;
      label.setColor(isChosen ? color.onColor : color.quiet);
      face.setBackgroundColor(isChosen ? color.red : color.paper);
      face.setBorderColor(isChosen ? color.red : color.border);
    }
  };
  // Paints the first button without calling `onChoose`; the caller has to show what belongs to it.
  show(0);
  return row({ height: rowHeight.tap }, ...buttons.map(({ cell }) => cell));
}
