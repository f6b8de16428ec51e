import type { ContentItem } from "#library/intranetPages";
import { column, line, picture, row, text } from "#library/looks/layout";
import {
  type Reaction,
  react,
  reactionLabel,
  reactionNames,
  reactionPicture,
  readReactions,
} from "./reactions.ts";

/** Long figures wouldn't fit beside their mark. */
function countWords(count: number) {
  if (!count) return "";
  if (count < 10_000) return `(${count})`;
  return `(${count < 100_000 ? Math.floor(count / 1000) / 10 : Math.floor(count / 10_000)}万)`;
}

/** What the reader of an item can do with it, side by side, with the number of those who like it. */
export function makeReactionBar(item: ContentItem) {
  const state = readReactions(item);
  // Some items aren't counted.
  let likes = Number.parseInt(item.thumbUpCount, 10);
  const makeCell = (reaction: Reaction) => {
    const label = text("");
    const mark = picture("", 18, { marginRight: 6 });
    const draw = () => {
      mark.setSrc(reactionPicture(reaction, state[reaction]), "fitCenter");
      label.setValue(reactionLabel(reaction) + (reaction === "like" ? countWords(likes) : ""));
    };
    const change = () => {
      const isOn = !state[reaction];
      react(reaction, isOn, item, () => {
        state[reaction] = isOn;
        if (reaction === "like") likes = Math.max(0, likes + (isOn ? 1 : -1));
        draw();
      });
    };
    draw();
    return row({ width: "-1", height: 56, hAlign: "center", onClick: change }, mark, label);
  };
  return column({ marginTop: 24 }, line(0), row({}, ...reactionNames.map(makeCell)));
}
