import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";
import { Databases } from "../storage/databases.ts";

const named = (name: string, open?: string) => () => {
  const button = new Orv.Button({ value: name, height: 40 });
  button.addEvent("onClick", () => open && Orv.page.goTo(open));
  Orv.page.add(button);
  Orv.page.render();
};

test("SQLite comes after the entry page of a new phone, but before the next page", async () => {
  let arrive = () => {};
  const arrival = new Promise<void>((done) => {
    arrive = done;
  });
  const prepare = vi.spyOn(Databases.prototype, "prepare").mockReturnValue(arrival);
  const pages = { "/entry.html": named("entry", "/next.html"), "/next.html": named("next") };
  const phone = await startPhone({ config: { entryPage: "/entry.html" }, pages });
  const findPage = (path: string) =>
    document.querySelector<HTMLElement>(`[data-path="${path}"]:not(.covered)`);
  phone.tapsElement(await phone.sees("entry"));
  await new Promise((done) => setTimeout(done, 100));
  expect(findPage("/next.html")).toBeNull();
  arrive();
  await phone.isOn("/next.html");
  expect(findPage("/next.html")).not.toBeNull();
  prepare.mockRestore();
});
