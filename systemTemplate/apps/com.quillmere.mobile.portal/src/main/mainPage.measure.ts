import { test } from "vitest";
import { isSeen, report, slowProcessorDown, timeUntil } from "#tests/measure";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

/** Each tab with the title above it, and with words that only its page says. */
const tabs = [
  { tab: "消息", title: "消息", words: "温馨提示" },
  { tab: "联系人", title: "联系人", words: "内部通讯录" },
  { tab: "我的", title: "我的", words: "应用二维码" },
  { tab: "工作台", title: "澜启通", words: "待办事件" },
];
const tiles = ["新闻", "待办事件", "通知公告"];

/** Between two taps a finger has to find its way, and the phone finishes what the former one began. */
const MOMENT = 300;
/** Who has come to the workbench looks at it; meanwhile the phone gets the code of the pages behind it. */
const READING = 5000;

async function timeTap(person: Person, words: string, ...steps: (() => boolean)[]) {
  const element = await person.sees(words);
  await new Promise((done) => setTimeout(done, MOMENT));
  const start = performance.now();
  const times = [await timeUntil(steps[0]!, () => person.tapsElement(element))];
  for (const isThere of steps.slice(1)) {
    await timeUntil(isThere, () => {});
    times.push(performance.now() - start);
  }
  return times;
}

/** What stands in the middle of the bar on top. */
function readTitle({ screen }: Person) {
  const { left, top, width } = screen.getBoundingClientRect();
  return document.elementFromPoint(left + width / 2, top + 24)?.textContent;
}

test("from a tap on the main page to the drawn page", async () => {
  const times = { title: [] as number[], first: [] as number[], next: [] as number[], tile: [] as number[] };
  for (let round = 0; round < 7; round++) {
    const person = await startSignedIn();
    const { stack } = person.phone;
    await person.sees(/食堂本周五/);
    await slowProcessorDown();
    for (const visit of ["first", "next"] as const) {
      for (const { tab, title, words } of tabs) {
        const [atOnce, then] = await timeTap(
          person,
          tab,
          () => readTitle(person) === title,
          () => isSeen(person, words),
        );
        if (visit === "first") times.title.push(atOnce!);
        times[visit].push(then!);
      }
    }
    await new Promise((done) => setTimeout(done, READING));
    for (const tile of tiles) {
      const isOpen = () => stack.pages.length > 1 && !stack.top!.element.matches(".covered");
      times.tile.push(...(await timeTap(person, tile, isOpen)));
      stack.goBack(stack.top!, {});
      await person.isOn("/main/mainPage.html");
    }
    person.phone.leave();
  }
  report("tap on a tab that is new, until its title is there", 100, times.title);
  report("tap on a tab that is new, until its page is there", 150, times.first);
  report("tap on a tab seen before", 100, times.next);
  report("tap on a tile", 100, times.tile);
});
