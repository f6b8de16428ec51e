/*
 * Builds a row with a message's likes and readers, its marks, and switches to like and collect it.
 * Both switches share one state with the counts: a tap asks `react` for the opposite of what holds
 * now, and the callback then changes state, icon and counts.
 */
import { column, picture, row, text } from "#library/looks/layout";
import { font, rowHeight, tileColors } from "#library/looks/look";
import { type Reaction, react, reactionLabel, reactionPicture, readReactions } from "../content/reactions.ts";

const ICON = 20;
const MARK = { width: 32, height: 16, marginLeft: 8 };

/** How a message is received: its likes and readers, its marks, and what the person can do with it. */
export function makeReception(message: Record<string, any>) {
  const { guestBookId: contentId, readCount, isTop, isHot } = message;
  // A missing or unreadable count becomes 0, so that adding to it still gives a number.
  const state = { isOn: readReactions(message), likes: Number(message.thumbUpCount) || 0 };
  const counts = text("", { ...font.note, color: tileColors[1] });
  const count = () => counts.setValue(`(${state.likes}/${readCount ?? 0})`);

  const makeSwitch = (reaction: Reaction) => {
    const icon = picture(reactionPicture(reaction, state.isOn[reaction]), ICON);
    const onClick = () => {
      const isOn = !state.isOn[reaction];
      // Nothing changes before the callback runs, so until then the icon shows the old state.
      react(reaction, isOn, { contentId, isGuestBook: true }, () => {
        state.isOn[reaction] = isOn;
        icon.setSrc(reactionPicture(reaction, isOn), "fitCenter");
        // Collecting leaves the number alone. From 4 likes, a tap gives 5 and the next one 4
        // again.
        if (reaction === "like") state.likes += isOn ? 1 : -1;
        count();
      });
    };
    const look = { width: rowHeight.tap, height: rowHeight.tap, hAlign: "center" } as const;
    return row({ ...look, description: reactionLabel(reaction), onClick }, icon);
  };

  // The text starts out empty, so the counts have to be written once before any tap.
  count();
  return row(
    { marginRight: -12 },
    text("点赞/阅读 ", font.note),
    counts,
    String(isTop) === "true" && picture("/images/intranet/top.png", 0, MARK),
    String(isHot) === "true" && picture("/images/intranet/hot.png", 0, MARK),
    column({ width: "-1" }),
    makeSwitch("like"),
    makeSwitch("collect"),
  );
}
