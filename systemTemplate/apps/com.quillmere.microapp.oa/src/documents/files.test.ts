/*
 * Checks which addresses a document's files and its text are fetched from, and what the person
 * sees when the answer is no file. Most cases open a bare OA page through openPage, hand
 * makeFileLists or readBody a made-up detail and judge by the addresses noted in "asked". The last
 * one signs in to the demo services instead and goes from the to-do list to the viewers. A tap
 * only starts a download, so each case waits for words on the screen or for a noted address.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { fill } from "#library/looks/layout";
import { answering } from "#tests/blankPage";
import { openLibraryPage } from "#tests/libraryPage";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
// Loaded here already, so that no test waits for it.
import "#container/device/documents/pdf";
import "#container/device/documents/documentScreen";
import "#container/device/documents/word";
import { FileStore } from "#container/storage/fileStore";
import { readBody } from "./body.ts";
import { makeFileLists } from "./files.ts";
import type { DocView } from "./kinds/form.ts";

const user = { userID: "1001", userName: "oa01", userDeptID: "D01", deptName: "办公室" };
const stored = { userinfo: JSON.stringify(user), "1001_curCompanyFlag": "2" };
/**
 * The space and the ampersand are there for the address: the name has to arrive as "%20A%26B.pdf"
 * at its end, or the ampersand would start another parameter.
 */
const file = { affixId: "a1", fileName: "表 A&B.pdf", fileExt: "pdf" };
const text = { filelistId: "e1", fileName: "来函.pdf", fileExt: "pdf" };

/** An OA page whose files all come with this answer; the addresses that it has asked for are noted. */
async function openPage(answer: () => Response | Promise<Response>, config = {}) {
  // The caller gets this same array, so requests sent after the page has opened still turn up in
  // it. An entry is what follows "/services/gateway": the server, the path and the query.
  const asked: string[] = [];
  const services = answering((request) => {
    if (request.url.includes("/index/index!")) asked.push(request.url.split("/services/gateway")[1]!);
    return answer();
  });
  return { asked, ...(await openLibraryPage({ app: "oa", stored, services, config })) };
}

/**
 * Enough for cases that look only at the address: the download fails, and its message tells when
 * to look.
 */
const missing = () => new Response("", { status: 404 });

// An "sw" with fType "01" is looked up as "fw", and its list comes as JSON text. The "dy" row
// passes only if the file is taken from tbAffList and its extension from fileType, as a zip is
// refused before any question. "leader_leave" has no affixInfo here, so affixList steps in. The
// flag of "foreign" is written behind the table's name because it follows it directly in the
// query.
test.each([
  ["sw", { affixList: [file] }, "oa", "GW_SW_AFFIX_INFO"],
  ["sw", { fType: "01", affixList: JSON.stringify([file]) }, "oa", "GW_FW_AFFIX_INFO"],
  ["foreign", { affixList: [file] }, "oa", "affix&affixFlag=T"],
  [
    "dy",
    { tbType: "Y", affixList: [], tbAffList: [{ ...file, fileExt: "zip", fileType: "pdf" }] },
    "oa-xc",
    "GRASS_AFFIX_INFO",
  ],
  [
    "travel",
    { tbType: "Y", affixInfo: [{ ...file, fileExt: "", fileType: "pdf" }] },
    "oa-xc",
    "CL_TRAVEL_AFFIX_INFO",
  ],
  ["leader_leave", { affixList: [file] }, "oa", "affix"],
])(
  "the attachment of a document of the kind %s %o comes from %s, %s",
  async (kind, detail, server, table) => {
    const { person, run, asked } = await openPage(missing);
    run(() => fill(Orv.page, makeFileLists(kind, detail)));
    await person.taps("表 A&B.pdf");
    await person.taps("确认");
    await person.sees("文件下载失败，请稍后再试！");
    const name = encodeURIComponent(file.fileName);
    expect(asked).toEqual([
      `/${server}/api/index/index!FileDownLoad.action?tableName=${table}&fileNameField=FILE_NAME&idField=AFFIX_ID&blobField=CONTENT&fileId=a1&fName=${name}&userId=1001&userName=oa01&deptId=D01&deptName=${encodeURIComponent("办公室")}`,
    ]);
  },
);

test("texts of other offices stand in a list of their own, but not at a work notice", async () => {
  const { person, run, asked } = await openPage(missing);
  run(() => fill(Orv.page, makeFileLists("worknotice", { uploadFileList: [text], affixInfo: [file] })));
  expect(person.reads()).not.toContain("来函.pdf");
  run(() => fill(Orv.page, makeFileLists("qb", { uploadFileList: [text], affixList: "" })));
  await person.sees("外来文列表：");
  await person.taps("来函.pdf");
  await person.taps("确认");
  // Until the request is out, asked[0] is undefined and the check throws; waitFor then tries
  // again.
  await vi.waitFor(() =>
    expect(asked[0]).toContain("GW_SW_FILELIST_INFO&fileNameField=FILE_NAME&idField=FILELIST_ID"),
  );
});

test("while a file is on its way no other one is fetched, and an error page isn't shown as a file", async () => {
  // Holds the resolver of the latest request, so it may be called only once that request has gone
  // out.
  let answer = (_: Response) => {};
  const { person, run, asked, phone } = await openPage(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  run(() =>
    fill(
      Orv.page,
      makeFileLists("fw", { affixList: [file, { ...file, fileName: "../../b.docx", fileExt: "docx" }] }),
    ),
  );
  const open = async (name: string) => {
    await person.taps(name);
    await person.taps("确认");
  };
  await open("表 A&B.pdf");
  await person.taps("后台下载");
  const arriving = "sd://com.quillmere.mobile.portal/temp/arriving";
  // Stands for the half-written file of the running download. That it can still be removed below
  // shows that the refused second file didn't clear the folder.
  phone.part(FileStore).write(arriving, new Uint8Array([1]));
  await open("../../b.docx");
  await person.sees("正在下载附件，请稍候...");
  expect(phone.part(FileStore).remove(arriving)).toBe(true);
  // A Response has status 200 unless told otherwise, so only the content gives the error page
  // away.
  answer(new Response("<!DOCTYPE html><html><body>系统错误</body></html>"));
  await person.sees("文件下载失败，请稍后再试！");
  expect(phone.part(FileStore).list("sd://com.quillmere.mobile.portal/temp")).toEqual([]);
  await open("../../b.docx");
  // The address is noted just before the new promise sets "answer". Without this wait the next
  // line could resolve the first request again, and the second would hang.
  await vi.waitFor(() => expect(asked.length).toBe(2));
  answer(new Response("甲"));
  await person.sees("共 1 页");
  // The name has lost its slashes, so "../../" can't lead out of the temp folder. The file is
  // still there because its viewer is open.
  expect(phone.part(FileStore).list("sd://com.quillmere.mobile.portal/temp")).toEqual([
    "sd://com.quillmere.mobile.portal/temp/__.._b.docx",
  ]);
});

// Both come with status 200 under the name of a pdf. The first has an XML declaration before its
// doctype, so a look at the first characters for "<!DOCTYPE" wouldn't find it.
test.each(['<?xml version="1.0"?><!DOCTYPE html><html>系统错误</html>', '{"code":"500","msg":"系统错误"}'])(
  "%s is no file",
  async (answer) => {
    const { person, run } = await openPage(() => new Response(answer));
    run(() => fill(Orv.page, makeFileLists("fw", { affixList: [file] })));
    await person.taps("表 A&B.pdf");
    await person.taps("确认");
    await person.sees("文件下载失败，请稍后再试！");
  },
);

const split = { tbType: "Y", tbFileListId: "f2", masterBusinessId: "m1", htmlPath: "docx" };
const bodyOf = (query: string) => `index/index!fileListDown.action?${query}&converHtml=1`;

// With only tbFileListId, the text is f2: under d1 at "oa" while it is to be done, under m1 at
// "oa-xc" once it is done. The document's own fileListId goes first: the "cz" has f1 and stays at
// "oa" with d1, although it is split and done too. It is also asked for as type "fw".
test.each<[DocView, string, object, string]>([
  ["todo", "fw", split, `/oa/api/${bodyOf("baseId=d1&type=fw&fileListId=f2")}`],
  ["done", "fw", split, `/oa-xc/api/${bodyOf("baseId=m1&type=fw&fileListId=f2")}`],
  ["done", "cz", { ...split, fileListId: "f1" }, `/oa/api/${bodyOf("baseId=d1&type=fw&fileListId=f1")}`],
])("the text of a document that is %s, %s, %j lies at %s", async (view, beanState, detail, address) => {
  const { run, asked } = await openPage(missing);
  const bean = { beanId: "d1", beanWriteId: "w1", beanState, beanType: "" };
  run(() => readBody(view, bean, detail));
  await vi.waitFor(() => expect(asked).toEqual([address]));
});

test("the text of another office comes before the document's own, after a question", async () => {
  const { person, run, asked } = await openPage(missing);
  const bean = { beanId: "d1", beanWriteId: "w1", beanState: "sw", beanType: "" };
  run(() => readBody("todo", bean, { fileListId: "f1", uploadFileList: [text] }));
  await person.taps("确认");
  // e1 is the other office's text; the document's own would be f1. The field is spelled
  // "fileList_id" here, but "FILELIST_ID" when the same text is opened from the list.
  await vi.waitFor(() => expect(asked[0]).toContain("&idField=fileList_id&blobField=CONTENT&fileId=e1&"));
});

test("an installation may have the service show files as web pages", async () => {
  const page = () => new Response("<p>值班安排</p>", { headers: { "Content-Type": "text/html" } });
  const { person, run, asked } = await openPage(page, { viewType: "online" });
  const table = { ...file, fileName: "表.xls", fileExt: "xls" };
  run(() => fill(Orv.page, makeFileLists("fw", { affixList: [file, table] })));
  await person.taps("表 A&B.pdf");
  await person.taps("确定");
  await person.taps("表.xls");
  await person.isOn("/common/commonBrowser.html");
  await person.sees("值班安排");
  // One address for two tapped files: the pdf ends in a dialog, and only the table is fetched.
  expect(asked).toEqual([expect.stringMatching(/&converHtml=0$/)]);
});

test("a lost session that shows only when a file is fetched leads to signing in, too", async () => {
  // Also JSON with status 200, like the "500" above, but this code must lead to the login page and
  // not to the message of a failed download.
  const { person, run } = await openPage(() => Response.json({ code: 9999, msg: "登录状态发生变化" }));
  run(() => fill(Orv.page, makeFileLists("fw", { affixList: [file] })));
  await person.taps("表 A&B.pdf");
  await person.taps("确认");
  await person.sees("检测到您的登录状态发生变化，请重新登录");
  await person.isOn("/login.html");
});

test("a document's files and its text open below the reader's name, and leave nothing on the phone", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "oa01", services });
  await person.taps("待办事件");
  await person.taps("关于年度计划的通知");
  await person.sees("阅读正文");
  await person.taps("值班表 A&B.pdf");
  await person.taps("确认");
  await person.sees("共 1 页", 25_000);
  await person.presses("back");
  await person.taps("往年值班表.zip");
  await person.sees("移动端不能查看压缩包文件，请到电脑端下载查看");
  await person.taps("确定");
  // Set before the tap and for one request only, so the picture fails once and the retry gets it.
  services.misbehave({ how: "error", operation: "index!FileDownLoad", times: 1 });
  await person.taps("值班室.png");
  await person.taps("确认");
  await person.taps("确定");
  await person.taps("图片加载失败，点击重试");
  const picture = () => person.screen.querySelector<HTMLImageElement>('img[srcset^="blob:"]');
  // A broken picture has an img element too; its natural width is above 0 only when it has been
  // decoded. The element is looked up anew at each try.
  await vi.waitFor(() => expect(picture()?.naturalWidth).toBeGreaterThan(0));
  await person.presses("back");
  await person.taps("阅读正文");
  await person.sees("正文.docx");
  await person.sees("共 1 页");
  await person.presses("back");
  // Every viewer has been left by now, so no file may remain.
  expect(person.phone.part(FileStore).list("sd://com.quillmere.mobile.portal/temp")).toEqual([]);
  expect(sent.filter((one) => one.startsWith("index!fileListDown"))).toEqual([
    "index!fileListDown baseId=d1&type=fw&fileListId=f1&converHtml=1",
  ]);
  // The limit of 40 seconds has to stay above the 25 that the first viewer alone may take.
  expect(services.memory.refusals).toEqual([]);
}, 40_000);
