/*
 * Checks that intranet pages stop waiting even when their answers have odd contents. Each case
 * signs in, then wraps the phone's fetch so that spoil rewrites every intranet answer. The test
 * visits the listed pages and the channels one by one, and returns to the main page after each. A
 * visit passes once an altered answer has gone out and no visible progress bar is left.
 */
import { expect, test, vi } from "vitest";
import { published } from "#demo/intranet/content/index";
import { institutionNews } from "#demo/intranet/content/institution";
import { Orv } from "#framework";
import { share } from "#library/pages";
import { startSignedIn } from "./signedIn.ts";

interface Change {
  /** Takes the place of the whole answer. */
  answer?: unknown;
  /**
   * Gets each single value, null included, but no list or record.
   */
  value?: (value: unknown) => unknown;
  /**
   * Gets the items after they have been changed themselves.
   */
  list?: (list: unknown[]) => unknown;
}

/** Changes all that an answer holds, except whether it grants what was asked. */
function spoil(sent: unknown, { answer = sent, value = (same) => same, list = (same) => same }: Change) {
  const change = (part: unknown): unknown => {
    if (Array.isArray(part)) return list(part.map(change));
    if (typeof part !== "object" || part === null) return value(part);
    // Keeps "success" at any depth: with value giving null, { success: "true", n: 5 } becomes {
    // success: "true", n: null }.
    return Object.fromEntries(
      Object.entries(part).map(([name, field]) => [name, name === "success" ? field : change(field)]),
    );
  };
  return change(answer);
}

/** In it the page has read an answer that has just gone out. */
const READING_TIME = 30;

const article = { contentId: published[0]!.id, channelCode: published[0]!.channel };
const guestBookId = 201;
const pages: [url: string, params?: object][] = [
  ["/intranet/contentDetailPage.html", article],
  ["/intranet/contentDetailPage.html", { contentId: article.contentId }],
  ["/intranet/leadershipDynamicsListPage.html", { name: "顾明远", leaderId: "1" }],
  ["/intranet/dynamicDetailPage.html", { contentId: institutionNews[0]!.id }],
  ["/intranet/dynamicMenunDetailPage.html", { type: "1" }],
  ["/intranet/dynamicMettingDetailPage.html", { type: "2" }],
  ["/intranet/minePersonalCollection.html", { type: "shoucang" }],
  ["/intranet/minePersonalConfig.html", { personId: "" }],
  ["/intranet/leaveMessagePage.html"],
  ["/intranet/leaveMessageDetailPage.html", { guestBookId }],
  ["/intranet/replyPersonSearchPage.html"],
];

/** Each is built in a way of its own; the others are lists like the last one. */
const channels = [
  "首页",
  "澄岭新闻",
  "学习进行时",
  "领导动态",
  "业绩排行",
  "澄人驿站",
  "员工心声",
  "通知公告",
];

test.each<{ what: string } & Change>([
  { what: "nothing in any field", value: () => null },
  {
    what: "texts for figures and figures for texts",
    // "abc" becomes 3, 5 becomes "5" and null becomes "null".
    value: (value) => (typeof value === "string" ? value.length : String(value)),
  },
  { what: "lists of nothing but empty places", list: () => [null] },
  { what: "a figure for a reason", answer: { success: "false", msg: 5 } },
  { what: "records for lists", list: (list) => ({ ...list }) },
])("every page of the intranet comes to an end with $what", async (change) => {
  const person = await startSignedIn({ as: "uam01" });
  await person.sees("集团召开年中工作会议");
  const { phone, services } = person;
  // Keeps the former fetch for the wrapper to call; calling services.fetch there would call itself
  // endlessly. The sign-in is over by now, so its answers stayed whole.
  const { fetch } = services;
  const state = { answers: 0 };
  services.fetch = async (request) => {
    const response = await fetch(request);
    const isOfIntranet = request.url.includes("/intranet/app/");
    if (!isOfIntranet) return response;
    const answer = spoil(await response.json(), change);
    state.answers += 1;
    return Response.json(answer);
  };
  const visit = async (url: string, params?: object) => {
    // Reset before the page opens, so answers to an earlier page can't count for this one.
    state.answers = 0;
    phone.stack.open(phone.apps.entryAppId, { url, params });
    await person.isOn(url);
    const { element, world } = phone.stack.top!;
    // Without this, a page that asked for nothing would pass, having no waits to show.
    await vi.waitFor(() => expect(state.answers, `answers for ${url}`).toBeGreaterThan(0));
    await new Promise((done) => setTimeout(done, READING_TIME));
    // Web pages load when they come near the screen.
    const findWaits = () =>
      [...element.querySelectorAll("[role=progressbar]")].filter(
        (wait) => !wait.closest(".web-view") && wait.checkVisibility({ visibilityProperty: true }),
      );
    await vi.waitFor(() => expect(findWaits(), `a wait on ${url}`).toEqual([]));
    // Brings the main page back on top, where the next visit starts and where the loop below
    // shares its channel name.
    world.run(() => Orv.page.goBack({}));
    await person.isOn("/main/mainPage.html");
  };
  for (const [url, params] of pages) await visit(url, params);
  for (const name of channels) {
    // jumpPage gets no params; the channel name is shared beforehand from the main page's world.
    phone.stack.top!.world.run(() => share("myGuestBookGoToPageKey", name));
    await visit("/intranet/jumpPage.html");
  }
});
