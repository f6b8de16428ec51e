import type { ContentItem, IntranetPages } from "#library/intranetPages";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { openPortalPage } from "#library/pages";
import { defineChannel } from "./channel.ts";
import { type ContentList, makeContentList } from "./lists/contentList.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { makeSubChannels } from "./lists/subChannels.ts";
import { makeRedButton } from "./looks/redButton.ts";
import { getSubChannels } from "./service/channels.ts";
import { ensureIntranetSession } from "./service/session.ts";

const videoTypes: Record<string, string> = {
  DOUYIN_VIDEO: "抖音",
  DOCUMENTARY_VIDEO: "纪实",
  QUICK_FLASHING_VIDEO: "快闪",
  MICRO_FILE_VIDEO: "微视频",
  OTHER_VIDEO: "其他",
};

/** A photograph's first line names who took it, its second one the work. */
const describePhoto = ({ author, authorOrgName, title }: ContentItem) => ({
  title: [author, authorOrgName].filter(Boolean).join("  ") || title,
  appearStartDateTime: title,
});

type Publishing = Extract<
  keyof IntranetPages,
  "/intranet/sendPhotos.html" | "/intranet/sendLiteraryWorks.html"
>;

/** The kinds of works in the order of their names, and where one sends in one's own. */
const kinds: (ContentList & { publishing?: Publishing })[] = [
  {
    operation: "PHOTOGRAPHYWORKSLISTURL",
    channelCode: "PHOTOGRAPHY_WORKS",
    plain: "template6",
    complete: describePhoto,
    publishing: "/intranet/sendPhotos.html",
  },
  {
    operation: "LITERATUREWORKSLISTURL",
    channelCode: "LITERATURE_WORKS",
    plain: "template8",
    complete: ({ title }) => ({ title: `《${title}》` }),
    publishing: "/intranet/sendLiteraryWorks.html",
  },
  {
    operation: "STAFFPRESENCELISTURL",
    channelCode: "STAFF_PRESENCE",
    plain: "template14",
    complete: ({ reportTarget, reportTargetOrgName }) => ({
      title: reportTarget,
      appearStartDateTime: reportTargetOrgName,
    }),
  },
  {
    operation: "MICROVIDEOLISTURL",
    channelCode: "MICRO_VIDEO_WORKS",
    plain: "template9",
    complete: ({ microVideoType }) => ({ videoType: videoTypes[microVideoType] ?? "" }),
  },
];

const makePublishButton = (url: Publishing) => {
  const publish = () => openPortalPage(url, { params: "mainPage" });
  const button = makeRedButton("我要发布", publish, { icon: "/images/intranet/send.png", isQuiet: true });
  return column({ padding: [4, INTRANET_EDGE], backgroundColor: color.paper }, button);
};

/** The service has staff's portraits before literature. */
function readNames(): string[] {
  const [first, second, third, ...others] = getSubChannels("澄人驿站").map(({ channelName }) => channelName);
  return [first, third, second, ...others].filter((name) => name !== undefined);
}

/** The works of the staff community, each kind in a list of its own. */
export default defineChannel("澄人驿站", () => {
  const makers = kinds.map(({ publishing, ...kind }) => () => {
    const list = makeContentList({ ...kind, pages: { hasSite: false } });
    const panel = column({ height: "-1" }, publishing && makePublishButton(publishing), list.panel);
    return { ...list, panel };
  });
  const stage = makeSubChannels(readNames, makers);
  // It also opens outside the tab, which would have seen to the session.
  return { ...stage, load: () => ensureIntranetSession(stage.load) };
});
