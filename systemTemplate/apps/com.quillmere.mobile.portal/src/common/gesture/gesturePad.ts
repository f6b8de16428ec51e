import { Orv, toast } from "#framework";
import { usePage } from "#library/page";

const SIDE = 280;
const GREEN = "#0C8760";

/** The nine points on which a pattern is drawn; `use` gets each one that has touched a point. */
export function makeGesturePad(use: (pattern: string) => void) {
  const look = { smallPointHighlightColor: GREEN, lineBackgroundColor: GREEN, lineWidth: 3 };
  const pad = new Orv.GesturePassword({ width: SIDE, height: SIDE, marginTop: 16, ...look });
  pad.addEvent("onFinished", () => {
    const pattern = pad.getPassword();
    if (pattern) use(pattern);
  });
  return pad;
}

/** The white page below a title on which a pattern is drawn. */
export function addGestureBody(title: string, purpose: string) {
  usePage({ title });
  const look = { layout: "VBox", width: "100%", height: "-1", hAlign: "center", overflow: "y" } as const;
  const body = new Orv.Panel({ ...look, scrollBarStyle: "hidden", backgroundColor: "#FFFFFF" });
  body.add(new Orv.Label({ value: purpose, fontSize: 16, marginTop: 24 }));
  Orv.page.add(body);
  return body;
}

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
