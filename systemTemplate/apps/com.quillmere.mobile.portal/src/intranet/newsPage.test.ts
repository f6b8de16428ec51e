/*
 * Checks how the news channel copes with sub-channels that differ between sites and with answers
 * that fail, are refused or have gaps. Most cases rewrite the replies on their way through
 * `changeReplies`, while the screen is driven as a person would do it.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { startSignedIn } from "#tests/signedIn";

type Change = (path: string, reply: string) => string;

/** Services whose answers from the intranet are changed on their way. */
function changeReplies(change: Change) {
  const services = createServices();
  const { fetch } = services;
  services.fetch = async (request) => {
    const { pathname } = new URL(request.url);
    const reply = await fetch(request);
    // Reading the text uses up the reply, so a new one is made from the changed words; it has
    // status 200 whatever the former one had. Other paths pass untouched.
    return pathname.endsWith(".do") ? new Response(change(pathname, await reply.text())) : reply;
  };
  return services;
}

test.each([
  { chosen: "媒体聚焦", shown: "江南茶山上的“移动仓库”" },
  { chosen: "视频新闻", shown: "全省旺季运能准备就绪" },
])("on another site $chosen stays chosen if that has it", async ({ chosen, shown }) => {
  // Takes the films out of the sub-channels of the other site, which is told by a name in its
  // reply. The comma in front goes too, so that the JSON stays valid: `[{A},{films}]` becomes
  // `[{A}]`. An entry in the first place wouldn't match.
  const withoutFilms: Change = (_path, reply) =>
    reply.includes("省公司要闻") ? reply.replace(/,\{[^{]*"视频新闻"[^}]*\}/, "") : reply;
  const services = changeReplies(withoutFilms);
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("更多澄岭新闻");
  await person.taps(chosen);
  await person.taps("首页");
  await person.taps("切换到分站");
  await person.sees("澄岭内网-省分公司");
  await person.taps("更多澄岭新闻");
  await person.sees(shown);
  await person.sees("省公司要闻");
  expect(person.find("视频新闻")).toEqual([]);
});

test("one kind of films that can't be loaded leaves the others, and is there at the next visit", async () => {
  const person = await startSignedIn({ as: "uam01" });
  await person.sees("更多澄岭新闻");
  // Set only once the home page is there, and for a single answer: the other kinds of films load,
  // and the next visit gets this one.
  person.services.misbehave({ how: "error", operation: "listTarnalVideo", times: 1 });
  await person.taps("更多澄岭新闻");
  await person.taps("视频新闻");
  await person.sees("获取数据失败，点击重试");
  await person.sees("宣传片《送达》");
  await person.taps("首页");
  await person.taps("更多澄岭新闻");
  await person.sees("澄岭一周：会议、开仓与一场及时雨");
});

test("news that the service doesn't grant any more go from the screen", async () => {
  // The function reads this at every reply, so the test can switch the refusal on and off while
  // the person stays signed in.
  const state = { isRefused: false };
  const services = changeReplies((path, reply) =>
    state.isRefused && path.endsWith("listNews.do") ? `{"success":"false"}` : reply,
  );
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("更多澄岭新闻");
  await person.sees("江南智能分拣中心投产");
  state.isRefused = true;
  await person.pulls("down", "江南智能分拣中心投产");
  await person.sees("获取数据失败，点击重试");
  state.isRefused = false;
  await person.taps("获取数据失败，点击重试");
  await person.sees("江南智能分拣中心投产");
});

test("an empty place in a list takes nothing else with it", async () => {
  // Puts a null before the first object of each list: `[{"a":1}]` becomes `[null,{"a":1}]`.
  const services = changeReplies((_path, reply) => reply.replaceAll("[{", "[null,{"));
  const person = await startSignedIn({ as: "uam01", services });
  await person.sees("沈国平会见云泽市负责人");
  await person.taps("更多澄岭新闻");
  await person.sees("致敬一线：集团领导看望慰问坚守岗位的职工");
});
