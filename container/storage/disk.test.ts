/*
 * Checks how Disk copes with values that IndexedDB can't take, by making the store's `put` fail
 * for one marked value. The other changes must survive, the user is warned once per round of
 * failures, and a second page with the same storage name shows what was really kept.
 */
import { expect, test, vi } from "vitest";
import { openBlankPage } from "#tests/blankPage";
import { Disk } from "./disk.ts";

test("a value that finds no room is reported, and takes no other with it", async () => {
  const storageName = `test-${crypto.randomUUID()}`;
  const { phone, person } = await openBlankPage({ storageName });
  const { put } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(function (this: IDBObjectStore, value, key) {
    // A key that is added twice ends the transaction as late as a full disk does.
    if (value === "too large") this.add(value, key);
    return value === "too large" ? this.add(value, key) : put.call(this, value, key);
  });
  const console = vi.spyOn(globalThis.console, "error").mockImplementation(() => {});
  const area = phone.part(Disk).area("notes");
  area.set("one", 1).set("two", "too large").set("three", 3);
  await person.sees(/存储空间不足/);
  expect(console).toHaveBeenCalledOnce();
  await person.taps("确定");
  await person.misses(/存储空间不足/);
  area.set("two", "too large").set("four", "too large");
  await person.sees(/存储空间不足/);
  // One error came from the first round. Now the batch of two aborts and both are tried singly,
  // which adds two: 1 + 2 = 3.
  await vi.waitFor(() => expect(console).toHaveBeenCalledTimes(3));
  await person.taps("确定");
  await person.misses(/存储空间不足/);
  console.mockClear();
  const again = await openBlankPage({ storageName });
  expect([...again.phone.part(Disk).area("notes")]).toEqual([
    ["one", 1],
    ["three", 3],
  ]);
});
