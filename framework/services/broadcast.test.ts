import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";

test("a broadcast reaches every open page that listens for it, as it was sent", async () => {
  const heard: unknown[] = [];
  const listen = (name: string) =>
    Orv.Broadcast.receive("updateTodoIcon", (param) => heard.push([name, param]));
  const pages = {
    "/above.html": () => {
      listen("above");
      Orv.Broadcast.receive("refreshList", () => heard.push("another"));
      Orv.page.render();
    },
  };
  const { run, phone, person } = await openBlankPage({ pages });
  run(() => {
    listen("below");
    listen("below too");
    Orv.page.goTo("/above.html");
  });
  await person.isOn("/above.html");
  const send = (param?: unknown) => run(() => Orv.Broadcast.send("updateTodoIcon", param));
  for (const param of [{ flag: 1 }, "", null]) {
    send(param);
    await vi.waitFor(() =>
      expect(heard).toEqual([
        ["below", param],
        ["below too", param],
        ["above", param],
      ]),
    );
    heard.length = 0;
  }
  await person.presses("back");
  expect(phone.stack.pages).toHaveLength(1);
  send("x");
  await vi.waitFor(() =>
    expect(heard).toEqual([
      ["below", "x"],
      ["below too", "x"],
    ]),
  );
});
