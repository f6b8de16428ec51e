import type { ContentItem } from "#library/intranetPages";
import { makeEmptyPage, makeWaitingPage } from "#library/looks/emptyNote";
import { column, fill, picture, row, text, type Widget } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { failureWords } from "#library/services/requests";
import { defineChannel, surroundings } from "./channel.ts";
import { makeBanner } from "./front/banner.ts";
import { makePeople } from "./front/people.ts";
import { describeItem, openArticle } from "./lists/contentList.ts";
import { rowTemplates } from "./lists/rowTemplates.ts";
import { makeRows } from "./lists/sections.ts";
import { makeSection } from "./looks/section.ts";
import { type ChannelName, MAIN_SITE, readTabNames } from "./service/channels.ts";
import { type IntranetReply, isGranted, signAjaxRequest } from "./service/requests.ts";
import { readSiteId, withSite } from "./service/session.ts";

interface ContentClass {
  className: string;
  contentInfo?: ContentItem[];
}

const look = { plain: "template2", pictured: "template1" } as const;

/** Some lists know only when an item was added, to the second. */
const dateOf = ({ appearStartDateTime, addTime }: ContentItem) => ({
  appearStartDateTime: appearStartDateTime || String(addTime ?? "").slice(0, 10),
});

function makeNews(name: ChannelName, items?: ContentItem[]): Widget | undefined {
  if (!Array.isArray(items)) return undefined;
  const templates = { template1: rowTemplates.template1(), template2: rowTemplates.template2() };
  const rows = items.map((item) => describeItem(item, { ...look, complete: dateOf }));
  const { view } = makeRows(templates, (place) => items[place] && openArticle(items[place]), rows);
  return makeSection({ name, onMore: showAll(name) }, view);
}

/** A branch hasn't all channels whose news it shows. */
const showAll = (name: ChannelName) =>
  readTabNames().includes(name) ? () => surroundings().choose(name) : undefined;

/** The classes that have a place of their own, when they are among the first two. */
const placedClasses = ["学习进行时", "领导动态"] as const;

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

/** The front page: what is recommended, and the newest of the main channels. */
export default defineChannel("首页", () => {
  const panel = column({ isScrolling: true, backgroundColor: color.ground }, makeWaitingPage());
  const state = { requests: 0, isMissing: false };

  const draw = (recommended: IntranetReply, classes: ContentClass[]) => {
    const {
      recommend,
      tarnNews,
      communistWork,
      industryDynamic,
      tarnmanCourierStation: people,
    } = recommended;
    const isMain = readSiteId() === MAIN_SITE;
    panel.removeAll();
    fill(panel, [
      makeBanner(Array.isArray(recommend) ? recommend : []),
      makeNews("澄岭新闻", tarnNews),
      ...makeClasses(classes),
      isMain && makeNews("党建工作", communistWork),
      isMain && makeNews("行业资讯", industryDynamic),
      Array.isArray(people) &&
        makeSection({ name: "澄人驿站", onMore: showAll("澄人驿站") }, makePeople(people)),
      makeHint(),
    ]);
  };

  const load = () => {
    state.requests += 1;
    const { requests } = state;
    const isCurrent = () => requests === state.requests;
    const fail = (code?: string) => {
      if (!isCurrent()) return;
      state.isMissing = true;
      panel.removeAll();
      panel.add(makeEmptyPage({ value: `${failureWords(code, "获取数据失败")}，点击重试` }, load));
    };
    const readClasses = (recommended: IntranetReply) => {
      const finish = (reply?: IntranetReply) => {
        const isThere = reply && isGranted(reply) && Array.isArray(reply.data);
        if (!isCurrent()) return;
        state.isMissing = !isThere;
        draw(recommended, isThere ? reply.data : []);
      };
      signAjaxRequest("HOMECLASSES", {}, finish, () => finish());
    };
    const read = (reply: IntranetReply) => (isGranted(reply) ? readClasses(reply) : fail("-1"));
    signAjaxRequest("RECOMMENDLISTURL", withSite({ recommendFlag: "clxwtj" }), read, fail);
  };
  return { panel, load, comeBack: () => state.isMissing && load() };
});
