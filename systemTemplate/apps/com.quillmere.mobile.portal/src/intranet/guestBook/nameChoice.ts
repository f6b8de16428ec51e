/*
 * Offers a yes and a no, each with a circle to tap, for leaving a message without a name. A tap
 * stores the answer and redraws both circles, so that one of them is marked, and the caller reads
 * the answer through `isAnonymous`.
 */
import { picture, row, text } from "#library/looks/layout";
import { font, rowHeight } from "#library/looks/look";

const circle = (isChosen: boolean) => `/images/intranet/circle${isChosen ? "Selected" : ""}.png`;

/** Whether somebody writes without their name, as most do. */
export function makeNameChoice() {
  const state = { isAnonymous: true };
  const answers = [true, false].map((isYes) => {
    // Marks the yes at first, to match `isAnonymous: true` above.
    const mark = picture(circle(isYes), 18, { marginRight: 4 });
    const onClick = () => {
      state.isAnonymous = isYes;
      for (const answer of answers) answer.mark.setSrc(circle(answer.isYes === isYes), "fitCenter");
    };
    const look = { width: "-2", height: rowHeight.tap, paddingLeft: 12 };
    return { isYes, mark, panel: row({ ...look, onClick }, mark, text(isYes ? "是" : "否")) };
  });
  const panel = row({ width: "-2" }, text("匿名留言", font.note), ...answers.map((answer) => answer.panel));
  return { panel, isAnonymous: () => state.isAnonymous };
}
