import type { ContentItem, IntranetPages } from "#library/intranetPages";
import { openPortalPage, share } from "#library/pages";
import type { IntranetReadingKey } from "#library/services/endpoints";
import type { Reaction } from "../content/reactions.ts";
import { openMessage } from "../guestBook/messages.ts";
import { openArticle } from "../lists/contentList.ts";
import { channelPages } from "../service/channels.ts";

export type OwnListName = IntranetPages["/intranet/minePersonalCollection.html"]["type"];

/** The title, or captions with the fields of their values. */
export type Line = "title" | (readonly [caption: string, field: string])[];

export interface OwnList {
  title: string;
  operation: IntranetReadingKey;
  lines: readonly [Line, ...Line[]];
  /** What has brought an item into the list; who takes that back takes it out. */
  reaction?: Reaction;
  onTap: (item: ContentItem) => void;
}

const communityChannels = ["STAFF_PRESENCE", "LITERATURE_WORKS", "PHOTOGRAPHY_WORKS", "MICRO_VIDEO_WORKS"];

const isWork = ({ channelCode }: ContentItem) =>
  communityChannels.some((code) => String(channelCode).includes(code));

/** A message of the guest book. */
export const isMessage = (item: ContentItem) => !isWork(item) && item.channelName === "员工心声";

/** Works and messages open by themselves; of the rest the channel opens in which they have been published. */
function openReactedItem(item: ContentItem) {
  const { channelName, contentId } = item;
  if (isMessage(item)) return openMessage({ guestBookId: contentId });
  if (isWork(item) || channelName === "首页" || !Object.hasOwn(channelPages, channelName))
    return openArticle(item);
  share("myGuestBookGoToPageKey", channelName);
  openPortalPage("/intranet/jumpPage.html");
}

/** How far the review of a message has come. */
export function describeReview({ status, isCensor }: ContentItem): string {
  const review = Number(isCensor);
  if (Number(status) === 0) return review === 2 ? "审核不通过" : "稿件";
  return (Number(status) === 1 && ["待审核", "审核通过", "审核不通过"][review]) || "";
}

export const ownLists: Record<OwnListName, OwnList> = {
  shoucang: {
    title: "我的收藏",
    operation: "MINEPERSONALCOLLECTION",
    reaction: "collect",
    lines: [
      "title",
      [
        ["栏目：", "channelName"],
        ["作者：", "author"],
      ],
      [
        ["发布日期：", "appearStartDateTime"],
        ["收藏时间：", "collectTime"],
      ],
    ],
    onTap: openReactedItem,
  },
  guanzhu: {
    title: "我的关注",
    operation: "MINEPERSONALGUANZHU",
    reaction: "follow",
    // Whom or what somebody follows may be the title of an article, and takes the whole line.
    lines: [
      [["关注对象：", "attentionTargetName"]],
      [
        ["栏目名称：", "channelName"],
        ["关注时间：", "attentionTime"],
      ],
    ],
    onTap: openReactedItem,
  },
  dianzan: {
    title: "我的点赞",
    operation: "MINEPERSONALDIANZAN",
    reaction: "like",
    lines: [
      "title",
      [
        ["栏目：", "channelName"],
        ["点赞时间：", "thumbUpTime"],
      ],
      [
        ["发布人：", "issueMember"],
        ["发布时间：", "appearStartDateTime"],
      ],
    ],
    onTap: openReactedItem,
  },
  zuopin: {
    title: "我的作品",
    operation: "MINEPERSONALZUOPIN",
    lines: [
      "title",
      [
        ["栏目：", "channelName"],
        ["点赞量：", "thumbUpCount"],
      ],
      [
        ["收藏量：", "collectionCount"],
        ["阅读量：", "readCount"],
      ],
      [
        ["上传时间：", "uploadDateTime"],
        ["发布时间：", "appearStartDateTime"],
      ],
    ],
    onTap: openArticle,
  },
  xinsheng: {
    title: "我的员工心声",
    operation: "MINEPERSONALXINSHENG",
    lines: [
      "title",
      [
        ["主题：", "configName"],
        ["点赞量：", "thumbUpCount"],
      ],
      [
        ["状态：", "review"],
        ["阅读量：", "readCount"],
      ],
      [["留言时间：", "guestBookDateTime"]],
    ],
    onTap: ({ configName, configCode }) =>
      openPortalPage("/intranet/leaveTopicListPage.html", {
        guestBookTopic: configName,
        topicCode: configCode,
      }),
  },
};
