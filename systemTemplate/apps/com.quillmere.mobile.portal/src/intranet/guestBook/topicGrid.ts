import type { GuestBookTopic } from "#library/intranetPages";
import { column, type Panel, picture, row, text, type Widget } from "#library/looks/layout";
import { font, rowHeight } from "#library/looks/look";

const GAP = 8;
/** So many rows stand there at first. */
const FEW = 2;

interface TopicGrid {
  perRow: number;
  makeCell: (topic: GuestBookTopic) => Widget;
  /** What may never be hidden, such as the chosen one. */
  isKept?: (topic: GuestBookTopic) => boolean;
}

const arrow = (isOpen: boolean) => `/images/main/arrow_${isOpen ? "up" : "down"}.png`;

/** Topics side by side. Of many, the first show, and `unfold` brings the others. */
export function makeTopicGrid({ perRow, makeCell, isKept = () => false }: TopicGrid) {
  const state = { isOpen: false, rows: [] as { topics: GuestBookTopic[]; panel: Panel }[] };
  const panel = column({});
  const icon = picture(arrow(false), 12, { marginLeft: 4 });
  const draw = () => {
    for (const [place, { topics, panel: line }] of state.rows.entries())
      line.setDisplay(state.isOpen || place < FEW || topics.some(isKept));
  };
  const turn = () => {
    state.isOpen = !state.isOpen;
    icon.setSrc(arrow(state.isOpen), "fitCenter");
    draw();
  };
  const look = { width: "-2", height: rowHeight.tap, display: "none" } as const;
  const unfold = row({ ...look, onClick: turn }, text("展开", font.note), icon);

  /** The last row has as many places as the others, so that all cells are of one width. */
  const makeRow = (topics: GuestBookTopic[]) => {
    const places = Array.from({ length: perRow }, (_, place) => topics[place]);
    const cells = places.map((topic, place) =>
      column({ width: "-1", marginLeft: place > 0 ? GAP : 0 }, topic && makeCell(topic)),
    );
    return { topics, panel: row({ vAlign: "top", marginBottom: GAP }, ...cells) };
  };
  return {
    panel,
    unfold,
    show(topics: GuestBookTopic[]) {
      const starts = topics.map((_, place) => place).filter((place) => place % perRow === 0);
      state.rows = starts.map((start) => makeRow(topics.slice(start, start + perRow)));
      panel.removeAll();
      for (const line of state.rows) panel.add(line.panel);
      unfold.setDisplay(state.rows.length > FEW);
      draw();
    },
  };
}
