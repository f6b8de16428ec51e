import { Orv } from "#framework";
import { column, fill, type Panel, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";

const GLIDE_TIME = 300;
/** The widths of a character and of the space beside a name. */
const CHARACTER = 17;
const AROUND = 16;

interface Tab<Name> {
  name: Name;
  label: ReturnType<typeof text>;
  dot: Panel;
  cell: Panel;
  /** Where its middle lies in the strip. */
  centre: number;
}

/** Scrolls a bar sideways until a place in it stands in the middle, as far as the bar reaches. */
export function scrollToMiddle(bar: Panel, place: number, width: number) {
  const visible = Number(bar.getWidth()) || 360;
  const left = Math.min(place - visible / 2, width - visible);
  bar.scrollToX(String(Math.max(0, Math.round(left))), GLIDE_TIME);
}

/** The names of the channels. They scroll so that the chosen one stands in the middle. */
export function makeChannelStrip<Name extends string>(onChoose: (name: Name) => void) {
  const state = { tabs: [] as Tab<Name>[], width: 0 };
  const panel = row({ height: 45, overflow: "x", scrollBarStyle: "hidden", backgroundColor: color.blush });

  const makeTab = (name: Name): Tab<Name> => {
    const label = text(name, { singleLine: true });
    const dot = new Orv.Panel({ width: 4, height: 4, cornerRadius: 2, backgroundColor: color.red });
    const width = name.length * CHARACTER + AROUND;
    const centre = state.width + width / 2;
    state.width += width;
    const look = { width, height: "100%", hAlign: "center", vAlign: "middle" } as const;
    return { name, label, dot, centre, cell: column({ ...look, onClick: () => onChoose(name) }, label, dot) };
  };

  const show = (chosen: Name) => {
    for (const { name, label, dot, centre } of state.tabs) {
      const look = name === chosen ? font.chosenChannel : font.channel;
      label.setColor(look.color);
      label.setFontSize(look.fontSize);
      dot.setVisibility(name === chosen);
      if (name === chosen) scrollToMiddle(panel, centre, state.width);
    }
  };

  return {
    panel,
    show,
    setNames(names: Name[]) {
      panel.removeAll();
      state.width = 0;
      state.tabs = names.map(makeTab);
      fill(
        panel,
        state.tabs.map(({ cell }) => cell),
      );
    },
  };
}
