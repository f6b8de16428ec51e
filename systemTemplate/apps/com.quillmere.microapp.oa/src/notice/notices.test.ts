/*
 * Tests the notices against the demo services: the way from the list to a notice and its files,
 * the pictures left out of the text, the answers that count as failures, and the names of
 * attachments. `openNotice` opens the notice page directly and replaces only the answer with the
 * details, while other requests still reach the demo. The last test needs no page and calls
 * `readNoticeFiles` itself.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
import { readNoticeFiles } from "./noticeFiles.ts";

const appId = "com.quillmere.microapp.oa";
const listPage = "/notice/noticeListPage.html";
const noticePage = "/notice/noticePage.html";

test("a person reads through the notices, opens one and its files", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const asked = (operation: string) => sent.filter((request) => request.startsWith(operation));
  const person = await startSignedIn({ appId, page: listPage, services });
  // Ten rows leave some room on the screen, so the next page comes by itself.
  await person.sees("关于办公楼空调系统检修的通知");
  await person.pulls("up");
  await person.sees("没有更多数据了");
  // One request for each of the two pages: the pull at the end of the list must not send a third.
  expect(asked("notice!getNoticeList")).toHaveLength(2);
  // The `$` makes sure that no `userGroupId` follows the role.
  expect(asked("notice!getNoticeList")[1]).toMatch(
    /pageNo=2&tempResult=2&searchvalue=&token=[^&]+&encryption=1&userDeptID=D01&orgId=10&userRole=R01$/,
  );

  await person.taps("关于办公楼消防演练的通知");
  await person.sees(/请各部门按路线图有序撤离/);
  await person.sees("附件 (2)");
  await person.taps("[撤离路线.pdf] 86KB");
  await person.sees("确定要打开此附件?");
  await person.taps("确定");
  await person.sees("共 1 页");
  expect(asked("index!FileDownLoad")[0]).toContain("tableName=affix&affixFlag=T&");
  // `fName` is the id `n1a1` followed by the name in the brackets of the label, without the size
  // behind them.
  expect(asked("index!FileDownLoad")[0]).toContain("fileId=n1a1&fName=n1a1撤离路线.pdf&userId=1001");
  await person.presses("back");
  await person.taps("[集合地点.png] 240KB");
  await person.taps("确定");
  await person.isOn("/todo/AttachmentPreview.html");
  expect(services.memory.usage).toContainEqual(
    expect.objectContaining({ appid: "com.quillmere.oa.microapp.notice", usetype: 3, userid: "1001" }),
  );
  expect(services.memory.refusals).toEqual([]);
});

const inline = (kind: string) => `<img alt="${kind}" src="data:image/${kind};base64,AAAA">`;
const bean = JSON.stringify({ beanId: "n1", beanWriteId: "n1", beanState: "notice", beanType: "公告" });

/** The notice page with what the service is to answer; the text's view, and what the screen says of it. */
async function openNotice(answer: unknown, config = {}) {
  const services = createServices();
  const { fetch } = services;
  // The demo's own `fetch` is handed back too, so that a test can restore it and let the open page
  // load a real notice.
  services.fetch = async (request) =>
    request.url.includes("getNoticeDetail") ? new Response(JSON.stringify(answer)) : fetch(request);
  const person = await startSignedIn({ appId, page: noticePage, params: { bean }, services, config });
  return { person, services, fetch, readText: () => person.screen.querySelector("iframe")?.srcdoc ?? "" };
}

test("only the notices that the installation names lose the pictures in their text", async () => {
  const answer = { detail: { textH: `<p>甲</p>${inline("jpg")}${inline("png")}${inline("gif")}` } };
  const whole = await openNotice(answer);
  await vi.waitFor(() => expect(whole.readText()).toContain(inline("jpg")));
  expect(whole.person.reads()).not.toContain("附件");
  // The list is split at its comma and trimmed, so " n1" matches the bean's id `n1`.
  const bare = await openNotice(answer, { hideInlineImageNoticeIds: "n7, n1" });
  // The pattern knows only jpg and png, so the gif stays. The `<br>` is the first of the two that
  // are added after the text.
  await vi.waitFor(() => expect(bare.readText()).toContain(`<p>甲</p>${inline("gif")}<br>`));
});

test.each([[null], [[]], [false], ["<html>"], [{}]])(
  "the answer %o is no notice, and can be asked for again",
  async (answer) => {
    const { person, services, fetch } = await openNotice(answer);
    await person.taps("确定");
    services.fetch = fetch;
    await person.taps("OA数据返回异常，点击重试");
    await person.sees(/请各部门按路线图有序撤离/);
  },
);

test.each([
  [["a1", "[plan.pdf] 12KB"], "a1plan.pdf"],
  [["a1", "[通知[2026].pdf] 12KB"], "a1通知[2026].pdf"],
  [["a1", "plan.pdf"], "a1plan.pdf"],
  [["a1", "[plan.pdf] 12KB", "other.pdf"], "other.pdf"],
])("the attachment %o is the file %s", (entry, fileName) => {
  // The `null` beside the entry is no list and is dropped, so exactly one file comes out.
  expect(readNoticeFiles(JSON.stringify([entry, null]))).toEqual([
    { affixId: "a1", label: entry[1], fileName },
  ]);
});
