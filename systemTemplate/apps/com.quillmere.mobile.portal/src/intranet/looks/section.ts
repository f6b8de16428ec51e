import { column, type Part, picture, row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { INTRANET_EDGE } from "../lists/rowTemplates.ts";

interface Section {
  name: string;
  /** Opens the whole of what the section shows a part of. */
  onMore?: () => void;
}

/** A part of a page that shows the newest of something: its name, 更多, and the rows. */
export const makeSection = ({ name, onMore }: Section, ...rows: Part[]) =>
  column(
    { backgroundColor: color.paper, marginBottom: 8 },
    row(
      { height: rowHeight.tap, marginLeft: INTRANET_EDGE },
      row({ width: 10, height: 10, backgroundColor: color.red }),
      text(name, { ...font.title, color: color.red, marginLeft: 8, width: "-1" }),
      onMore &&
        row(
          {
            width: "-2",
            height: "100%",
            padding: [0, INTRANET_EDGE],
            description: `更多${name}`,
            onClick: onMore,
          },
          text("更多", font.note),
          picture("/images/intranet/open.png", 11, { marginLeft: 2 }),
        ),
    ),
    row({ height: 1, margin: [0, INTRANET_EDGE], backgroundColor: color.red, opacity: 0.5 }),
    ...rows,
  );
