/*
 * Drives makePagedList through a simulated phone, with the test standing in for the service behind
 * it. Each request the list sends is kept with its callbacks and stays unanswered until a test
 * calls one of them, so a test decides when and in which order answers arrive. The tests then
 * check what the person sees and which page and words are asked for next. The first request comes
 * from onLoad, so every test begins by answering page 1 without words.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";
import { text } from "../looks/layout.ts";
import { usePage } from "../page.ts";
import { type FoundPage, makePagedList, type WantedPage } from "./pagedList.ts";

type Fruit = { name: string };
interface Asked extends WantedPage {
  answer: (page: FoundPage<Fruit>) => void;
  fail: (code?: string) => void;
}

/** A page with a list whose requests the test answers. */
async function openList(settings: Partial<Parameters<typeof makePagedList<Fruit>>[0]> = {}) {
  const asked: Asked[] = [];
  const tapped: string[] = [];
  const build = () => {
    usePage();
    const list = makePagedList<Fruit>({
      // The callbacks are stored beside the wanted page, so a request that a later one has
      // overtaken can still be answered.
      fetch: (wanted, answer, fail) => asked.push({ ...wanted, answer, fail }),
      templates: { fruit: text("", { tag: "name", height: 60 }) },
      describe: ({ name }) => ({ template: "fruit", name }),
      onTap: ({ name }) => tapped.push(name),
      emptyWords: "暂无水果",
      ...settings,
    });
    Orv.page.add(list.panel);
    Orv.page.addEvent("onLoad", list.startAgain);
    Orv.page.addEvent("onBack", list.comeBack);
    Orv.page.render();
  };
  const person = await startPhone({ page: "/fruit.html", pages: { "/fruit.html": build } });
  const { run } = person.phone.stack.top!.world;
  // Looks at the newest request only, and passes at once if that one already matches. Where two
  // requests in a row are alike, the action that sends the second must come before this call.
  const lastAsked = async (wanted: WantedPage) => {
    await vi.waitFor(() => expect(asked.at(-1)).toMatchObject(wanted));
    const { answer, fail } = asked.at(-1)!;
    return {
      answer: (page: FoundPage<Fruit>) => run(() => answer(page)),
      fail: (code?: string) => run(() => fail(code)),
    };
  };
  return { person, asked, tapped, lastAsked };
}

const rows = (...names: string[]) => names.map((name) => ({ name }));
/**
 * Thirty rows of height 60 come to 1800. With just a few rows, the list would ask for the next
 * page by itself.
 */
const many = (word: string) => Array.from({ length: 30 }, (_, index) => ({ name: `${word}${index}` }));

test("pages follow each other, and one that failed is asked for again", async () => {
  const { person, tapped, lastAsked } = await openList();
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: many("苹果"), hasMore: true });
  await person.sees("苹果0");
  await person.pulls("up");
  // A failure leaves the list's pageNo at 1, so the next pull asks for page 2 again.
  (await lastAsked({ pageNo: 2, words: "" })).fail("0");
  await person.taps("确定");
  await person.sees("苹果0");
  await person.pulls("up");
  (await lastAsked({ pageNo: 2, words: "" })).answer({ rows: rows("梨"), hasMore: false });
  await person.taps("梨");
  expect(tapped).toEqual(["梨"]);
  await person.pulls("up");
  await person.sees("没有更多数据了");
});

test("a page that leaves room below it brings the next one with it", async () => {
  const { person, lastAsked } = await openList();
  // One row of 60 leaves the list at its bottom while hasMore is true, so page 2 is asked for
  // without a pull.
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: rows("苹果"), hasMore: true });
  (await lastAsked({ pageNo: 2, words: "" })).answer({ rows: rows("梨"), hasMore: false });
  await person.sees("苹果");
  await person.sees("梨");
});

test("a list that is read brings the next page before one arrives at the end, or waits for a pull", async () => {
  const { person, asked, lastAsked } = await openList({ loadsAhead: true });
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: many("苹果"), hasMore: true });
  const list = (await person.sees("苹果0")).closest(".list")!;
  const scrollTo = (top: number) => {
    list.scrollTop = top;
    return new Promise(requestAnimationFrame);
  };
  await scrollTo(100);
  // This page was asked for ahead of need, so nobody awaits it and its failure raises no alert.
  (await lastAsked({ pageNo: 2, words: "" })).fail("0");
  await scrollTo(200);
  expect(asked).toHaveLength(2);
  expect(person.find("确定")).toEqual([]);
  await person.pulls("up");
  (await lastAsked({ pageNo: 2, words: "" })).answer({ rows: many("梨"), hasMore: true });
  await person.sees("梨0");
  await scrollTo(list.scrollHeight);
  const next = await lastAsked({ pageNo: 3, words: "" });
  const count = asked.length;
  // A pull while page 3 is on its way sends nothing new. It only marks the request as awaited,
  // which is why the failure below is told.
  await person.pulls("up");
  expect(asked).toHaveLength(count);
  next.fail("0");
  await person.sees("确定");
});

test("only the latest search counts, and typed words alone change nothing", async () => {
  const { person, asked, lastAsked } = await openList();
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: many("苹果"), hasMore: true });
  await person.searches(" 梨 ");
  const pears = await lastAsked({ pageNo: 1, words: "梨" });
  await person.searches("桃");
  (await lastAsked({ pageNo: 1, words: "桃" })).answer({ rows: many("桃"), hasMore: true });
  // The late answer is dropped, because the search for 桃 has raised the request count since.
  pears.answer({ rows: rows("雪梨"), hasMore: false });
  await person.sees("桃0");
  expect(person.find("雪梨")).toEqual([]);
  const count = asked.length;
  await person.types("搜索", "苹");
  expect(asked.length).toBe(count);
  // The next page goes by the words of the rows shown, 桃, and not by the 苹 in the box.
  await person.pulls("up");
  await lastAsked({ pageNo: 2, words: "桃" });
});

test("a search that failed leaves no rows of the former one, and is gone on with", async () => {
  const { person, lastAsked } = await openList();
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: many("苹果"), hasMore: true });
  await person.searches("梨");
  // The rows there were found with other words, so they are cleared and pageNo falls back to 0.
  // The pull below therefore asks for page 1 of 梨.
  (await lastAsked({ pageNo: 1, words: "梨" })).fail("0");
  await person.taps("确定");
  await person.sees("请求超时，点击重试");
  expect(person.find("苹果0")).toEqual([]);
  await person.pulls("up");
  (await lastAsked({ pageNo: 1, words: "梨" })).answer({ rows: rows("雪梨"), hasMore: false });
  await person.sees("雪梨");
});

test("an empty first page clears the rows, a failed one offers another try", async () => {
  const { person, lastAsked } = await openList();
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: rows("苹果"), hasMore: false });
  await person.pulls("down");
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: [], hasMore: false });
  await person.sees("暂无水果");
  expect(person.find("苹果")).toEqual([]);
  await person.pulls("down");
  (await lastAsked({ pageNo: 1, words: "" })).fail("-1");
  await person.taps("确定");
  // No row stands behind the note, so a tap on it runs the retry kept in state.press.
  await person.taps("获取数据失败，点击重试");
  // Without a code the person knows already.
  (await lastAsked({ pageNo: 1, words: "" })).fail();
  await person.sees("获取数据失败，点击重试");
  expect(person.find("确定")).toEqual([]);
  await person.taps("获取数据失败，点击重试");
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: rows("梨"), hasMore: false });
  await person.sees("梨");
});

test("who comes back to the list finds it at its place, without what is gone", async () => {
  const { person, asked, lastAsked } = await openList();
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: many("苹果"), hasMore: true });
  await person.pulls("up");
  (await lastAsked({ pageNo: 2, words: "" })).answer({ rows: many("梨"), hasMore: true });
  const list = (await person.sees("梨20")).closest<HTMLElement>(".list")!;
  // Page 1 takes up at least 1800, so 2000 lies among the rows of page 2.
  list.scrollTop = 2000;
  person.phone.stack.top!.deliver("1onBack", [{}]);
  (await lastAsked({ pageNo: 1, words: "" })).answer({ rows: many("苹果"), hasMore: true });
  // Coming back collects both pages before it draws, so the place is kept and 梨0, now missing from
  // the answer, disappears.
  (await lastAsked({ pageNo: 2, words: "" })).answer({ rows: many("梨").slice(1), hasMore: true });
  await person.misses("梨0");
  expect(list.scrollTop).toBe(2000);
  // Two requests at first and two on coming back: the refresh stops at the last page that was
  // there, although hasMore is still true.
  expect(asked).toHaveLength(4);
  await person.pulls("up");
  await lastAsked({ pageNo: 3, words: "" });
});
