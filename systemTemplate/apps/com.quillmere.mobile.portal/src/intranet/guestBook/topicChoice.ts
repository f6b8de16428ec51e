/*
 * Shows topics as chips in a grid and keeps which one is chosen. `show` chooses the first and has
 * the grid build a chip for each, a tap repaints them all, and `read` gives the choice, which is
 * undefined before `show` and after an empty list.
 */
import type { GuestBookTopic } from "#library/intranetPages";
import { type Panel, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { makeTopicGrid } from "./topicGrid.ts";

interface Chip {
  panel: Panel;
  label: ReturnType<typeof text>;
}

/** Topics of which one is chosen, the first one to begin with. */
export function makeTopicChoice() {
  const state = { chosen: undefined as GuestBookTopic | undefined };
  const chips = new Map<GuestBookTopic, Chip>();

  const paint = (topic: GuestBookTopic) => {
    const isChosen = topic === state.chosen;
    const { panel, label } = chips.get(topic)!;
    panel.setBackgroundColor(isChosen ? color.red : color.ground);
    label.setColor(isChosen ? color.onColor : color.quiet);
  };
  const makeCell = (topic: GuestBookTopic) => {
    const label = text(topic.guestBookTopic, { ...font.note, hAlign: "center" });
    const choose = () => {
      state.chosen = topic;
      for (const each of chips.keys()) paint(each);
    };
    const look = {
      minHeight: rowHeight.tap,
      padding: [4, 4],
      hAlign: "center",
      cornerRadius: corner.card,
    } as const;
    const panel = row({ ...look, onClick: choose }, label);
    // `paint` looks the chip up in the map, so it has to be there first.
    chips.set(topic, { panel, label });
    paint(topic);
    return panel;
  };
  // Keeps the row with the chosen topic in sight when the grid is folded.
  const grid = makeTopicGrid({ perRow: 4, makeCell, isKept: (topic) => topic === state.chosen });
  return {
    panel: grid.panel,
    unfold: grid.unfold,
    read: () => state.chosen,
    show(topics: GuestBookTopic[]) {
      // Comes before `grid.show`, which paints each chip as it's made and asks which rows to keep.
      state.chosen = topics[0];
      chips.clear();
      grid.show(topics);
    },
  };
}
