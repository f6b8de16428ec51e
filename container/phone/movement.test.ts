/*
 * Follows a dialog and a page through their motions, and checks what can be reached meanwhile and
 * that nothing stays behind.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";

test("what moves is out of reach until it has arrived, and nothing is left of what has gone", async () => {
  // A device set to less motion would skip the animations, and there would be nothing to test;
  // `false` makes them play.
  const device = vi.spyOn(window, "matchMedia").mockReturnValue({ matches: false } as MediaQueryList);
  onTestFinished(() => device.mockRestore());
  const dialog = () => {
    const made = new Orv.CustomDialog({ isSheet: true });
    const button = new Orv.Button({ value: "关闭" });
    button.addEvent("onClick", () => made.close());
    made.setView(button);
    return made;
  };
  const makePage = (words: string, act: () => void) => () => {
    const button = new Orv.Button({ value: words });
    button.addEvent("onClick", act);
    Orv.page.add(button);
    Orv.page.render();
  };
  const pages = {
    "/a.html": makePage("打开", () => Orv.page.goTo("/b.html")),
    "/b.html": makePage("询问", () => dialog().show()),
  };
  const person = await startPhone({ page: "/a.html", pages });
  await person.taps("打开");
  await person.taps("询问");
  const layer = (await person.sees("关闭")).closest<HTMLElement>(".layer")!;
  // The dialog has to finish coming in first, so that what follows is about its leaving alone.
  await Promise.all(layer.getAnimations({ subtree: true }).map(({ finished }) => finished));
  await person.taps("关闭");
  // The layer is shut off as soon as it closes, while it may still be fading; its removal comes
  // later.
  expect(layer.inert).toBe(true);
  expect((await person.sees("询问")).closest("[inert]")).toBeNull();
  await vi.waitFor(() => expect(layer.isConnected).toBe(false));
  person.phone.stack.goBack(person.phone.stack.top!, {});
  await person.isOn("/a.html");
  // This asks the whole document, so a motion still running on either page would fail it.
  expect(document.getAnimations()).toEqual([]);
  expect(person.find("询问")).toEqual([]);
});
