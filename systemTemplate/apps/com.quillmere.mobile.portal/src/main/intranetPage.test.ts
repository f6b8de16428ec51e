/*
 * Plays people on the intranet tab against the demo services and checks what they see and which
 * requests went out. A test prepares its services, signs somebody in, taps by visible words and
 * then looks at the screen or the noted requests. Order matters: a recorder or a failure has to be
 * set up before the step whose requests it is meant for.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { operationOf } from "#demo/misbehaviour";
import { Orv } from "#framework";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
import { signsIn } from "#tests/signIn";

/**
 * The names of the intranet's title bar buttons. The bar holds its hidden buttons too, so an empty
 * result means that none of these is displayed.
 */
const buttons = /^(切换到分站|切换到主站|搜索|发布作品)$/;

test("the title bar and the channels follow what is chosen, and the site", async () => {
  const person = await startSignedIn({ as: "uam01" });
  await person.sees("集团召开年中工作会议");
  await person.sees("切换到分站");
  await person.taps("更多行业资讯");
  await person.sees("低空物流进入规模试验阶段");
  // 行业资讯 is neither the front page nor the community, so describeIntranet returns a title without
  // buttons.
  expect(person.find(buttons)).toEqual([]);
  await person.taps("通知公告");
  await person.sees("关于节日期间值班安排的通知");

  await person.taps("首页");
  await person.taps("切换到分站");
  await person.sees("澄岭内网-省分公司");
  await person.misses("行业资讯");
  await person.taps("通知公告");
  // This channel was already read on the main site and its slide is kept. It has to load again for
  // the branch instead of showing the old notice.
  await person.misses("关于节日期间值班安排的通知");
  await person.taps("澄人驿站");
  await person.taps("发布作品");
  await person.taps("消息");
  // The publish menu was still open when the other tab was chosen; it mustn't stay over that tab.
  await person.misses("文学作品");

  await person.taps("澄岭内网");
  // The community was chosen last, and the button to change sites stands over the front page
  // alone.
  await person.taps("首页");
  await person.taps("切换到主站");
  await person.sees("行业资讯");
});

test("who belongs to several organisations reads the intranet for the one they choose", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam02", services });
  await person.sees("请选择部门");
  // Going back leaves the choice unmade. The tab then offers a retry, which has to ask the same
  // question again.
  await person.presses("back");
  await person.taps("请选择部门，点击重试");
  await person.taps("澄岭集团江南省分公司");
  await person.sees("集团召开年中工作会议");
  const site = sent.find((request) => request.startsWith("siteInfo"));
  expect(site).toContain(`"orgId":"I02"`);
});

test.each([{ operation: "login" }, { operation: "siteInfo" }])(
  "what $operation didn't answer is asked for again when the tab is chosen again",
  async ({ operation }) => {
    const services = createServices();
    // One failure is enough: the first attempt ends in the message, and choosing the tab again
    // meets a service that answers.
    services.misbehave({ how: "error", operation, times: 1 });
    const person = await startSignedIn({ as: "uam01", services });
    await person.sees("连接内网服务超时");
    await person.taps("确定");
    // As long as the sites aren't known, describeIntranet gives neither a search nor a site
    // button.
    expect(person.find(buttons)).toEqual([]);
    await person.taps("工作台");
    await person.taps("澄岭内网");
    await person.sees("集团召开年中工作会议");
    await person.sees("搜索");
  },
);

test("a site whose channels can't be had can be left for the other one", async () => {
  const person = await startSignedIn({ as: "uam01" });
  await person.sees("集团召开年中工作会议");
  // Set after the main site has loaded, so that the failure hits the channel list of the branch.
  // The sites are known by then, which keeps the way back in the title bar.
  person.services.misbehave({ how: "error", operation: "listChannelMenu", times: 1 });
  await person.taps("切换到分站");
  await person.sees("连接内网服务超时");
  await person.taps("确定");
  await person.taps("切换到主站");
  await person.sees("集团召开年中工作会议");
});

test.each([
  { asOa: false, renewal: "biometricAuthentication" },
  { asOa: true, renewal: "getOaByPracct" },
])(
  "requests that find the session lapsed get one new session together: $renewal",
  async ({ asOa, renewal }) => {
    const services = createServices();
    const person = await startSignedIn({ as: "uam01", asOa, services });
    await person.taps("澄岭内网");
    await person.sees("集团召开年中工作会议");
    const sent = noteRequests(services);
    // Ends the sessions at the service while the page stays open, so the next requests are the
    // ones to find out.
    services.memory.unifiedSessions.clear();
    await person.taps("更多党建工作");
    await person.sees("党员先锋");
    // Renewals are counted after the third listNews, when the requests of the page have had their
    // chance to ask for a session of their own.
    await vi.waitFor(() => expect(sent.filter((request) => request.startsWith("listNews"))).toHaveLength(3));
    expect(sent.filter((request) => request.startsWith(renewal))).toHaveLength(1);
  },
);

test.each([
  { who: "the same person goes on where they were", name: "uam01", words: "会议总结了上半年的工作。" },
  { who: "another one chooses an organisation of their own", name: "uam02", words: "请选择部门" },
])("after a session that couldn't be renewed $who", async ({ name, words }) => {
  const services = createServices();
  const person = await startSignedIn({ as: "uam01", services });
  await person.sees("集团召开年中工作会议");
  services.memory.unifiedSessions.clear();
  // With the session gone and the password changed, a silent renewal can't succeed, so the next
  // tap ends on the sign-in page.
  services.memory.passwords.set("uam01", "Changed#2024");
  await person.taps("集团召开年中工作会议");
  await person.isOn("/loginSSO.html");
  // Looked up at this moment because the password of uam01 has just been changed.
  await signsIn(person, { name, password: services.memory.passwords.get(name) });
  await person.sees(words);
  expect(person.find(/点击重试$/)).toEqual([]);
  expect(person.find(buttons)).toEqual([]);
});

test.each([{ late: "lanQiTongGetArtifact" }, { late: "biometricAuthentication" }])(
  "who has signed out stays so when $late is answered only then",
  async ({ late }) => {
    const services = createServices();
    const person = await startSignedIn({ as: "uam01", services });
    await person.sees("集团召开年中工作会议");
    const { fetch } = services;
    let end = () => {};
    const signingOut = new Promise<void>((resolve) => {
      end = resolve;
    });
    services.fetch = async (request) => {
      const operation = operationOf(new URL(request.url).pathname);
      // The service handles the request straight away; just its answer is held back. So the answer
      // is a good one that arrives after the sign-out.
      const response = await fetch(request);
      if (operation === "lanQiTongLoginOut") end();
      // Once the sign-out has been answered the promise stays resolved, and later calls of this
      // operation pass without waiting.
      if (operation === late) await signingOut;
      return response;
    };
    const sent = noteRequests(services);
    // The session is renewed when a request finds it lapsed, so the biometricAuthentication case
    // has to end it first.
    if (late !== "lanQiTongGetArtifact") services.memory.unifiedSessions.clear();
    await person.taps("通知公告");
    await vi.waitFor(() => expect(sent.join()).toContain(late));
    await person.taps("我的");
    await person.taps("退出登录");
    await person.taps("确认");
    await person.isOn("/loginSSO.html");
    // Gives the late answer time to arrive and do its harm before the checks below, which would
    // otherwise pass too early.
    await person.settles();
    expect(sent.filter((request) => request.startsWith("notice"))).toEqual([]);
    // The late answer mustn't put the former user's id back; a single blank is what the cache
    // holds after signing out.
    expect(person.phone.stack.top!.world.run(() => Orv.uam.getUidCache())).toBe(" ");
  },
);
