/*
 * Checks files, folders and downloads through the same `Orv` objects that page code uses. Most
 * tests open a blank page with a phone behind it and act inside `run`, then look at the result
 * through the page or in the phone's own parts. Where only the bridge calls or the path arithmetic
 * matter, `recordingWorld` takes the phone's place. Download tests share `phoneWithServer`, which
 * supplies the server's answer and gathers the progress events.
 */
import { expect, test } from "vitest";
import { FileStore } from "#container/storage/fileStore";
import { Orv } from "#framework";
import { answering, openBlankPage } from "#tests/blankPage";
import { recordingWorld } from "#tests/bridge";

const ROOT = "sd://com.quillmere.mobile.portal";

test("files and folders are there when the phone starts again", async () => {
  // A fresh name keeps this run apart from others. Both pages below are opened with it, which is
  // how the second finds what the first has stored.
  const storageName = `test-${crypto.randomUUID()}`;
  const { run } = await openBlankPage({ storageName });
  run(() => {
    expect(new Orv.File(`${ROOT}/temp/`).mkdirs()).toBe(true);
    // With or without the closing "/" the path means the same folder, so it exists already and
    // `mkdir` answers false.
    expect(new Orv.File(`${ROOT}/temp`).mkdir()).toBe(false);
    // Because of the closing "/" even `createFile` makes a folder here, as the second page
    // confirms.
    expect(new Orv.File(`${ROOT}/cache/`).createFile()).toBe(true);
    // Neither the missing folder nor the doubled "/" hinders the writing; the file is listed later
    // as "affix/a.txt".
    expect(Orv.FileUtil.writeFile(`${ROOT}/affix//a.txt`, "甲", "w")).toBe(true);
    expect(Orv.FileUtil.copyFile(`${ROOT}/affix/a.txt`, `${ROOT}/affix/deep/b.txt`)).toBe(true);
    // A missing source gives false and leaves no "c.txt" behind, or the listing below would have
    // three entries.
    expect(Orv.FileUtil.copyFile(`${ROOT}/none.txt`, `${ROOT}/affix/c.txt`)).toBe(false);
  });
  const again = await openBlankPage({ storageName });
  again.run(() => {
    const folder = new Orv.File(`${ROOT}/affix/`);
    const paths = folder.list()!.map((file) => file.getFilePath());
    // Only direct children are listed: "deep" appears without a closing "/", and the "b.txt"
    // inside it doesn't.
    expect(paths).toEqual([`${ROOT}/affix/a.txt`, `${ROOT}/affix/deep`]);
    expect([folder.exists(), folder.isFolder(), folder.length()]).toEqual([true, true, 0]);
    // Bytes are counted, not characters: this one character takes three bytes in UTF-8.
    expect(new Orv.File(paths[0]).length()).toBe(3);
    expect(Orv.FileUtil.readFile(`${ROOT}/affix/deep/b.txt`)).toBe("甲");
    for (const name of ["temp", "cache"]) expect(new Orv.File(`${ROOT}/${name}`).isFolder()).toBe(true);
    // Deleting a folder takes its contents along. Afterwards its list is null, not empty.
    expect(Orv.FileUtil.deleteFile(`${ROOT}/affix`)).toBe(true);
    expect([folder.exists(), folder.deleteFile(), folder.list()]).toEqual([false, false, null]);
  });
});

test("no path leads out of its folder, and no file takes a folder's place", async () => {
  const { run, phone } = await openBlankPage();
  run(() => {
    const folder = new Orv.File("sd://other.app/affix");
    folder.mkdir();
    // These endings give the folder itself, the folder above it, or no name at all, so there is no
    // file to write.
    for (const name of ["", ".", "..", "/"])
      expect(Orv.FileUtil.writeFile(`${folder.getFilePath()}/${name}`, "x")).toBe(false);
    expect(folder.isFolder()).toBe(true);
    folder.deleteFile();
    expect(Orv.FileUtil.writeFile(`${ROOT}/affix/../../other.app/a.txt`, "x")).toBe(false);
    // Refused although it would resolve to "a.txt" within the app's own folder: a ".." isn't
    // accepted even there.
    expect(new Orv.File(`${ROOT}/affix/../a.txt`).createFile()).toBe(false);
  });
  expect(phone.part(FileStore).list("sd://")).toEqual([]);
});

test("without the storage permission nothing is asked but for the permission", () => {
  // Each bridge call gets this same reply, so the permission counts as missing throughout.
  const { run, taken } = recordingWorld(() => '{"status":false}');
  run(() => {
    const file = new Orv.File(`${ROOT}/a`);
    expect([file.exists(), file.length(), file.list(), file.getFileName(), file.mkdir()]).toEqual([
      false,
      0,
      null,
      "",
      false,
    ]);
    expect(Orv.File.getSDRoot()).toBe("");
  });
  const methods = taken().map(({ second }) => second.method);
  // Five calls on the file and one of `getSDRoot` make six pairs. `length` adds just one, since
  // its inner questions about folder and existence are never reached.
  expect(methods).toEqual(Array(6).fill(["hasStoragePermission", "requestStoragePermission"]).flat());
});

test.each([
  ["sd://app/a/b/", "sd://app/a/"],
  ["sd://app/a/b.txt", "sd://app/a/"],
  ["name", undefined],
])("the parent of %s is %s", (path, parent) => {
  expect(recordingWorld().run(() => new Orv.File(path).getParent()?.getFilePath())).toBe(parent);
});

/** A phone whose server answers so, and the way to download from it. */
async function phoneWithServer(answer: () => Response) {
  const page = await openBlankPage({ services: answering(answer) });
  const heard: unknown[] = [];
  const download = (url: string, path: string) =>
    page.answers((on) => {
      const task = Orv.DownLoadManager.createUserTask(url, path);
      task.start();
      // Handlers are added only after `start`, so this relies on the download reporting no earlier
      // than the code here has finished.
      task.addEvent("loading", (...sizes) => heard.push(sizes));
      task.addEvent("onSuccess", on("success"));
      task.addEvent("onFailure", on("failure"));
    });
  return { ...page, download, heard };
}

test("a download arrives as a whole, and the phone remembers it", async () => {
  const { download, heard, phone, run } = await phoneWithServer(
    () => new Response("<svg/>", { headers: { "Content-Length": "6", "Content-Type": "image/svg+xml" } }),
  );
  expect(await download("http://office.example/a.svg?token=hidden", `${ROOT}/avtimg/a.svg`)).toEqual([
    "success",
  ]);
  // Total first, then received: the six characters of "<svg/>" match the announced length.
  expect(heard.at(-1)).toEqual([6, 6]);
  const picture = await fetch(phone.resources.url("any.app", `${ROOT}/avtimg/a.svg`));
  expect([picture.headers.get("Content-Type"), await picture.text()]).toEqual(["image/svg+xml", "<svg/>"]);
  run(() => {
    const { DownLoadManager } = Orv;
    const task = DownLoadManager.getUserTask(`${ROOT}/avtimg/a.svg`)!;
    expect([task.getFileName(), task.getSize(), task.getTotalSize()]).toEqual(["a.svg", 6, 6]);
    expect(DownLoadManager.deleteUserTask(`${ROOT}/avtimg/a.svg`)).toBe(true);
    expect(DownLoadManager.deleteUserTask(`${ROOT}/avtimg/a.svg`)).toBe(false);
    // The task object outlives its record, and its getters ask anew, so they now give their
    // fallbacks.
    expect([task.getStatus(), task.getProgress()]).toEqual([null, 0]);
    expect(new Orv.File(`${ROOT}/avtimg/a.svg`).exists()).toBe(false);
  });
});

test("a download that fails leaves the former file as it was", async () => {
  const { download, phone } = await phoneWithServer(() => new Response("not here", { status: 404 }));
  phone.part(FileStore).write(`${ROOT}/a.txt`, "former");
  const address = "http://office.example/a.txt?token=hidden";
  // Only the event and its code are compared; the message text is left open. An HTTP error gives
  // its status as text.
  expect((await download(address, `${ROOT}/a.txt`)).slice(0, 2)).toEqual(["failure", "404"]);
  // A relative address gets no reply from a server, which is reported as "0", just like being
  // offline below.
  expect((await download("/a.txt", `${ROOT}/a.txt`)).slice(0, 2)).toEqual(["failure", "0"]);
  phone.conditions.set("isOnline", false);
  expect((await download(address, `${ROOT}/a.txt`)).slice(0, 2)).toEqual(["failure", "0"]);
  expect(phone.part(FileStore).readText(`${ROOT}/a.txt`)).toBe("former");
  // The query of the address must not turn up in the phone's log.
  expect(JSON.stringify(phone.log.lines)).not.toContain("hidden");
});

test("a relative path is placed in the download folders", async () => {
  const { run } = await openBlankPage();
  run(() => {
    const { DownLoadManager, getDownLoadDir, getUserDownFilePath } = Orv;
    const address = "http://office.example/a";
    const system = DownLoadManager.createSystemTask(address, "a.apk");
    expect([system.getLocalPath(), system.content.name]).toEqual([`${getDownLoadDir()}a.apk`, "a.apk"]);
    const user = DownLoadManager.createUserTask(address, "docs/a.pdf");
    expect([user.getLocalPath(), user.content.name]).toEqual([getUserDownFilePath("docs/a.pdf"), "a.pdf"]);
    // Creating a task leaves no record; the container knows it only after `start`.
    expect(DownLoadManager.getSystemTask("a.apk")).toBeNull();
    system.start();
    // `toBe` compares identity: both lookups must give the very same object.
    expect(DownLoadManager.getSystemTask("a.apk")).toBe(DownLoadManager.getSystemTask("a.apk"));
    expect(DownLoadManager.getSystemTaskList()).toMatchObject([{ name: "a.apk" }]);
    expect(DownLoadManager.getUserTaskList()).toEqual([]);
  });
});
