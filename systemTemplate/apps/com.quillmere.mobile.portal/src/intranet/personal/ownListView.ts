/*
 * Builds the lists of what somebody has done from the descriptions in `ownLists`. An entry there
 * gives the operation to fetch, the lines of a row, the reaction that can be taken back, if there
 * is one, and what a tap opens. Taking back goes through a question to `react`; the list itself
 * follows when it is told of a changed reaction.
 */
import type { ContentItem } from "#library/intranetPages";
import { makePagedList } from "#library/lists/pagedList";
import { ask } from "#library/looks/dialogs";
import { picture, row } from "#library/looks/layout";
import { rowHeight } from "#library/looks/look";
import { onTold } from "#library/pages";
import { type Reaction, react, reactionLabel, reactionPicture } from "../content/reactions.ts";
import { below, cell, headline, INTRANET_EDGE, pair } from "../lists/rowTemplates.ts";
import { explainFailure, fetchRows } from "../looks/fetchedPanel.ts";
import { withSite } from "../service/session.ts";
import {
  describeReview,
  isMessage,
  type Line,
  type OwnList,
  type OwnListName,
  ownLists,
} from "./ownLists.ts";

const UNDO = "undo";
const MARK = 18;
const lineHeight = { title: 26, pairs: 20 };

/** The lit picture of what can be taken back. It's higher than its line, and reaches into the space around that. */
function makeMark(reaction: Reaction, lineHeight: number) {
  // The negative margins make up for the larger touch area. With a tap size of 44 in a line of 26,
  // (26 - 44) / 2 = -9 above and below leaves 26 of height, and (18 - 44) / 2 = -13 on the right
  // brings the small picture to the edge.
  const size = rowHeight.tap;
  return row(
    {
      tag: UNDO,
      description: `取消${reactionLabel(reaction)}`,
      width: size,
      height: size,
      hAlign: "center",
      margin: [(lineHeight - size) / 2, 0],
      marginRight: (MARK - size) / 2,
    },
    picture(reactionPicture(reaction, true), MARK),
  );
}

/**
 * The first line is taken apart from the others because it alone carries the mark, whose margins
 * depend on whether that line is a title or pairs.
 */
function makeRowTemplate({ lines: [first, ...others], reaction }: OwnList) {
  const draw = (line: Line) =>
    line === "title" ? [headline({ width: "-1" })] : line.map(([caption, field]) => pair(caption, field));
  return cell(
    row(
      { vAlign: "top" },
      ...draw(first),
      reaction && makeMark(reaction, lineHeight[first === "title" ? first : "pairs"]),
    ),
    ...others.map((line) => row({ ...below, vAlign: "top" }, ...draw(line))),
  );
}

/** One of the lists of what the person has done. It comes as a whole. */
export function makeOwnList(name: OwnListName) {
  const own = ownLists[name];
  const { operation, reaction, onTap } = own;
  // Runs only for lists with a `reaction`, since both ways here, the mark and the hold, exist only
  // for those; hence the `!` below.
  const askToTakeBack = (item: ContentItem) => {
    const target = { contentId: String(item.contentId), isGuestBook: isMessage(item), isInOwnList: true };
    ask({
      content: `确认要取消${reactionLabel(reaction!)}该条消息吗`,
      onSure: () => react(reaction!, false, target),
    });
  };
  const list = makePagedList<ContentItem>({
    fetch: fetchRows(operation, withSite),
    templates: { own: makeRowTemplate(own) },
    // The template's name has to match the key in `templates` above.
    describe: (item) => ({ ...item, review: describeReview(item), template: "own" }),
    // A tap on the mark asks first; one anywhere else on the row does what the list's own entry
    // says.
    onTap: (item, tag) => (tag === UNDO ? askToTakeBack(item) : onTap(item)),
    tapTags: [UNDO],
    onHold: reaction && askToTakeBack,
    emptyWords: "暂无信息",
    hasSearch: false,
    isOfOnePage: true,
    lineInset: INTRANET_EDGE,
    tellFailure: (code) => explainFailure(code, "加载失败"),
  });
  // It may also be taken back on the page that a row has opened.
  onTold("reactionChanged", (change) => change.reaction === reaction && list.comeBack());
  return list;
}
