/*
 * Follows the lists that a channel shows in part to the pages that show them whole. The first test
 * goes there by taps and puts a page of its own in the article's place, to catch what a row hands
 * over. The second opens the page for films directly with codes of other kinds of lists and looks
 * at the request that goes out.
 */
import { expect, test } from "vitest";
import { Orv } from "#framework";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const ARTICLE = "/intranet/contentDetailPage.html";

// Media and films have no channel code of their own, so the code of the channel above them is
// expected; the risk list brings its own.
test.each([
  { channel: "更多澄岭新闻", part: "媒体聚焦", list: "地方媒体", title: "一场冰雹之后", code: "MEDIA_FOCUS" },
  { channel: "更多澄岭新闻", part: "视频新闻", list: "宣传片", title: "宣传片《送达》", code: "VIDEO_NEWS" },
  {
    channel: "风险通报",
    part: "金融业务风险",
    list: "汀禾银行",
    title: "汀禾银行三季度信用风险情况",
    code: "RISK_COMMUNICATION_FINANCIAL_RISK_RANK",
  },
])("$list opens whole, and its rows lead to their articles", async ({ channel, part, list, title, code }) => {
  const opened: unknown[] = [];
  const article = () => {
    Orv.page.addEvent("onLoad", (item) => opened.push(item));
    Orv.page.render();
  };
  const person = await startSignedIn({ as: "uam01", pages: { [ARTICLE]: article } });
  await person.taps(channel);
  await person.taps(part);
  await person.taps(`更多${list}`);
  await person.sees("返回");
  await person.taps(title);
  await person.isOn(ARTICLE);
  expect(opened).toMatchObject([{ title, channelCode: code }]);
});

test.each([
  { channelCode: "CENTER_MEDIA", asked: /^listMediaFocus .*"siteId":"3".*"sourceType":"CENTER_MEDIA"/ },
  {
    channelCode: "RISK_COMMUNICATION_FINANCIAL_RISK_RANK",
    asked: /^listRisk (?!.*"siteId").*"child:RISK_COMMUNICATION_FINANCIAL_RISK_RANK"/,
  },
])("the page for films asks for $channelCode on the main site", async ({ channelCode, asked }) => {
  const person = await startSignedIn({ as: "uam01" });
  await person.taps("切换到分站");
  await person.sees("澄岭内网-省分公司");
  // Noted from here on, so what was asked for before or during the change of site doesn't count.
  const sent = noteRequests(person.services);
  const params = { channelCode, title: "全部" };
  person.phone.stack.open(person.phone.apps.entryAppId, { url: "/intranet/subVideoListPage.html", params });
  await person.sees("返回");
  await expect.poll(() => sent.filter((request) => asked.test(request))).toHaveLength(1);
});
