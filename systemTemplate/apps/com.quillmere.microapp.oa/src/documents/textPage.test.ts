/*
 * Checks what the text page asks of the service for different orders, what it says when no text
 * can be shown, and that an edit is visible after saving. Every test opens the page for a
 * signed-in person with services of its own, so the noted requests belong to that test alone.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import type { TextOrder } from "#library/oaPages";
import { OA_APP } from "#library/profile";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
import { exchangeWords } from "#tests/textEditing";
// Loaded here already, so that no test waits for it.
import "#container/device/documents/documentScreen";
import "#container/device/documents/wordEditor";

/**
 * Keeps only the requests that start with "index!", since the app sends others, too. It filters
 * anew at each call because the list grows while the page works.
 */
async function openText(page: "/todo/textPage.html" | "/todo/textPageOld.html", params: TextOrder) {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "oa01", services, appId: OA_APP, page, params });
  return { person, asked: () => sent.filter((one) => one.startsWith("index!")) };
}

const pdf = { filelistId: "e0", fileName: "来函.pdf", fileExt: "pdf" };
const text = { filelistId: "e1", fileName: "来函.doc", fileExt: "doc" };

// In the first case tbType "Y" puts m1 in the place of d1. In the second the bean is JSON text and
// "cz" is asked for as "fw". In the third there is no fileListId, so the files are searched and e1
// is taken, past the PDF before it.
test.each([
  [
    "the other company's half by its own id",
    { bean: { beanId: "d1", beanState: "fw", fileListId: "f1" }, tbType: "Y", masterBusinessId: "m1" },
    "index!fileListDown baseId=m1&type=fw&fileListId=f1&converHtml=0",
  ],
  [
    "a handled fax among the outgoing documents",
    { bean: JSON.stringify({ beanId: "d1", beanState: "cz", fileListId: "f1" }) },
    "index!fileListDown baseId=d1&type=fw&fileListId=f1&converHtml=0",
  ],
  [
    "the first text of another office that the service can show",
    { bean: { beanId: "d1", beanState: "sw", uploadFileList: [pdf, text] } },
    "index!FileDownLoad tableName=GW_SW_FILELIST_INFO&fileNameField=FILE_NAME&idField=FILELIST_ID&blobField=CONTENT&fileId=e1&fName=来函.doc&userId=1001&userName=oa01&deptId=D01&deptName=办公室&converHtml=0",
  ],
])("the page shows %s", async (_what, order, request) => {
  const { person, asked } = await openText("/todo/textPageOld.html", order);
  await person.misses("正在加载中...");
  expect(asked()).toEqual([request]);
});

// A PDF alone yields no address, so the page stops before it asks for anything.
test("a text that the service can't show is to be read elsewhere", async () => {
  const bean = { beanId: "d1", beanState: "sw", uploadFileList: [pdf] };
  const { person, asked } = await openText("/todo/textPage.html", { bean });
  await person.sees("OA不提供此正文内容的转换服务，请在PC端阅读。");
  expect(asked()).toEqual([]);
});

test("who may change the text sees their own words in it afterwards", async () => {
  const bean = { beanId: "d1", beanState: "fw", fileListId: "f1", recordid: "r1", showEdit: true };
  const { person } = await openText("/todo/textPage.html", { bean });
  await person.sees(/年度计划明确责任分工/);
  await person.taps("编辑正文");
  await person.sees("保存");
  exchangeWords("责任分工", "职责分工");
  await person.taps("保存");
  await person.presses("back");
  await person.sees("保存成功");
  await person.sees(/年度计划明确职责分工/);
});
