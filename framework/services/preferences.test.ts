/*
 * Checks that preferences survive a restart with their types, that credentials can't be read where
 * the browser keeps them, and that a store which won't open is refused. A restart is played by
 * opening another blank page with the same storage name, and a random name keeps one test's data
 * from the next. `readDisk` goes past the framework straight to IndexedDB, to see the entries as
 * they are stored.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";
import { recordingWorld } from "#tests/bridge";

/** Everything that a phone has written, as it lies in the browser. */
async function readDisk(name: string): Promise<string> {
  const database = await new Promise<IDBDatabase>((resolve) => {
    const opening = indexedDB.open(name);
    opening.onsuccess = () => resolve(opening.result);
  });
  const entries = database.transaction("entries").objectStore("entries").getAll();
  // Setting the handler after the request was made is early enough, because IndexedDB reports
  // success in a later task.
  await new Promise((resolve) => {
    entries.onsuccess = resolve;
  });
  database.close();
  // An ArrayBuffer would turn into {} in JSON, so its bytes are decoded to text; otherwise a
  // secret lying in binary data would go unnoticed.
  return JSON.stringify(entries.result, (_key, value) =>
    value instanceof ArrayBuffer ? new TextDecoder().decode(value) : value,
  );
}

test("preferences keep their values and types when the phone starts again", async () => {
  const storageName = `test-${crypto.randomUUID()}`;
  // Chosen for what is easily lost: false, 0 and "" must not count as missing, and the text
  // '{"a":1}' must come back as text and not as a record.
  const values = {
    yes: true,
    no: false,
    zero: 0,
    text: "甲",
    empty: "",
    record: { a: [1] },
    json: '{"a":1}',
  };
  const first = await openBlankPage({ storageName });
  first.run(() => {
    const store = Orv.Preferences.open("userpre")!;
    for (const [key, value] of Object.entries(values)) expect(store.put(key, value)).toBe(true);
    // Null is refused and the earlier value stays, as a second store object of the same name
    // shows.
    expect(store.put("text", null)).toBe(false);
    expect(Orv.Preferences.open("userpre")!.get("text")).toBe("甲");
  });
  const again = await openBlankPage({ storageName });
  again.run(() => {
    const store = Orv.Preferences.open("userpre")!;
    for (const [key, value] of Object.entries(values)) expect(store.get(key)).toEqual(value);
    expect(store.get("never")).toBeUndefined();
    expect(Orv.Preferences.open("other")!.get("text")).toBeUndefined();
  });
});

test("credentials are there after a restart, but nowhere in clear", async () => {
  const storageName = `test-${crypto.randomUUID()}`;
  const { phone, run } = await openBlankPage({ storageName });
  run(() => {
    const store = Orv.Preferences.open("userpre")!;
    store.put("userinfo", "visible");
    store.put("password", "first");
    // Replaces the value above, so the restarted phone has to give "hidden#1" and not "first".
    store.put("password", "hidden#1");
    const remembered = Orv.Credentials.open("dbuserinfo");
    remembered.put("oa01", { password: "hidden#2" });
    remembered.put("oa02", "hidden#3");
    remembered.remove("oa02");
  });
  // Tries again with a fresh page until all three expectations hold, so the disk is read only
  // after the credentials have been written.
  await vi.waitFor(async () => {
    const next = await openBlankPage({ storageName });
    next.run(() => {
      expect(Orv.Preferences.open("userpre")!.get("password")).toBe("hidden#1");
      expect(Orv.Credentials.open("dbuserinfo").get("oa01")).toEqual({ password: "hidden#2" });
      expect(Orv.Credentials.open("dbuserinfo").get("oa02")).toBeUndefined();
    });
  });
  const disk = await readDisk(storageName);
  // Shows that the dump really contains what was stored; without this, the next check would pass
  // on an empty dump too.
  expect(disk).toContain("visible");
  expect(disk).not.toContain("hidden");
  expect(JSON.stringify(phone.log.lines)).not.toContain("hidden");
});

test("a store that can't be opened is none", () => {
  const { run } = recordingWorld(({ second }) => (second?.method === "open" ? '{"status":"false"}' : ""));
  run(() => {
    expect(Orv.Preferences.open("userpre")).toBeNull();
    // Made without `open`, this store gets "" as the reply to its calls, which counts as false for
    // `put` and as no value for `get`.
    const store = new Orv.Preferences();
    expect(store.put("a", 1)).toBe(false);
    expect(store.get("a")).toBeUndefined();
  });
});
