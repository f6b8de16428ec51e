import { expect, test } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";

const start = (build: () => void) =>
  startPhone({
    page: "/t.html",
    pages: {
      "/t.html": () => {
        build();
        Orv.page.render();
      },
    },
  });

test.each([
  [{}, { left: true, right: false }],
  [
    { enableLeft: "false", enableRight: "true" },
    { left: false, right: true },
  ],
  [
    { enableLeft: false, enableRight: true },
    { left: false, right: true },
  ],
] as const)("a bar with %o shows its buttons by that", async (settings, shown) => {
  const phone = await start(() => Orv.page.setNav(new Orv.Nav(settings)));
  const bar = phone.screen.querySelector(".page .row")!;
  const isShown = (button: Element | null) => button!.checkVisibility({ visibilityProperty: true });
  expect({ left: isShown(bar.firstElementChild), right: isShown(bar.lastElementChild) }).toEqual(shown);
});

test("the left button goes back until the page gives it another action", async () => {
  const phone = await start(() => {
    const nav = new Orv.Nav({ title: "Inbox" });
    nav.setLeft("", null);
    Orv.page.setNav(nav);
    Orv.page.addEvent("onLoad", () => nav.addEvent("onLeftClick", () => nav.setTitle("asked")));
  });
  await phone.taps("返回");
  await phone.sees("asked");
});

test("a search is told when its button is tapped, also by the keyboard", async () => {
  const phone = await start(() => {
    const search = new Orv.Search({ id: "words", emptyText: "find" });
    const heard = new Orv.Label();
    search.addEvent("onClick", (text) => heard.setValue(`look for ${text}`));
    expect(Orv.get("words")).toBeInstanceOf(Orv.Text);
    Orv.page.add(search);
    Orv.page.add(heard);
  });
  await phone.types("find", "seal");
  const button = await phone.sees("搜索");
  phone.tapsElement(button);
  await phone.sees("look for seal");
  await phone.types("find", "stamp");
  button.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
  await phone.sees("look for stamp");
});

test("a tab's items follow the selected slide, by tap and by swipe", async () => {
  const items = ["one", "two", "three"].map((text) => ({ text, tipText: text === "two" ? "9" : "" }));
  const made: { tab?: InstanceType<typeof Orv.Tab> } = {};
  const phone = await start(() => {
    const tab = new Orv.Tab({ selectedIndex: 1 });
    made.tab = tab;
    for (const { text, tipText } of items) {
      const view = new Orv.Label({ value: `page ${text}` });
      tab.addItem(new Orv.TabItem({ text, tipText, view, textSelectedColor: "#0C8760" }));
    }
    tab.getItem(0)!.showTip();
    Orv.page.add(tab);
  });
  const marked = () =>
    items
      .map(({ text }) => text)
      .filter((text) => getComputedStyle(phone.find(text)[0]).color === "rgb(12, 135, 96)");
  await phone.sees("page two");
  await phone.sees("9");
  expect(marked()).toEqual(["two"]);
  await phone.taps("three");
  await phone.sees("page three");
  expect(marked()).toEqual(["three"]);
  made.tab!.slidePage.setSelectedIndex(0);
  await phone.sees("page one");
  await expect.poll(marked).toEqual(["one"]);
  made.tab!.getItem(1)!.setTipText("10");
  await phone.sees("10");
});
