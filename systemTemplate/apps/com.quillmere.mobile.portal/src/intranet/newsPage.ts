import { defineChannel } from "./channel.ts";
import { makeContentList } from "./lists/contentList.ts";
import { makeSubChannels } from "./lists/subChannels.ts";
import { makeSubSections } from "./lists/subLists.ts";
import { getSubChannels } from "./service/channels.ts";

const readSubChannels = () => getSubChannels("澄岭新闻");

/** The parts belong to the channels below this one by their places; names and codes are the site's. */
const codeOf = (place: number) => () => readSubChannels()[place]?.channelCode;

const makeNews = (place: number) => () =>
  makeContentList({
    operation: "NEWSLISTURL",
    fields: () => ({ channelCode: codeOf(place)() }),
    channelCode: codeOf(place),
    plain: "template2",
    pictured: "template1",
    marks: "unlessPictured",
    isEmptiedByRefusal: true,
  });

const makeMedia = () =>
  makeSubSections(
    { size: 3, url: "/intranet/subChannelListPage.html", readParent: codeOf(2) },
    { 中央媒体: "CENTER_MEDIA", 地方媒体: "LOCAL_MEDIA" },
  );

const makeFilms = () =>
  makeSubSections(
    { size: 1, url: "/intranet/subVideoListPage.html", readParent: codeOf(3) },
    { 视频联播: "BROADCAST_VIDEO", 宣传片: "PROPAGANDA_VIDEO", 广告片: "ADVERTISING_VIDEO" },
  );

/** The company's news, what the media say about it, and its films. */
export default defineChannel("澄岭新闻", () =>
  makeSubChannels(
    () => readSubChannels().map(({ channelName }) => channelName),
    [makeNews(0), makeNews(1), makeMedia, makeFilms],
  ),
);
