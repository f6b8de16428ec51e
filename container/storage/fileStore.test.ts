/*
 * Checks that a file stored as plain bytes is still readable and gets rewritten as a blob. Three
 * pages share one storage name: the first creates the stores, the second meets the old entry and
 * renews it, the third reads the renewed one.
 */
import { expect, test, vi } from "vitest";
import { openBlankPage } from "#tests/blankPage";
import { FileStore } from "./fileStore.ts";

const PATH = "sd://app/a.bin";
/** Begins with a mark that texts may begin with, and holds every value. */
const bytes = new Uint8Array([0xef, 0xbb, 0xbf, ...Array(256).keys()]);

const done = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve) => {
    request.onsuccess = () => resolve(request.result);
  });

const openFiles = async (storageName: string) => {
  // No version is given, so the database opens as the page before has made it.
  const database = await done(indexedDB.open(storageName));
  return database.transaction("files", "readwrite").objectStore("files");
};

test("files of a former client go on working, and are stored so that a start needn't read them", async () => {
  const storageName = `test-${crypto.randomUUID()}`;
  await openBlankPage({ storageName });
  const key = ["files", PATH];
  await done((await openFiles(storageName)).put({ bytes, type: "text/plain", modified: 1 }, key));

  const { phone } = await openBlankPage({ storageName });
  expect(phone.part(FileStore).read(PATH)).toEqual(bytes);
  // The rewrite reaches IndexedDB some time after the start, so the entry is polled.
  await vi.waitFor(async () => {
    const stored = await done((await openFiles(storageName)).get(key));
    expect(stored).toEqual({ content: expect.any(Blob), type: "text/plain", modified: 1 });
  });

  const files = (await openBlankPage({ storageName })).phone.part(FileStore);
  // 3 + 256 = 259 bytes; the date stays 1, as renewing isn't a change of the file.
  expect([files.size(PATH), files.modified(PATH), files.read(PATH)]).toEqual([bytes.length, 1, bytes]);
  expect(await files.toFile(PATH)!.bytes()).toEqual(bytes);
});
