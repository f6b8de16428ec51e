import { expect, test } from "vitest";
import { Orv } from "#framework";
import { recordingWorld } from "#tests/bridge";

const sent = (world: ReturnType<typeof recordingWorld>) => world.taken().map(({ second }) => second);

test("slides given before rendering travel with the page, later ones by themselves", () => {
  const world = recordingWorld();
  world.run(() => {
    const pager = new Orv.SlidePage({ enableLoop: "false", urls: [{ url: "/a.html" }] });
    pager.addUrl("/b.html");
    pager.setSelectedIndex(1);
    expect(pager.getSelectedIndex()).toBe(1);
    Orv.page.add(pager);
    Orv.page.render();
    const [{ first }] = world.taken();
    const pages = [{ slidePageUrl: "/a.html" }, { slidePageUrl: "/b.html" }];
    expect((first as any).children[0].content).toMatchObject({ pages, index: 1, width: "-1", height: "-1" });
    const slide = new Orv.Panel();
    pager.add(slide);
    expect(slide.isRender).toBe(true);
    pager.remove(0);
    pager.remove(2);
    pager.remove(null);
    pager.setEnableLoop(false);
    expect(sent(world)).toMatchObject([
      { method: "add", value: { modelId: slide.modelId } },
      { method: "remove", value: 0 },
      { method: "setEnableLoop", value: false },
    ]);
    expect(world.logged.slice(-2)).toEqual(["slidePage 传入下标不正确！", "slidePage 删除child,未传参数!"]);
    expect(pager.content.pages).toEqual([{ slidePageUrl: "/b.html" }, slide]);
  });
});

test("a side menu shows and hides its drawers once it is rendered", () => {
  const world = recordingWorld();
  world.run(() => {
    const menu = new Orv.SideMenu();
    menu.addLeftDiv(new Orv.Panel());
    menu.addMainDiv();
    menu.showLeftDiv();
    Orv.page.add(menu);
    Orv.page.render();
    const [{ first }] = world.taken();
    expect((first as any).children[0].content).toMatchObject({ pages: [], leftArr: [{}], rightArr: [] });
    menu.showLeftDiv();
    menu.setPercentage({ left: 0.5 });
    expect(sent(world)).toEqual([
      { method: "showLeftDiv" },
      { method: "setPercentage", value: { left: 0.5 } },
    ]);
    expect(world.logged.at(-1)).toBe("slidepage addPage 未传参数!");
  });
});
