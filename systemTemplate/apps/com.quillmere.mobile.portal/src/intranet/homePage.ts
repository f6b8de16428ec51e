/*
 * Defines the channel of the front page, from two requests made one after the other to the
 * sections drawn from them. If the first fails or is refused, so does the page; if the second
 * fails, only the sections of the classes are missing. `drawFrontPage` gets both answers as one
 * record and puts undefined or false where a section is left out.
 */
import type { ContentItem } from "#library/intranetPages";
import { type Part, picture, row, text, type Widget } from "#library/looks/layout";
import { font, rowHeight } from "#library/looks/look";
import { recordsOf } from "#library/services/askOa";
import { defineChannel, surroundings } from "./channel.ts";
import { makeBanner } from "./front/banner.ts";
import { makePeople } from "./front/people.ts";
import { makeItemSection } from "./lists/sections.ts";
import { type Fetched, fetchData, makeFetchedPanel } from "./looks/fetchedPanel.ts";
import { makeSection } from "./looks/section.ts";
import { type ChannelName, MAIN_SITE, readTabNames } from "./service/channels.ts";
import { type IntranetReply, isGranted, signAjaxRequest } from "./service/requests.ts";
import { readSiteId, withSite } from "./service/session.ts";

interface ContentClass {
  className: string;
  contentInfo?: ContentItem[];
}

function makeNews(name: ChannelName, items?: ContentItem[]): Widget | undefined {
  // A field missing from the reply gives no section at all, while an empty list still gets one.
  if (!Array.isArray(items)) return undefined;
  // `showAll` gives undefined for a channel without a tab, so the section then has nowhere to
  // lead.
  return makeItemSection({ name, onMore: showAll(name) }, recordsOf(items), {
    plain: "template2",
    pictured: "template1",
  });
}

/** A branch hasn't all channels whose news it shows. */
const showAll = (name: ChannelName) =>
  readTabNames().includes(name) ? () => surroundings().choose(name) : undefined;

/** The classes that have a place of their own, when they are among the first two. */
const placedClasses = ["学习进行时", "领导动态"] as const;

/**
 * The order is that of `placedClasses`, not of the reply. Only the first two classes decide which
 * names are shown, but the items come from the last class of that name: for 领导动态, 学习进行时, 领导动态, the
 * section 学习进行时 comes first, and 领导动态 takes its items from the third entry.
 */
function makeClasses(classes: ContentClass[]): (Widget | undefined)[] {
  const first = classes.slice(0, 2).map(({ className }) => className);
  return placedClasses
    .filter((name) => first.includes(name))
    .map((name) => makeNews(name, classes.findLast(({ className }) => className === name)?.contentInfo));
}

const makeHint = () =>
  row(
    { height: rowHeight.tap, hAlign: "center" },
    picture("/images/intranet/firstLeft.png", 12, { marginRight: 4 }),
    text("向左滑查看更多", font.note),
  );

interface FrontPage {
  recommended: IntranetReply;
  classes: ContentClass[];
}

/** What the company recommends, then the two classes, without which the rest still shows. */
const fetchFrontPage: Fetched<FrontPage>["fetch"] = (onAnswer, onFailure) => {
  const readClasses = (recommended: IntranetReply) =>
    fetchData<ContentClass[]>("HOMECLASSES", () => ({}))(
      (classes) => onAnswer({ recommended, classes }),
      () => onAnswer({ recommended, classes: [] }, false),
    );
  // A reply can arrive and still not be granted, which counts as a failure, and the classes aren't
  // asked for then.
  const read = (reply: IntranetReply) => (isGranted(reply) ? readClasses(reply) : onFailure("-1"));
  signAjaxRequest("RECOMMENDLISTURL", withSite({ recommendFlag: "clxwtj" }), read, onFailure);
};

function drawFrontPage({ recommended, classes }: FrontPage): Part[] {
  const { recommend, tarnNews, communistWork, industryDynamic, tarnmanCourierStation: people } = recommended;
  // Read at each drawing, not once for the module. On other sites the two sections below become
  // false.
  const isMain = readSiteId() === MAIN_SITE;
  return [
    makeBanner(recordsOf(recommend)),
    makeNews("澄岭新闻", tarnNews),
    ...makeClasses(classes),
    isMain && makeNews("党建工作", communistWork),
    isMain && makeNews("行业资讯", industryDynamic),
    Array.isArray(people) &&
      makeSection({ name: "澄人驿站", onMore: showAll("澄人驿站") }, makePeople(recordsOf(people))),
    makeHint(),
  ];
}

/** The front page: what is recommended, and the newest of the main channels. */
export default defineChannel("首页", () => makeFetchedPanel({ fetch: fetchFrontPage, draw: drawFrontPage }));
