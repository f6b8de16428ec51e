import { column, type Panel, row, text, type Widget } from "./layout.ts";
import { color } from "./look.ts";

interface Tabs {
  names: readonly string[];
  /** What stands below the chosen tab's name; a short bar when missing. */
  makeMark?: () => Widget;
  /** Gets each tap, also one on the tab that is chosen already. */
  onChoose: (index: number) => void;
}

const makeBar = () =>
  row({ width: 24, height: 3, cornerRadius: 2, marginTop: 8, backgroundColor: color.chosenTab });

/** Tabs across the top of a page; the first one is chosen. */
export function makeTabs({ names, makeMark = makeBar, onChoose }: Tabs) {
  const tabs = names.map((name, index) => {
    const label = text(name, { color: color.otherTab });
    const mark = makeMark();
    const onClick = () => {
      show(index);
      onChoose(index);
    };
    const look = { height: "100%", hAlign: "center", vAlign: "bottom" } as const;
    return { label, mark, cell: column({ ...look, onClick }, label, mark) };
  });
  const show = (chosen: number) => {
    for (const [index, { label, mark }] of tabs.entries()) {
      label.setColor(index === chosen ? color.chosenTab : color.otherTab);
      mark.setVisibility(index === chosen);
    }
  };
  show(0);
  const cells: Panel[] = tabs.map(({ cell }) => cell);
  const panel = column(
    { backgroundColor: color.paper },
    row({ height: 45 }, ...cells),
    row({ height: 1, backgroundColor: color.line }),
  );
  return { panel, cells };
}
