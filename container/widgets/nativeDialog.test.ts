/*
 * Checks how dialogs open, close, hold the focus and show changes, from page code down to what the
 * phone's screen holds. The tests build a page, start a phone on it, act as the user where that's
 * needed, by taps, keys or raw pointer events, and then look at what can be found. A shared helper
 * builds the page for those in which a button opens the dialog.
 */
import { expect, test } from "vitest";
import { confirm, Orv } from "#framework";
import { startPhone } from "#tests/phone";

/** A page with a button that opens a dialog which says "answer me". */
function asking(settings: object, act?: (dialog: InstanceType<typeof Orv.CustomDialog>) => void) {
  // `act` replaces the plain closing when the dialog's button is tapped, so a test can do
  // something else from within the dialog.
  return () => {
    const dialog = new Orv.CustomDialog(settings);
    const box = new Orv.Panel({ layout: "VBox", width: 250, height: 120, backgroundColor: "#ffffff" });
    const ok = new Orv.Button({ value: "answer me" });
    ok.addEvent("onClick", () => (act ? act(dialog) : dialog.close()));
    box.add(ok);
    dialog.setView(box);
    const open = new Orv.Button({ value: "open" });
    open.addEvent("onClick", () => dialog.show());
    Orv.page.add(open);
    Orv.page.render();
  };
}

const start = (build: () => void) => startPhone({ page: "/t.html", pages: { "/t.html": build } });

test.each([
  { setting: {}, back: "closes", outside: "stays" },
  { setting: { canceledOnBackkeyPress: "false" }, back: "stays", outside: "stays" },
  { setting: { canceledOnTouchOutside: "true" }, back: "closes", outside: "closes" },
])("with $setting the back key $back and a touch outside $outside", async ({ setting, back, outside }) => {
  const phone = await start(asking(setting));
  const isOpen = () => phone.find("answer me").length > 0;
  await phone.taps("open");
  await phone.sees("answer me");
  await phone.presses("back");
  expect(isOpen()).toBe(back === "stays");
  // The back key has to leave the page where it is, whether or not it closed the dialog.
  await phone.isOn("/t.html");
  // The second half needs an open dialog again if the back key has closed it.
  if (!isOpen()) await phone.taps("open");
  const { left, top } = phone.screen.getBoundingClientRect();
  const shade = document.elementFromPoint(left + 20, top + 60)!;
  // The dialog counts a touch as outside only if it both begins and ends there, so a click alone
  // would do nothing.
  shade.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  shade.dispatchEvent(new MouseEvent("click", { bubbles: true }));
  await phone.settles();
  expect(isOpen()).toBe(outside === "stays");
});

test("a double click opens a dialog and doesn't close it again", async () => {
  const phone = await start(asking({ canceledOnTouchOutside: "true" }));
  await phone.taps("open");
  const shade = (await phone.sees("answer me")).closest(".layer")!;
  shade.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  // A `detail` of 2 marks the second click of a double click, whose first one has opened the
  // dialog.
  shade.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 2 }));
  await phone.settles();
  await phone.sees("answer me");
});

test("a dialog keeps the focus to itself and gives it back, also past one that it opened", async () => {
  const ask = asking({}, (dialog) => {
    // The question opens while the dialog is still there, and the dialog below it goes first. The
    // focus must then find its way past the closed dialog to the button that opened it.
    confirm("sure?", () => {});
    dialog.close();
  });
  const phone = await start(ask);
  await phone.taps("open");
  const opener = phone.find("open")[0];
  expect(opener.closest("[inert]")).not.toBeNull();
  await phone.taps("answer me");
  await phone.sees("sure?");
  expect(document.activeElement?.contains(phone.find("sure?")[0])).toBe(true);
  await phone.taps("取消");
  await phone.misses("sure?");
  expect(document.activeElement).toBe(opener);
  expect(opener.closest("[inert]")).toBeNull();
});

test("a dialog shows its latest state, once, and can be changed while it is open", async () => {
  const build = () => {
    const label = new Orv.Label({ value: "one" });
    const dialog = new Orv.CustomDialog();
    dialog.setView(label);
    dialog.show();
    label.setValue("two");
    // A second call must not put the dialog on the screen twice.
    dialog.show();
    Orv.page.addEvent("onLoad", () => {
      label.setValue("three");
      // Reopening from the callback checks that the label's latest text survives a close.
      dialog.close(() => dialog.show());
    });
    Orv.page.render();
  };
  const phone = await start(build);
  await phone.sees("three");
  expect(phone.find("three")).toHaveLength(1);
  expect(phone.find("two")).toHaveLength(0);
});

test("the container's own dialog asks with two buttons", async () => {
  const build = () => {
    const dialog = new Orv.Dialog();
    dialog.setTitle("标题");
    dialog.setText("内容");
    dialog.setButtonTitles("好", "不好");
    dialog.addEvent("onSecondClick", () => Orv.page.add(new Orv.Label({ value: "refused" })));
    dialog.show();
    Orv.page.render();
  };
  const phone = await start(build);
  await phone.taps("不好");
  await phone.sees("refused");
  // A button also closes the dialog, without the page asking for it.
  await phone.misses("标题");
});
