/*
 * Exercises alerts, questions, notices, waiting layers and the department chooser as a user meets
 * them. Each test opens its own page, shows something through `run`, then reads, taps or goes back
 * through `person`. Mocked actions keep their counts within a test, so a later expectation
 * includes the earlier taps. Several tests show one kind of dialog twice, because a page has a
 * single dialog per kind and must redraw it completely.
 */
import { expect, test, vi } from "vitest";
import { openLibraryPage } from "#tests/libraryPage";
import { chooseDepartment } from "./chooseOne.ts";
import {
  closeNoticeWithTitle,
  diyAlert,
  diyAlertWithTitle,
  diyConfirm,
  diyConfirmFitOld,
  noticeAlertWithTitle,
} from "./dialogs.ts";
import { setRightNavButton, titleBar } from "./titleBar.ts";
import { closeWaitDialog, setProgress, showProgressDialog, showWaitDialog } from "./waiting.ts";

test("the two confirms take their actions in opposite orders, and a second question replaces the first", async () => {
  const { person, run } = await openLibraryPage();
  const [no, yes, never] = [vi.fn(), vi.fn(), vi.fn()];
  run(() => {
    diyConfirm({ content: "先问", cancelTips: "不去", sureTips: "前往" }, never, never);
    // Both questions use the page's one question dialog, so this call swaps the view and the back
    // key's action while the first is still open. Leaving out both labels also checks that "不去"
    // and "前往" give way to the defaults.
    diyConfirm({ content: "再问" }, no, yes);
  });
  await person.sees("再问");
  expect(person.reads()).not.toMatch(/先问|不去|前往/);
  await person.taps("取消");
  expect([no, yes].map((action) => action.mock.calls.length)).toEqual([1, 0]);
  run(() => diyConfirmFitOld("又问", yes, no));
  await person.taps("确认");
  expect([no, yes, never].map((action) => action.mock.calls.length)).toEqual([1, 1, 0]);
  await person.misses("又问");
  run(() => diyConfirmFitOld("再三问", yes, no));
  // The back key runs the answer marked quiet, here `no`, which raises its count from 1 to 2.
  await person.presses("back");
  expect([no, yes].map((action) => action.mock.calls.length)).toEqual([2, 1]);
});

test("an alert makes room for its whole text, and one without a text is refused", async () => {
  const { person, run } = await openLibraryPage();
  expect(() => run(() => diyAlert(""))).toThrow("illegal args");
  const boxHeight = async (text: string) => {
    run(() => diyAlert(text));
    const words = await person.sees(text);
    const area = words.parentElement!;
    const height = area.closest<HTMLElement>(".rounded")!.offsetHeight;
    const hidden = area.scrollHeight - area.clientHeight;
    // Heights are rounded to whole pixels, so a difference of one doesn't count as scrolling. Of
    // the three lengths used, 5 and 91 characters must fit whole, and 500 must scroll.
    expect(hidden > 1, text).toBe(text.length > 91);
    await person.taps("确定");
    return height;
  };
  const short = await boxHeight("验证码错误");
  expect(short).toBeLessThan(130);
  expect(await boxHeight("字".repeat(91))).toBeGreaterThan(200);
  expect(await boxHeight("字".repeat(500))).toBeLessThan(300);
  // The box has to shrink again after the 500 characters, so no height may survive from the former
  // alert.
  expect(await boxHeight("验证码错误")).toBe(short);
});

test("a titled alert and a notice keep nothing of the former one", async () => {
  const { person, run } = await openLibraryPage();
  run(() => diyAlertWithTitle("提交留言", "成功"));
  await person.sees("提交留言");
  await person.taps("确定");
  // Only the message of a plain alert is checked for being empty; an empty title is simply left
  // out of the box.
  run(() => diyAlertWithTitle("", "数据异常"));
  await person.sees("数据异常");
  await person.misses("提交留言");
  await person.taps("确定");

  run(() => noticeAlertWithTitle("维护", "今晚", "/images/login/logo.png", closeNoticeWithTitle));
  const picture = () => person.screen.querySelector<HTMLImageElement>(".dialog img")!;
  await person.sees("今晚");
  expect(picture().checkVisibility()).toBe(true);
  // This dialog is created with its back key switched off, and having a handler keeps it open on
  // "确定" too, until `closeNoticeWithTitle` runs.
  await person.presses("back");
  await person.sees("今晚");
  await person.taps("确定");
  run(() => noticeAlertWithTitle(undefined, "明晚"));
  await person.sees("明晚");
  expect(person.reads()).not.toContain("维护");
  // Passes whether the image is gone from the page or merely hidden.
  expect(picture()?.checkVisibility() ?? false).toBe(false);
});

test("a job's progress starts empty and without the former job's way to stop it", async () => {
  const { person, run } = await openLibraryPage();
  const stop = vi.fn();
  run(() => showProgressDialog("正在更新...", stop));
  run(() => setProgress(0.9999));
  const words = await person.sees("正在更新...");
  const bar = words.parentElement!.nextElementSibling!.firstElementChild as HTMLElement;
  expect(bar.offsetWidth).toBe(229);
  await person.taps("取消");
  run(() => showProgressDialog("正在安装..."));
  run(() => setProgress(0, 3_210_000));
  // Megabytes are decimal here: 3,210,000 bytes give 3.2, whereas dividing by 1024 twice would
  // give 3.1.
  await person.sees("已下载 3.2 MB");
  await person.taps("取消");
  // The second "取消" belongs to a job without a stop action, so a count of 2 would mean the first
  // job's action was still attached.
  expect(stop).toHaveBeenCalledTimes(1);
});

test("while something is under way the page is out of reach, but not its back button", async () => {
  const { person, run } = await openLibraryPage({ parts: { title: "待办事件" } });
  const leave = vi.fn();
  run(() => {
    titleBar().backButton.addEvent("onClick", leave);
    setRightNavButton("提交", leave);
    showWaitDialog();
    // Shown twice but closed once below: the calls must not be counted against each other.
    showWaitDialog();
  });
  const layer = await person.sees("正在加载中...");
  const wheel = layer.querySelector(".spinner")!;
  const isSeen = () => wheel.checkVisibility({ visibilityProperty: true });
  // The layer is there at once, but its wheel appears only after a delay.
  expect(isSeen()).toBe(false);
  await vi.waitFor(() => expect(isSeen()).toBe(true));
  const { height, bottom } = layer.getBoundingClientRect();
  expect([layer, layer.firstElementChild]).toContain(
    document.elementFromPoint(180, bottom - height / 2 - 100),
  );
  await person.taps("返回");
  await person.taps("提交");
  expect(leave).toHaveBeenCalledTimes(2);
  run(closeWaitDialog);
  await person.misses("正在加载中...");
});

test("a hurried second tap does nothing once the page has waited, though the service was quick", async () => {
  const { person, run } = await openLibraryPage({ parts: { title: "待办事件" } });
  const save = vi.fn(() => {
    showWaitDialog();
    closeWaitDialog();
  });
  run(() => setRightNavButton("保存", save));
  const button = await person.sees("保存");
  // `detail` is the browser's click count, so 2 marks the second tap of a quick pair. That one is
  // dropped, while the next single tap saves again, which makes two calls.
  for (const detail of [1, 2, 1]) {
    button.dispatchEvent(new MouseEvent("click", { bubbles: true, detail }));
    await person.settles();
  }
  expect(save).toHaveBeenCalledTimes(2);
});

test("a department is chosen, or none by a touch beside the list", async () => {
  const { person, run } = await openLibraryPage();
  const [choose, leave] = [vi.fn(), vi.fn()];
  const rows = [{ deptName: "办公室" }, { deptName: "财务部", deptId: "D02" }];
  run(() => chooseDepartment(rows, choose, leave));
  (await person.sees("请选择部门"))
    .closest<HTMLElement>(".dialog")!
    .dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  // `click()` sends no pointer events, hence the separate `pointerdown` before it. Both go to the
  // dialog's outer element, not to the sheet's content.
  person.screen.querySelector<HTMLElement>(".dialog")!.click();
  await person.misses("请选择部门");
  expect(leave).toHaveBeenCalledTimes(1);
  run(() => chooseDepartment(rows, choose));
  await person.taps("财务部");
  // The caller gets its whole row back, `deptId` included, together with the index.
  expect(choose.mock.calls).toEqual([[rows[1], 1]]);
});
