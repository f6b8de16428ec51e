import { column, type Part, picture, row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { INTRANET_EDGE } from "../lists/rowTemplates.ts";

export interface Section {
  name: string;
  /** Says in small letters what its figures are. */
  note?: string;
  /** Opens the whole of what the section shows a part of, by a tap on its name, too. */
  onMore?: () => void;
  /** Stands at the right of the name in place of 更多. */
  end?: Part;
}

/** A part of a page that shows the newest of something: its name, 更多, and the rows. */
export const makeSection = ({ name, note, onMore, end }: Section, ...rows: Part[]) =>
  column(
    { backgroundColor: color.paper, marginBottom: 8 },
    row(
      {
        height: rowHeight.tap,
        padding: [0, INTRANET_EDGE],
        ...(onMore && { description: `更多${name}`, onClick: onMore }),
      },
      row({ width: 10, height: 10, backgroundColor: color.red }),
      text(name, { ...font.title, color: color.red, marginLeft: 8, ...(!note && { width: "-1" }) }),
      note && text(note, { ...font.note, width: "-1" }),
      onMore && text("更多", font.note),
      onMore && picture("/images/intranet/open.png", 11, { marginLeft: 2 }),
      end,
    ),
    row({ height: 1, margin: [0, INTRANET_EDGE], backgroundColor: color.red, opacity: 0.5 }),
    ...rows,
  );
