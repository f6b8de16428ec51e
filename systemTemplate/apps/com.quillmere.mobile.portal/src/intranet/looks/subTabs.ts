import { row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { INTRANET_EDGE } from "../lists/rowTemplates.ts";

const HEIGHT = 28;

/** A bar of pills that scrolls sideways, such as the channels below another one; the first is chosen. */
export function installSubTabs(names: readonly string[], onSelect: (index: number, former: number) => void) {
  const state = { chosen: 0 };
  const pills = names.map((name, index) => {
    const label = text(name, { ...font.note, singleLine: true });
    const pill = row(
      { width: "-2", height: HEIGHT, padding: [0, 14], cornerRadius: HEIGHT / 2, borderWidth: 1 },
      label,
    );
    const onClick = () => {
      const former = state.chosen;
      show(index);
      onSelect(index, former);
    };
    return {
      label,
      pill,
      cell: row({ width: "-2", height: "100%", marginRight: 8, description: name, onClick }, pill),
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
  show(0);
  const look = { overflow: "x", scrollBarStyle: "hidden", backgroundColor: color.paper } as const;
  const panel = row({ ...look, height: 45, paddingLeft: INTRANET_EDGE }, ...pills.map(({ cell }) => cell));
  return { panel, show };
}
