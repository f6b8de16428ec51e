/*
 * Draws a channel with a section for each learning class, all from one answer that already holds
 * the newest texts. A section's "more" button opens the page with all texts of its class.
 */
import type { ContentItem } from "#library/intranetPages";
import { openPortalPage } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import { defineChannel } from "./channel.ts";
import { makeItemSection } from "./lists/sections.ts";
import { fetchData, makeFetchedPanel } from "./looks/fetchedPanel.ts";

interface LearningClass {
  classId: string;
  className: string;
  /**
   * May be left out, so it goes through `recordsOf` before it is drawn.
   */
  contentArray?: ContentItem[];
}

const channelCode = "TARN_RANKING";

const makeClass = ({ classId, className, contentArray }: LearningClass) => {
  // The class's name becomes the title of the opened page, and `classId` decides which texts it
  // lists.
  const onMore = () =>
    openPortalPage("/intranet/learningSub.html", { channelCode, title: className, classId });
  return makeItemSection({ name: className, onMore }, recordsOf(contentArray), { plain: "template2" });
};

/** What the group's people study, by classes with their newest texts. */
export default defineChannel("学习进行时", () =>
  makeFetchedPanel({
    fetch: fetchData<LearningClass[]>("LEARNINGCLASSES", () => ({ channelCode: "GROUP_COMPANY_RANKING" })),
    draw: (classes) => classes.map(makeClass),
  }),
);
