import { Orv, toast } from "#framework";
import { column, type Part, text } from "#library/looks/layout";
import { color } from "#library/looks/look";

const SIDE = 280;

/** The nine points on which a pattern is drawn; `use` gets each one that has touched a point. */
export function makeGesturePad(use: (pattern: string) => void) {
  const look = { smallPointHighlightColor: color.green, lineBackgroundColor: color.green, lineWidth: 3 };
  const pad = new Orv.GesturePassword({ width: SIDE, height: SIDE, marginTop: 16, ...look });
  pad.addEvent("onFinished", () => {
    const pattern = pad.getPassword();
    if (pattern) use(pattern);
  });
  return pad;
}

/** The white page on which a pattern is drawn. */
export const makeGestureBody = (purpose: string, ...parts: Part[]) =>
  column(
    { isScrolling: true, hAlign: "center", backgroundColor: color.paper },
    text(purpose, { marginTop: 24 }),
    ...parts,
  );

const TRIES = 3;

/** Counts the wrong tries of one visit to a page. */
export function makeTryCounter(words: string) {
  const state = { left: TRIES };
  return {
    isOver: () => state.left === 0,
    /** Tells the user how many tries are left. */
    countWrongOne() {
      state.left = Math.max(0, state.left - 1);
      toast(`${words}${state.left}`);
    },
  };
}
