/*
 * Drives lists in a browser through a simulated phone: page code builds the list, then the test
 * taps, pulls or scrolls and looks at the rows and at what the page's listeners heard. Most of it
 * goes through openList, whose callback gets the list before the page is rendered. Callbacks
 * passed to onLoad act on rows that already stand there, and calls from outside go through the
 * page's world where the page's own context is wanted. The last test counts DOM nodes to see that
 * closed pages let go of their rows.
 */
import { expect, test, vi } from "vitest";
import { cdp } from "vitest/browser";
import { Orv } from "#framework";
import { type Person, startPhone } from "#tests/phone";

type List = InstanceType<typeof Orv.ListView>;
type Settings = ConstructorParameters<typeof Orv.ListView>[0];

const tick = (name: string) => ({ value: name, backgroundColor: name === "on" ? "#00FF00" : "#FF0000" });

/** A row of a name, an optional remark and a tick box. */
function documentRow() {
  const row = new Orv.Panel({ width: "100%", minHeight: 40 });
  const box = new Orv.Panel({ tag: "box", width: 20, height: 20 });
  // The adapter turns the record's value into a look: "off" paints the box red and "on" green,
  // which the tests read back as computed colours.
  box.setAttrAdapter([tick("on"), tick("off")]);
  row.add(box);
  row.add(new Orv.Label({ tag: "name", width: "-1" }));
  // The dash shows as long as a record has no remark, so counting dashes tells how many rows were
  // left alone.
  row.add(new Orv.Label({ tag: "remark", value: "—" }));
  return row;
}

/**
 * Numbering starts at first: documents(2, 7) gives 文件 7 and 文件 8. Each call makes new records, so
 * a test may change its own freely.
 */
const documents = (count: number, first = 1) =>
  Array.from({ length: count }, (_, index) => ({ name: `文件 ${first + index}`, box: "off" }));

/** A page with one list over its whole height. */
async function openList(settings: Settings, prepare: (list: List) => void): Promise<Person> {
  const build = () => {
    const list = new Orv.ListView({ width: "100%", height: "100%", ...(settings as object) });
    list.setTemplate(documentRow());
    list.setItems(documents(3));
    Orv.page.add(list);
    // Runs after the template and three documents are set and before the render, so a test can
    // replace either of them here.
    prepare(list);
    Orv.page.render();
  };
  return startPhone({ page: "/list.html", pages: { "/list.html": build } });
}

test("taps tell the row, the tag and the record, which the page may change and send back", async () => {
  const heard: unknown[][] = [];
  const phone = await openList({}, (list) => {
    list.setOnclickTags(["box"]);
    list.addEvent("onItemLongClick", (...values) => heard.push(["long", ...values]));
    list.addEvent("onItemClick", (row, tag, item) => {
      heard.push([row, tag, item.name]);
      item.box = "on";
      item.remark = "急";
      list.updateItem(row, item);
    });
  });
  const row = (await phone.sees("文件 2")).parentElement!;
  // Looked up once and read again after the update. With an unchanged template the row is filled
  // in place; were it replaced, this box would be detached and have no computed colour.
  const box = row.querySelector<HTMLElement>('[data-tag="box"]')!;
  expect(getComputedStyle(box).backgroundColor).toBe("rgb(255, 0, 0)");
  await phone.taps("文件 2");
  await phone.sees("急");
  expect(getComputedStyle(box).backgroundColor).toBe("rgb(0, 255, 0)");
  // One of the three rows now has a remark, so two dashes remain.
  expect(phone.find("—")).toHaveLength(2);
  phone.tapsElement(box);
  row.dispatchEvent(new CustomEvent("hold", { bubbles: true, cancelable: true }));
  await phone.settles();
  // A tap on the name reports the row as a whole, one on the box its own tag, because only "box"
  // was given to setOnclickTags. The long click carries the record with the changes made by the
  // first tap.
  expect(heard).toEqual([
    [1, "LISTVIEWROW", "文件 2"],
    [1, "box", "文件 2"],
    ["long", 1, "LISTVIEWROW", { name: "文件 2", box: "on", remark: "急" }],
  ]);
});

test("a mouse's click counts when its row is drawn anew meanwhile, unless another row has taken its place", async () => {
  const heard: string[] = [];
  // Stands in until the page is built; openList then puts the real call here, so the test can
  // redraw between pressing and releasing.
  let redraw = (_rows: object[]) => {};
  const phone = await openList({}, (list) => {
    redraw = (rows) => list.setItems(rows);
    list.addEvent("onItemClick", (_row, _tag, item) => heard.push(item.name));
  });
  const send = async (type: string, words: string) => {
    const event = new PointerEvent(type, { pointerType: "mouse", button: 0, bubbles: true });
    (await phone.sees(words)).dispatchEvent(event);
  };
  await send("pointerdown", "文件 2");
  phone.phone.stack.top!.world.run(() => redraw(documents(3)));
  await send("pointerup", "文件 2");
  await send("pointerdown", "文件 2");
  // The rows are now 文件 2, 3 and 4. Index 1, where the button went down on 文件 2, holds 文件 3, so
  // letting go there must not count as a click on either.
  phone.phone.stack.top!.world.run(() => redraw(documents(3, 2)));
  await send("pointerup", "文件 3");
  await phone.settles();
  expect(heard).toEqual(["文件 2"]);
});

test("each row takes the template that it names", async () => {
  const phone = await openList({}, (list) => {
    const notice = new Orv.Label({ tag: "msg", color: "#888888" });
    list.setTemplates({ data: documentRow(), none: notice });
    list.setItems([{ template: "none", msg: "暂无待办事件" }]);
    Orv.page.addEvent("onLoad", () => {
      expect(list.getItems()).toEqual([{ template: "none", msg: "暂无待办事件" }]);
      list.appendItems([{ template: "data", name: "文件 1" }]);
      list.appendItems([{ template: "data", name: "文件 0" }], "top");
      // After the two appends the notice stands at index 1, between 文件 0 and 文件 1. Its new record
      // names another template, so the row has to be replaced rather than refilled.
      list.updateItem(1, { template: "data", name: "文件 ½" });
    });
  });
  await phone.misses("暂无待办事件");
  expect(phone.reads().match(/文件 ./g)).toEqual(["文件 0", "文件 ½", "文件 1"]);
});

test("rows take on a new template when the list is reloaded", async () => {
  const phone = await openList({}, (list) => {
    Orv.page.addEvent("onLoad", () => {
      list.setTemplate(new Orv.Label({ tag: "number" }));
      // Changed and appended rows use the new template at once, while the untouched ones keep
      // their old look until reloadData draws them anew.
      list.updateItem(0, { number: "1 号" });
      list.appendItems([{ number: "4 号" }]);
      Orv.sleep(50, () => list.reloadData());
    });
  });
  await phone.sees("1 号");
  // The record is still in the list, but the new template has only a "number" label, and nothing
  // in this record fills it.
  await phone.misses("文件 2");
  await phone.sees("4 号");
});

test("page code reaches one element of one row", async () => {
  const phone = await openList({}, (list) => {
    Orv.page.addEvent("onLoad", () => {
      const name = list.getElementByTag("name", 1);
      name.setColor("#FF0000");
      name.setValue("新文件");
      // Setting a value through the element also changes the record behind it; the colour stays
      // with this one row, as the check on 文件 3 shows.
      expect(list.getItems()[1].name).toBe("新文件");
    });
  });
  expect((await phone.sees("新文件")).style.color).toBe("rgb(255, 0, 0)");
  expect((await phone.sees("文件 3")).style.color).toBe("");
});

test("pulls load until the page reloads the list", async () => {
  const phone = await openList({ refreshType: "all" }, (list) => {
    let count = 3;
    list.addEvent("onPullDownRefreshing", () =>
      Orv.sleep(50, () => {
        list.setItems(documents(2, 7));
        list.reloadData();
      }),
    );
    list.addEvent("onPullUpRefreshing", () => {
      // The count goes from 3 to 4 first, so the thirty new rows are 文件 4 to 文件 33 and follow on
      // from the three that are there.
      list.appendItems(documents(30, ++count));
      list.reloadData();
    });
  });
  await phone.pulls("up");
  await phone.sees("文件 33");
  await phone.misses("正在加载...");
  await phone.pulls("down");
  await phone.sees("正在刷新...");
  await phone.sees("文件 8");
  await phone.misses("文件 1");
  await phone.misses("正在刷新...");
});

test("a scroller draws the pull and calls the page after a moment", async () => {
  const heard: string[] = [];
  const phone = await openList({ enablePullDown: "true", enablePullUp: "true" }, (list) =>
    list.addEvent("onLoadMore", (type) => {
      heard.push(type);
      list.reloadData();
    }),
  );
  expect(phone.find("最后更新:-")).toEqual([]);
  await phone.pulls("down");
  await phone.sees("正在刷新...");
  // The message is up while the page hasn't been called yet; a call made at once would already be
  // in the list.
  expect(heard).toEqual([]);
  await phone.misses("正在刷新...");
  await phone.pulls("up");
  await phone.sees("正在刷新...");
  await phone.misses("正在刷新...");
  await phone.pulls("down");
  // Only a pull after a finished refresh has a time to show. The page's call for this third pull
  // isn't in yet, hence two entries below.
  await phone.sees(/^最后更新:\d{4}年\d\d月\d\d日 {2}\d\d:\d\d$/);
  expect(heard).toEqual(["pullDown", "pullUp"]);
});

test("a pull that the finger takes back leaves the rows in their place", async () => {
  const phone = await openList({ enablePullDown: "true" }, (list) => list.setItems(documents(60)));
  const list = (await phone.sees("文件 1")).closest(".list")!;
  // The finger goes down by 200 px and comes back to 30 px below its start. In letMouseScroll the
  // step from 300 to 130 would scroll the rows by 170 px if the pull didn't prevent the move's
  // default.
  const events = { pointerdown: [100], pointermove: [150, 300, 130], pointerup: [130] };
  for (const [name, places] of Object.entries(events)) {
    for (const clientY of places) {
      list.dispatchEvent(new PointerEvent(name, { clientX: 100, clientY, bubbles: true, cancelable: true }));
      await phone.settles();
    }
  }
  expect(list.scrollTop).toBe(0);
});

test("a pull goes on while the list draws new rows below the finger", async () => {
  let list!: List;
  const phone = await openList({ refreshType: "pullDown" }, (made) => {
    list = made;
    list.addEvent("onPullDownRefreshing", () => {});
  });
  const row = await phone.sees("文件 1");
  const touch = (name: string, clientY: number) => {
    // Touch events keep going to the element where the finger came down, even when it has left the
    // page. At touchend no finger is left, so the list of touches is empty.
    const touches = name === "touchend" ? [] : [new Touch({ identifier: 1, target: row, clientY })];
    row.dispatchEvent(new TouchEvent(name, { touches, bubbles: true, cancelable: true }));
  };
  touch("touchstart", 100);
  touch("touchmove", 150);
  // Removes the touched row in the middle of the pull. The events sent to it afterwards no longer
  // bubble up to the list, yet the pull must still reach its end.
  list.setItems(documents(2, 7));
  touch("touchmove", 400);
  touch("touchend", 400);
  await phone.sees("正在刷新...");
});

test("a list without a refresh can't be pulled, and a drag is no tap", async () => {
  const heard = vi.fn();
  const phone = await openList({}, (list) => {
    list.setItems(documents(1200));
    list.addEvent("onItemClick", heard);
    // The selection counts from 0, so 1100 is 文件 1101, far beyond the rows that are drawn at
    // first.
    Orv.page.addEvent("onLoad", () => list.setSelection(1100));
  });
  const last = await phone.sees("文件 1101");
  const { top } = phone.screen.getBoundingClientRect();
  await vi.waitFor(() => expect(Math.abs(last.getBoundingClientRect().top - top)).toBeLessThan(80));
  // Wait for the last row, so that the drag meets a list that is completely drawn.
  await phone.sees("文件 1200");
  await phone.pulls("down");
  expect(phone.find(/下拉|释放/)).toEqual([]);
  expect(heard).not.toHaveBeenCalled();
});

test("a long list shows its first rows before it draws all, and stays where it's scrolled when drawn anew", async () => {
  let list!: List;
  const { screen, phone } = await openList({}, (made) => {
    list = made;
  });
  const { world } = phone.stack.top!;
  const countRows = () => screen.querySelectorAll(".slab > *").length;
  world.run(() => list.setItems(documents(3000)));
  // Counted in the same turn as setItems, before any later slice can be added.
  expect(countRows()).toBe(100);
  await vi.waitFor(() => expect(countRows()).toBe(3000));
  const scroller = screen.querySelector(".list")!;
  scroller.scrollTop = 90_000;
  world.run(() => list.setItems(documents(2900)));
  // At 40 px a row, 90,000 px lie 2,250 rows down. Those and the first 100 are drawn at once,
  // about 2,350 of 2,900; padding holds the room of the rest, without which the browser would have
  // less height to keep the place in.
  expect(countRows()).toBeLessThan(2900);
  expect(scroller.scrollTop).toBe(90_000);
  await vi.waitFor(() => expect(countRows()).toBe(2900));
});

test("all groups open, also those that are drawn later", async () => {
  const phone = await openList({}, () => {
    const groups = new Orv.ExpandListView({ width: "100%", height: "100%" });
    groups.setTemplate(documentRow());
    groups.setItems(documents(300));
    // Called before the page is rendered and with more groups than the first portion holds, so
    // opening must also reach groups that get their element later.
    groups.setExpandGroup(true);
    Orv.page.add(groups);
  });
  await vi.waitFor(() => expect(phone.screen.querySelectorAll("details[open]")).toHaveLength(300));
});

test("groups open, and their rows tell their group", async () => {
  const heard: unknown[] = [];
  const build = () => {
    const list = new Orv.ExpandListView({ width: "100%", height: "100%" });
    list.setTemplate(documentRow());
    list.setItems([{ name: "办公室" }, { name: "财务部", subList: documents(2) }]);
    list.addEvent("onItemClick", (row, _tag, item, group) => heard.push(row, item.name, group));
    Orv.page.add(list);
    // Row 0 of group 1, whose group is still closed: the value has to be kept until a tap opens
    // 财务部.
    Orv.page.addEvent("onLoad", () => list.getElementByTag("name", 0, 1).setValue("第一份"));
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/list.html", pages: { "/list.html": build } });
  await phone.misses("第一份");
  await phone.taps("财务部");
  await phone.sees("第一份");
  await phone.taps("文件 2");
  // The row is counted within its group: 文件 2 is row 1 of group 1.
  expect(heard).toEqual([1, "文件 2", 1]);
});

/** What the browser still keeps after it has cleared up. */
async function countElements() {
  // Without a collection first, nodes that merely wait to be cleared up would count as kept.
  await cdp().send("HeapProfiler.collectGarbage");
  const { nodes } = await cdp().send("Memory.getDOMCounters");
  return nodes;
}

test("a closed page leaves nothing of its list behind", async () => {
  const icon = { src: "/images/app.png", preLoadImg: "/images/me/default_avatar.png", width: 20, height: 20 };
  const build = () => {
    const row = new Orv.Panel({ width: "100%" });
    row.add(new Orv.Image({ ...icon, tag: "icon" }));
    row.add(new Orv.Label({ tag: "name" }));
    const list = new Orv.ListView({ width: "100%", height: "100%" });
    list.setTemplate(row);
    list.setItems(documents(100));
    Orv.page.add(list);
    Orv.page.render();
  };
  const pages = { "/first.html": () => Orv.page.render(), "/list.html": build };
  const { phone } = await startPhone({ page: "/first.html", pages });
  const visit = async () => {
    phone.stack.open(phone.apps.entryAppId, { url: "/list.html" });
    await phone.stack.settled;
    phone.stack.goBack(phone.stack.top!, {});
    await phone.stack.settled;
  };
  // One visit comes before the first count, so that whatever is set up just once doesn't look like
  // a leak.
  await visit();
  const before = await countElements();
  // Each visit draws 100 rows, so even a single node kept per row would add 1,000 over ten visits,
  // well above the limit of 100.
  for (let round = 0; round < 10; round++) await visit();
  // The browser may hold on to the last page for a moment.
  await expect.poll(async () => (await countElements()) - before).toBeLessThan(100);
});
