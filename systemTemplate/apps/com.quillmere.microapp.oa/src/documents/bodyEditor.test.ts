/*
 * Plays through the editing of a document's text on a simulated phone against demo services, from
 * signing in to what the service holds afterwards. The tests look at two places: the edited copy
 * on the phone, which has to outlive failures, restarts and a lost session, and the text at the
 * service, which may change only when an upload is accepted. `openDocument` leads to the document,
 * its `change` makes one whole edit, and faults are put into the services beforehand.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { startPhone } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
import { exchangeWords } from "#tests/textEditing";
// Loaded here already, so that no test waits for it.
import "#container/device/documents/documentScreen";
import "#container/device/documents/wordEditor";
import { FileStore } from "#container/storage/fileStore";

let services = createServices();
// A test may alter the stored text, plan failures or replace `fetch`, so each gets its own
// services.
beforeEach(() => {
  services = createServices();
});

/**
 * The f1 in the path is the document's file list id, the same one as in the query below and in the
 * upload.
 */
const COPY = "sd://com.quillmere.mobile.portal/edited/f1/正文.doc";

/**
 * Only a test that starts the phone more than once needs a storage name, to find the same files
 * again.
 */
async function openDocument(storageName?: string) {
  const person = await startSignedIn({ as: "oa01", services, storageName });
  await person.taps("待办事件");
  await person.taps("关于年度计划的通知");
  // Going back from the viewer is what makes the app compare the copy and send it; saving there
  // only changes the file.
  const change = async (former: string, next: string) => {
    await person.taps("编辑正文");
    await person.sees("保存");
    exchangeWords(former, next);
    await person.taps("保存");
    await person.presses("back");
  };
  return { person, change, hasCopy: () => person.phone.part(FileStore).has(COPY) };
}

/**
 * Asks the services directly and not through the phone, so it shows what really arrived there and
 * not the local copy.
 */
const readText = async () => {
  const query = "baseId=d1&type=fw&fileListId=f1&converHtml=0";
  const address = `http://phone.test/services/gateway/oa/api/index/index!fileListDown.action?${query}`;
  return (await services.fetch(new Request(address))).text();
};

test("a changed text goes back to the service, an unchanged one doesn't", async () => {
  const sent = noteRequests(services);
  const { person, change, hasCopy } = await openDocument();
  await person.taps("编辑正文");
  await person.sees("保存");
  await person.presses("back");
  // The copy goes once the app has found it unchanged, so only after this does the missing upload
  // below prove anything.
  await vi.waitFor(() => expect(hasCopy()).toBe(false));
  expect(sent.filter((one) => one.startsWith("index!uploadFile"))).toEqual([]);
  await change("责任分工", "职责分工");
  await person.sees("保存成功");
  const [upload] = sent.filter((one) => one.startsWith("index!uploadFile"));
  expect(upload).toMatch(/md5=\w{32}&fileListId=f1&type=fw&pageNum=1&fileSize=\d+&recordid=r1$/);
  expect(hasCopy()).toBe(false);
  expect(await readText()).toContain("年度计划明确职责分工");
  expect(services.memory.refusals).toEqual([]);
});

test("what couldn't be sent is kept, and never takes the place of somebody else's words", async () => {
  const { person, change, hasCopy } = await openDocument();
  // Only the first upload fails, so the late one further down gets through.
  services.misbehave({ how: "error", operation: "index!uploadFile", times: 1 });
  await change("责任分工", "职责分工");
  await person.sees("网络错误，保存失败，请稍后再试");
  await person.taps("确定");
  await person.taps("提交办理");
  await person.taps("确定");
  await person.sees("您对正文的修改还没有提交，可点击“编辑正文”提交。是否继续提交办理？");
  await person.taps("取消");
  await person.isOn("/todo/todoPage.html");
  await person.taps("编辑正文");
  // The app first downloads the present text. It still equals the one the edit began with, so the
  // changed copy may be sent.
  await person.taps("提交修改");
  await person.sees("保存成功");
  await person.taps("确定");
  expect(await readText()).toContain("职责分工");

  services.misbehave({ how: "error", operation: "index!uploadFile", times: 1 });
  await change("时间安排", "日程安排");
  await person.taps("确定");
  const other = services.memory.work.find(({ document }) => document.id === "d1")!.document;
  // Without the stored body the service delivers the first wording again, as the last check shows.
  // That matches neither the text this edit began with nor the edited copy, so the app takes it
  // for somebody else's and refuses to send.
  other.body = undefined;
  await person.taps("编辑正文");
  await person.taps("提交修改");
  await person.sees("正文已被他人修改，您的修改没有提交");
  await person.taps("确定");
  expect(hasCopy()).toBe(true);
  await person.taps("编辑正文");
  await person.taps("放弃修改");
  await person.sees("保存");
  expect(await readText()).toContain("责任分工");
});

test("words that were typed when the phone stopped are still there when it starts again", async () => {
  // The name is random so that the phones of this test share their files with each other but not
  // with another run.
  const storageName = `test-${crypto.randomUUID()}`;
  const { person } = await openDocument(storageName);
  await person.taps("编辑正文");
  await person.sees("保存");
  const files = person.phone.part(FileStore);
  const former = files.content(COPY);
  exchangeWords("责任分工", "职责分工");
  // Leaving before the typed words have reached the stored file would test nothing. There is no
  // step back from the viewer either, so nothing has been sent by then.
  await vi.waitFor(() => expect(files.content(COPY)).not.toBe(former));
  person.phone.leave();
  // The entry page puts away what a former run has left.
  const next = await startPhone({ storageName, services });
  await next.isOn("/login.html");
  next.phone.leave();

  const again = await openDocument(storageName);
  await again.person.taps("编辑正文");
  await again.person.taps("提交修改");
  await again.person.sees("保存成功");
  expect(await readText()).toContain("职责分工");
});

test("a text that meets a lost session waits until its person has signed in again", async () => {
  // Kept so that requests other than the upload still reach the real demo service. The reply with
  // code 9999 arrives as a normal answer, not as a network error, and the app recognises the lost
  // session by that code.
  const { fetch } = services;
  services.fetch = async (request) =>
    request.url.includes("uploadFile") ? Response.json({ code: 9999 }) : fetch(request);
  const { person, change, hasCopy } = await openDocument();
  await change("责任分工", "职责分工");
  await person.isOn("/login.html");
  expect(hasCopy()).toBe(true);
});
