/*
 * Follows the feed of works through a phone that is signed in to demo services. Each test takes
 * its own services from `startFeed`, changes the stored works or the answers at chosen moments,
 * and checks what the cards on the screen then show.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { findItem } from "#demo/intranet/store";
import { startSignedIn } from "#tests/signedIn";

/** The services, and a way to add works to the feed; the newest stands first. */
function startFeed() {
  const services = createServices();
  const { memory } = services;
  // Copies work 401 under another id, title and set of pictures. The list only grows here, so 900
  // plus its length gives each new work an id of its own. The picture addresses go round three
  // files: four pictures use 1, 2, 3 and 1 again.
  const addWork = (title: string, pictures: number) => {
    const addresses = Array.from({ length: pictures }, (_, index) => `/upload/401-${(index % 3) + 1}.jpg`);
    const id = 900 + memory.intranet.works.length;
    memory.intranet.works.unshift({ ...findItem(memory, 401)!, id, title, pictures: addresses });
  };
  const open = async () => {
    const person = await startSignedIn({ as: "uam01", services });
    await person.sees("搜索");
    person.tapsElement(person.find("澄人驿站")[0]!);
    return person;
  };
  return { services, addWork, open };
}

/**
 * The card is the direct child of the slab that holds the element, so two texts belong to one work
 * if this gives the same element for both.
 */
const cardOf = (element: Element) => element.closest(".slab > *")!;

test("a like counts for the work that it was given to, though another one stands there by now", async () => {
  const { services, addWork, open } = startFeed();
  const person = await open();
  const liked = cardOf(await person.sees("江边晨雾"));
  // The answer to the like is held back for a second, so that the new work can take the first
  // place before it comes.
  services.misbehave({ how: "slow", seconds: 1, operation: "thumbUp" });
  person.tapsElement(liked.querySelector(`[data-tag="likeButton"]`)!);
  addWork("雨后的院子", 2);
  await person.pulls("down");
  await person.sees("雨后的院子");
  // Both texts have to be in the very same card, and the line below makes sure that no second card
  // is marked as well.
  expect(cardOf(await person.sees("已点赞"))).toBe(cardOf(await person.sees("江边晨雾")));
  expect(person.find("已点赞")).toHaveLength(1);
});

test("works that others add while somebody reads on don't bring the former ones a second time", async () => {
  const { addWork, open } = startFeed();
  const person = await open();
  const feed = (await person.sees("江边晨雾")).closest(".list")!;
  // Six new works push the former ones six places down. A next page counted by places alone would
  // begin with works that the feed shows already.
  for (const title of ["甲", "乙", "丙", "丁", "戊", "己"]) addWork(title, 1);
  const readTitles = () =>
    [...feed.querySelectorAll(`[data-tag="title"]`)].map(({ textContent }) => textContent);
  // Runs again with another pull for as long as the title isn't there, since one page may not
  // reach that far.
  await vi.waitFor(async () => {
    await person.pulls("up");
    expect(readTitles()).toContain("快闪：我们的红马甲");
  });
  // A set drops repeated titles and keeps the order, so the two lists are equal only if no title
  // stands there twice.
  expect(readTitles()).toEqual([...new Set(readTitles())]);
});

test("a card shows up to six pictures, and a tap shows the touched one large", async () => {
  const { addWork, open } = startFeed();
  const counts = [7, 4, 2, 1, 0];
  // Each work goes to the top, so adding them in reverse, 0 first and 7 last, makes the feed read
  // 7, 4, 2, 1, 0.
  for (const count of counts.toReversed()) addWork(`${count}张`, count);
  const person = await open();
  for (const count of counts) {
    const card = cardOf(await person.sees(`${count}张`));
    expect(card.querySelectorAll(`[aria-label="查看图片"]`)).toHaveLength(Math.min(count, 6));
  }
  const pictures = cardOf(await person.sees("7张")).querySelectorAll(`[aria-label="查看图片"]`);
  // Index 5 is the sixth and last picture shown; the large view counts to six too, although the
  // work has seven.
  person.tapsElement(pictures[5]!);
  await person.sees("6 / 6");
});

test("the name of an organisation leads to its works, and there to the work itself", async () => {
  const { open } = startFeed();
  const person = await open();
  await person.sees("《一盏灯的重量》");
  await person.taps("#澄远保险");
  await person.isOn("/intranet/orgMoments.html");
  await person.sees("《一盏灯的重量》");
  await person.misses("江边晨雾");
  await person.taps("#澄远保险");
  await person.isOn("/intranet/contentDetailPage.html");
});

test("works of another site go at once, and an answer without a list means that there are none", async () => {
  const { services, open } = startFeed();
  const person = await open();
  await person.sees("江边晨雾");
  await person.taps("首页");
  await person.taps("切换到分站");
  await person.sees("澄岭内网-省分公司");
  // Only one answer fails, so the note has to take the place of the works from the former site.
  services.misbehave({ how: "error", operation: "merge", times: 1 });
  await person.sees("澄人驿站");
  person.tapsElement(person.find("澄人驿站")[0]!);
  await person.taps("确定");
  await person.sees("获取数据失败，点击重试");
  // Kept before it is replaced, so that the other requests still reach the services and the new
  // function doesn't call itself.
  const { fetch } = services;
  services.fetch = async (request) =>
    request.url.includes("merge") ? Response.json({ success: true, pageCount: 0 }) : fetch(request);
  await person.taps("首页");
  await person.taps("澄人驿站");
  await person.sees("暂无信息");
});
