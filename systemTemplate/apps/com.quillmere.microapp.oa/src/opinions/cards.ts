/*
 * Draws opinions that are already sorted into groups: the name of each group, then its blocks as
 * cards, with the department above a card if the block has a heading. An entry shows author, words
 * and time, and may get a bin that asks before it deletes. `opened` is handed down through all the
 * steps, because the entries need the document to delete from and the rule for what may be
 * deleted.
 */
import type { DocDetail } from "#library/documents/documents";
import { ask } from "#library/looks/dialogs";
import { makeEntry } from "#library/looks/entries";
import { column, line, type Panel, picture, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { readOaUser } from "#library/people/user";
import type { Block, Group, Opinion } from "./groups.ts";
import { deleteOpinion } from "./ownOpinions.ts";

interface Opened {
  document: DocDetail;
  /** Whether people can delete here what they have handed in; what isn't handed in yet they always can. */
  mayDelete: boolean;
}

/** Cards start here, and so does their text with the padding of an entry. */
const SIDE = 8;
const TEXT_START = 24;

/** Shows opinions as cards below the names of their fields and departments. */
export function showGroups(list: Panel, groups: Group[], opened: Opened) {
  const parts = groups.flatMap(({ name, blocks }) => [
    text(name, { ...font.title, marginTop: 16, marginLeft: TEXT_START, marginRight: TEXT_START }),
    ...blocks.flatMap((block) => makeBlock(block, opened)),
  ]);
  list.removeAll();
  // Each showing begins at its top.
  list.add(column({ isScrolling: true, paddingBottom: 16 }, ...parts));
}

function makeBlock({ heading, opinions }: Block, opened: Opened) {
  const entries = opinions.map((opinion) => makeOpinion(opinion, opened));
  const card = column(
    { margin: [8, SIDE], cornerRadius: corner.card, backgroundColor: color.paper },
    ...entries.flatMap((entry, index) => (index > 0 ? [line(), entry] : [entry])),
  );
  const above = {
    ...font.note,
    fontBold: true,
    marginTop: 8,
    marginLeft: TEXT_START,
    marginRight: TEXT_START,
  };
  return heading ? [text(heading, above), card] : [card];
}

function makeOpinion(opinion: Opinion, { document, mayDelete }: Opened) {
  const { id, isDraft, idea, ideaTime, userId } = opinion;
  // The `id` is needed because `deleteOpinion` takes an opinion without one for the draft: a bin
  // on such an opinion would delete the draft in its place.
  const isOwn = isDraft || (mayDelete && id && userId === readOaUser()?.userID);
  const remove = () =>
    ask({
      content: "确定删除意见吗？",
      sure: "删除",
      isDangerous: true,
      onSure: () => deleteOpinion(document, id, "意见"),
    });
  const bin = row(
    {
      width: rowHeight.tap,
      height: rowHeight.tap,
      hAlign: "right",
      description: "删除意见",
      onClick: remove,
    },
    picture("/images/todo/ideaDelete.png", 18),
  );
  const lines = [
    ["quiet", authorOf(opinion)],
    ["strong", idea],
    ["small", ideaTime],
  ] as const;
  return makeEntry(lines, isOwn && bin);
}

function authorOf({ userName, deptName, deptSuperId, deptSuperName }: Opinion) {
  // Empty parts leave no separator behind: name `A`, department `B` and `C` above it give `A |
  // B/C`, without `C` it's `A | B`, and without both just `A`. The name above counts only together
  // with its id.
  const department = [deptName, deptSuperId && deptSuperName].filter(Boolean).join("/");
  return [userName, department].filter(Boolean).join(" | ");
}
