/*
 * Builds one scrolling channel from three parts that load separately: the leader's latest answer,
 * the five newest messages, and the topics with their reply rates. Each fetched panel hands its
 * reply to its own `draw`, which returns what the panel is to show. `joinParts` gets the finished
 * layout together with the three parts.
 */
import type { GuestBookTopic } from "#library/intranetPages";
import { column, text } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { onTold, openPortalPage } from "#library/pages";
import { defineChannel, joinParts } from "./channel.ts";
import { messageList } from "./guestBook/messages.ts";
import { makeTopicRates } from "./guestBook/topicRates.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { makeListSection } from "./lists/sections.ts";
import { fetchData, makeFetchedPanel } from "./looks/fetchedPanel.ts";
import { makeRedButton, WRITING } from "./looks/redButton.ts";
import { makeSection } from "./looks/section.ts";
import { withSite } from "./service/session.ts";

const THANKS =
  "感谢大家对“员工心声”栏目的关注和参与！集团公司正在推进“让党中央放心、让人民群众满意的模范机关”建设，要重视员工的留言心声，建设强作风抓落实的模范机关，打造政治过硬、作风优良、本领高强、务实高效的队伍。";

const allMessages = { guestBookTopic: "全部留言", reversionRate: "100%", topicCode: "" };

interface LeaderReply {
  title?: string;
  content?: string;
}

/** What a leader has answered last; without words of their own it's thanks to all. */
const makeLeaderReply = ({ title, content }: LeaderReply) => [
  title && text(title, { color: color.quiet, width: "100%", marginBottom: 4 }),
  text(content || THANKS, { color: color.red, width: "100%", textlineSpacing: 3 }),
];

/** So that nothing below it moves under a finger when the usual two lines arrive. */
const LEADER_REPLY_HEIGHT = 74;

/** The guest book of the staff: what was answered last, the newest messages, and all topics. */
export default defineChannel("员工心声", () => {
  // The request's fields come from a function, so the site is looked up when that function is
  // called and not while the channel is being built.
  const leader = makeFetchedPanel({
    fetch: fetchData<LeaderReply[]>("GUESTBOOKLEADREPLYURL", () =>
      withSite({ recommendFlag: "ygxs_featured" }),
    ),
    // Only the first answer of the list is used. An empty list leaves `reply` undefined, which
    // hides the whole section with its heading; a later reply with an answer shows it again.
    draw([reply]) {
      // `leaderSection` is a `const` declared further down, so `draw` must not run until the
      // builder has got past that declaration.
      leaderSection.setDisplay(reply !== undefined);
      return reply ? makeLeaderReply(reply) : [];
    },
    isPart: true,
  });
  const leaderSection = makeSection(
    { name: "领导回复" },
    column({ padding: [12, INTRANET_EDGE], minHeight: LEADER_REPLY_HEIGHT }, leader.panel),
  );
  const messages = makeListSection({
    ...messageList,
    name: "最新留言",
    size: 5,
    onMore: () => openPortalPage("/intranet/leaveTopicListPage.html", allMessages),
  });
  // Made once, outside `draw`: its `unfold` sits in the section's heading while its panel sits in
  // the fetched part, and both must belong to the same object.
  const rates = makeTopicRates();
  const topics = makeFetchedPanel({
    fetch: fetchData<GuestBookTopic[]>("GUESTBOOKTOPICREVERSIONRATEURL", withSite),
    draw(sent) {
      rates.show(sent);
      return [rates.panel];
    },
    isPart: true,
  });
  const write = () => openPortalPage("/intranet/leaveMessagePage.html");
  const panel = column(
    { isScrolling: true, backgroundColor: color.ground },
    leaderSection,
    messages.panel,
    column(
      { padding: [8, INTRANET_EDGE], backgroundColor: color.paper, marginTop: -8, marginBottom: 8 },
      makeRedButton("我要留言", write, { icon: WRITING }),
    ),
    makeSection(
      { name: "按主题查看留言", note: "（回复率）", end: rates.unfold },
      column({ padding: [12, INTRANET_EDGE] }, topics.panel),
    ),
  );
  // A change to the guest book reloads the list of messages here, not the other two parts.
  onTold("guestBookChanged", messages.load);
  return joinParts(panel, [leader, topics, messages]);
});
