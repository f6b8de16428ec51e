import { test } from "vitest";
import { Orv } from "#framework";
import { makePagedList } from "#library/lists/pagedList";
import { isSeen, judge, report, slowProcessorDown, timeUntil } from "#tests/measure";
import { type Person, startPhone } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";
import { rowTemplates } from "./lists/rowTemplates.ts";

/** Channels with words that show at once, and others that their service has to send. */
const channels = [
  { name: "澄岭新闻", frame: "综合新闻", row: "江南智能分拣中心投产" },
  { name: "党建工作", frame: "党员先锋", row: "集团党组理论学习中心组" },
  { name: "风险通报", frame: "企业声誉风险", row: "代理网点现金管理检查情况通报" },
];

/** Between two taps a finger has to find its way, and the phone finishes what the former one began. */
const MOMENT = 500;

test("from a tap on a channel to what it shows", async () => {
  const times = { mark: [] as number[], frame: [] as number[], next: [] as number[] };
  const timeTap = async (person: Person, name: string, isThere: (tab: HTMLElement) => boolean) => {
    await new Promise((done) => setTimeout(done, MOMENT));
    // The strip stands above all else that names a channel.
    const tab = person.find(name)[0]!;
    return timeUntil(
      () => isThere(tab),
      () => person.tapsElement(tab),
    );
  };
  for (let round = 0; round < 5; round++) {
    const person = await startSignedIn({ as: "uam01" });
    await person.sees("更多澄岭新闻");
    person.phone.frame.root.scrollIntoView();
    await slowProcessorDown();
    for (const { name, frame, row } of channels) {
      const start = performance.now();
      times.mark.push(await timeTap(person, name, (tab) => getComputedStyle(tab).fontSize === "19px"));
      await timeUntil(
        () => isSeen(person, frame),
        () => {},
      );
      times.frame.push(performance.now() - start - MOMENT);
      await person.sees(new RegExp(row));
    }
    for (const { name, row } of channels)
      times.next.push(await timeTap(person, name, () => isSeen(person, row)));
    person.phone.leave();
  }
  report("tap on a channel that is new, until its name is marked", 100, times.mark);
  report("tap on a channel that is new, until its frame is there", 200, times.frame);
  report("tap on a channel seen before, until its rows are there", 100, times.next);
});

const COUNT = 200;
const STEP = 60;

/** Photographs, each another one, as the service would send them. */
async function takePhotographs() {
  const canvas = new OffscreenCanvas(720, 480);
  const pen = canvas.getContext("2d")!;
  const take = async (index: number) => {
    for (let stroke = 0; stroke < 200; stroke++) {
      pen.fillStyle = `hsl(${(index * 47 + stroke * 13) % 360} 60% 50%)`;
      pen.fillRect((stroke * 97 + index * 31) % 720, (stroke * 61) % 480, 90, 60);
    }
    return URL.createObjectURL(await canvas.convertToBlob({ type: "image/jpeg" }));
  };
  const photographs: string[] = [];
  for (let index = 0; index < COUNT; index++) photographs.push(await take(index));
  return photographs;
}

test("scrolling 200 rows with pictures", async () => {
  const photographs = await takePhotographs();
  const rows = photographs.map((imgUrl, index) => ({ imgUrl, title: `关于第 ${index} 号线路开通的报道` }));
  const build = () => {
    const list = makePagedList<(typeof rows)[number]>({
      fetch: (_wanted, onPage) => onPage({ rows, hasMore: false }),
      templates: { template1: rowTemplates.template1() },
      describe: (row) => ({ ...row, template: "template1", appearStartDateTime: "2024-07-08" }),
      onTap: () => {},
      emptyWords: "",
      hasSearch: false,
    });
    Orv.page.add(list.panel);
    Orv.page.render();
    list.startAgain();
  };
  /** How long the work for each frame takes while the list moves from its first row to its last. */
  const scroll = async () => {
    const person = await startPhone({ page: "/list.html", pages: { "/list.html": build } });
    const list = (await person.sees(/第 0 号/)).closest(".list")!;
    const frames: number[] = [];
    for (let place = 0; place < list.scrollHeight - list.clientHeight; place += STEP) {
      frames.push(
        await new Promise<number>((done) =>
          requestAnimationFrame(() => {
            const start = performance.now();
            list.scrollTop = place;
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => done(performance.now() - start);
            // It arrives once the frame has been drawn.
            port2.postMessage("");
          }),
        ),
      );
    }
    person.phone.leave();
    return frames;
  };
  const rounds = [await scroll(), await scroll(), await scroll()];
  // What else the machine does meanwhile hits another frame each time.
  const frames = rounds[0].map((_, index) => Math.min(...rounds.map((times) => times[index] ?? 0)));
  judge("the slowest frame while 200 pictured rows scroll", Math.max(...frames), 1000 / 60, " ms");
});
