import { perPage, toast } from "#framework";
import { tellPages } from "#library/pages";
import { failureWords } from "#library/services/requests";
import { type Fields, isGranted, signAjaxRequest } from "../service/requests.ts";
import { withSite } from "../service/session.ts";

/** What people can do with an article, a work or a message of the guest book. */
const reactions = {
  like: {
    name: "点赞",
    set: "CONTENTTHUMBUP",
    cancel: "CONTENTCANCELTHUMBUP",
    pictures: ["/images/intranet/unThumUp.png", "/images/intranet/thumUp.png"],
  },
  follow: {
    name: "关注",
    set: "CONTENTTFOLLOW",
    cancel: "CONTENTTUNFOLLOW",
    pictures: ["/images/intranet/unFocus.png", "/images/intranet/focus.png"],
  },
  collect: {
    name: "收藏",
    set: "CONTENTCOLLECTION",
    cancel: "CONTENTCANCELCOLLECTION",
    pictures: ["/images/intranet/unCollect.png", "/images/intranet/collect.png"],
  },
} as const;

export type Reaction = keyof typeof reactions;
export type Reactions = Record<Reaction, boolean>;

export const reactionNames = Object.keys(reactions) as Reaction[];

/** The word beside its picture. */
export const reactionLabel = (reaction: Reaction): string => reactions[reaction].name;

export const reactionPicture = (reaction: Reaction, isOn: boolean): string =>
  reactions[reaction].pictures[isOn ? 1 : 0];

const isTrue = (...values: unknown[]) => values.some((value) => String(value) === "true");

/** What the person has done with an item, under any of the names that the service has for it. */
export const readReactions = (item: Record<string, unknown>): Reactions => ({
  like: isTrue(item.like, item.like_),
  follow: isTrue(item.focus, item.attention),
  collect: isTrue(item.collection, item.collect),
});

/** With what somebody does something, and where. */
export interface ReactionTarget {
  contentId?: string | number;
  /** A message of the guest book; these have numbers of their own. */
  isGuestBook?: boolean;
  /** In the person's own lists, which show all sites together. */
  isInOwnList?: boolean;
}

const underWay = perPage(() => new Set<string>());

/**
 * Sets or cancels a reaction. The person is told how it went, and so is every open page that may show the same item
 * ("reactionChanged"). Until the answer is there, another tap on the same sends nothing.
 */
export function react(
  reaction: Reaction,
  isOn: boolean,
  { contentId, isGuestBook = false, isInOwnList = false }: ReactionTarget,
  onDone: () => void = () => {},
) {
  const { name, set, cancel } = reactions[reaction];
  const key = `${reaction} ${isGuestBook} ${contentId}`;
  if (underWay().has(key)) return;
  underWay().add(key);
  const words = isOn ? name : `取消${name}`;
  const fields: Fields = {
    isGuestBook: String(isGuestBook),
    ...(!isOn && { isDetail: String(!isInOwnList) }),
    contentId,
  };
  signAjaxRequest(
    isOn ? set : cancel,
    isInOwnList ? fields : withSite(fields),
    (reply) => {
      underWay().delete(key);
      if (!isGranted(reply)) return toast(`${words}失败`);
      toast(`${words}成功`);
      onDone();
      tellPages("reactionChanged", { contentId: String(contentId), isGuestBook, reaction, isOn });
    },
    (code) => {
      underWay().delete(key);
      if (code) toast(failureWords(code, `${words}失败`));
    },
  );
}
