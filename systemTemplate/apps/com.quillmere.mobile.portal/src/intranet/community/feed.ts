import { util } from "#framework";
import { makePagedList } from "#library/lists/pagedList";
import { onTold } from "#library/pages";
import { react, reactionNames, readReactions } from "../content/reactions.ts";
import { hasMorePages, intranetPages, openArticle } from "../lists/contentList.ts";
import {
  describeWork,
  makeWorkCards,
  organisationTag,
  pictureTags,
  portraitTag,
  reactionTag,
  readPictures,
  readPortrait,
  type Work,
} from "./workCard.ts";

interface Feed {
  /** Whose works it shows; without it those of everybody. */
  readOrgCode?: () => string;
  /** What a tap on the name of an author's organisation does; otherwise it opens the work, as one beside it does. */
  onOrganisation?: (orgCode: string) => void;
}

/** The names that a work's reactions have in the feed. */
const fields = { like: "like", follow: "attention", collect: "collect" } as const;

function showLarge(pictures: string[], place: number) {
  if (pictures[place]) util.browseImage(pictures, place);
}

/** The works of the staff community. */
export function makeFeed({ readOrgCode, onOrganisation }: Feed = {}) {
  const list = makePagedList<Work>({
    fetch: intranetPages("MERGE", () => ({ orgCode: readOrgCode?.() }), { size: 5, hasMore: hasMorePages }),
    templates: makeWorkCards(),
    describe: describeWork,
    tapTags: [
      portraitTag,
      ...pictureTags,
      ...(onOrganisation ? [organisationTag] : []),
      ...reactionNames.map(reactionTag),
    ],
    onTap(work, tag) {
      const picture = pictureTags.indexOf(tag);
      const reaction = reactionNames.find((name) => reactionTag(name) === tag);
      if (picture >= 0) showLarge(readPictures(work), picture);
      else if (tag === portraitTag) showLarge([readPortrait(work)], 0);
      else if (tag === organisationTag && work.orgCode) onOrganisation?.(work.orgCode);
      else if (reaction) react(reaction, !readReactions({ ...work })[reaction], work);
      else openArticle(work);
    },
    emptyWords: "暂无信息",
    hasSearch: false,
    isOfCards: true,
    roomAbove: 10,
    loadsAhead: true,
    identify: ({ contentId }) => String(contentId),
  });
  // Also what was done on the work's own page, or in another feed; the work may stand elsewhere by now, or be gone.
  onTold("reactionChanged", ({ contentId, isGuestBook, reaction, isOn }) => {
    const work = list.getRows().find((shown) => String(shown.contentId) === contentId);
    if (!work || isGuestBook) return;
    work[fields[reaction]] = String(isOn);
    list.redraw(work);
  });
  onTold("workPublished", list.reload);
  return list;
}
