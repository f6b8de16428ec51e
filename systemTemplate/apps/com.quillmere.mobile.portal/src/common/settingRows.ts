import { Orv } from "#framework";
import { fill, type Panel } from "#library/layout";

type Widget = InstanceType<typeof Orv.View>;

interface Row {
  label: string;
  /** Stands at the right end: a value or a switch. */
  end?: Widget;
  /** Adds an arrow, for rows that lead to a page. */
  isLink?: boolean;
  onClick?: () => void;
}

const ROW_HEIGHT = 48;
const MARGIN = 16;

export const makeValue = (value = "") => new Orv.Label({ value, fontSize: 15, color: "#767676" });

export const makeArrow = () =>
  new Orv.Image({
    src: "/images/widgets/listview/arrow_left.png",
    width: 14,
    height: 14,
    marginLeft: 6,
    scaleType: "fitCenter",
  });

/** One line of a page of settings. */
export function makeRow({ label, end, isLink, onClick }: Row): Panel {
  const look = { width: "100%", vAlign: "middle", paddingLeft: MARGIN, paddingRight: MARGIN } as const;
  const row = new Orv.Panel({ ...look, minHeight: ROW_HEIGHT });
  fill(row, [new Orv.Label({ value: label, width: "100%", fontSize: 16 })]);
  if (end) row.add(end);
  if (isLink) row.add(makeArrow());
  if (onClick) row.addEvent("onClick", onClick);
  return row;
}

/** A page of such groups, or what a page shows below its title bar. */
export function makeSettings(...parts: Widget[]): Panel {
  const look = { layout: "VBox", width: "100%", height: "-1", backgroundColor: "#F2F3F5" } as const;
  return fill(new Orv.Panel({ ...look, overflow: "y", scrollBarStyle: "hidden" }), parts);
}

/** Rows that belong together, with lines between those that are shown, above a grey gap. */
export function makeGroup(rows: (Panel | false | undefined)[]): Panel {
  const group = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    backgroundColor: "#FFFFFF",
    marginBottom: 10,
  });
  for (const row of rows) {
    if (!row) continue;
    if (group.getChildren().length > 0)
      group.add(new Orv.Panel({ height: 1, width: "100%", marginLeft: MARGIN, backgroundColor: "#EEEEEE" }));
    group.add(row);
  }
  return group;
}
