import { test } from "vitest";
import { isSeen, report, slowProcessorDown, timeUntil } from "#tests/measure";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

/** Each tab with words that only its page says. */
const tabs = { 消息: "内网待办", 联系人: "内部通讯录", 我的: "应用二维码", 工作台: "待办事件" };
const tiles = ["新闻", "待办事件", "通知公告"];

async function timeTap(person: Person, words: string, isThere: () => boolean) {
  const element = await person.sees(words);
  return timeUntil(isThere, () => person.tapsElement(element));
}

test("from a tap on the main page to the drawn page", async () => {
  const times = { first: [] as number[], next: [] as number[], tile: [] as number[] };
  for (let round = 0; round < 7; round++) {
    const person = await startSignedIn();
    const { stack } = person.phone;
    await person.sees(/集团召开年中工作会议/);
    await slowProcessorDown();
    for (const visit of ["first", "next"] as const) {
      for (const [tab, words] of Object.entries(tabs)) {
        times[visit].push(await timeTap(person, tab, () => isSeen(person, words)));
      }
    }
    for (const tile of tiles) {
      const isOpen = () => stack.pages.length > 1 && !stack.top!.element.matches(".covered");
      times.tile.push(await timeTap(person, tile, isOpen));
      stack.goBack(stack.top!, {});
      await person.isOn("/main/mainPage.html");
    }
    person.phone.leave();
  }
  report("tap on a tab that is new", 100, times.first);
  report("tap on a tab seen before", 100, times.next);
  report("tap on a tile", 100, times.tile);
});
