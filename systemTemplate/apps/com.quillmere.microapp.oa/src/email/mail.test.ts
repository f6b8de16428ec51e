/*
 * Drives the mail page against the demo mail site, whose inbox a test can swap for HTML of its
 * own. Scripts in that HTML click links or call the host, as a page of the mail site could. The
 * tests follow a file from the question to the viewer, the back key through the pages, the
 * refusals of files and host calls, and the answers that give no way in. Some also read the sent
 * requests and the phone's log.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const appId = "com.quillmere.microapp.oa";
const page = "/email/emailPage.html";

/** The phone with the inbox in place of which `show` may give another page. */
async function openMail(show?: (fetch: (path: string) => Promise<Response>) => Promise<string>) {
  const services = createServices();
  const { fetch } = services;
  services.fetch = async (request) => {
    const { pathname, search, origin } = new URL(request.url);
    // Without `show`, or for another path, the request goes on to the demo services unchanged. The
    // fetch that `show` gets reads pages beside the inbox and passes on the query of the request
    // it replaces: "mails/2" becomes /services/mail/mails/2 with the same search part.
    if (!show || pathname !== "/services/mail/inbox") return fetch(request);
    const html = await show((path) => fetch(new Request(`${origin}/services/mail/${path}${search}`)));
    return new Response(html, { headers: { "content-type": "text/html" } });
  };
  const sent = noteRequests(services);
  const person = await startSignedIn({ appId, page, services });
  return { person, services, sent };
}

/** A page of the mail site that calls its host by itself. */
const calling =
  (...calls: string[]) =>
  async () =>
    `<p>信件</p><script>for (const call of ${JSON.stringify(calls)}) Orv.execute(call)</script>`;

test("a person sees their mail, and opens a file over it", async () => {
  const inbox = await openMail();
  await inbox.person.sees(/3 封未读.*年中会议日程/s);
  expect(inbox.sent).toContainEqual(expect.stringMatching(/^waitdo!getMailDetail token=\w+&encryption=1$/));

  const tapFile = "<script>document.querySelector('button').click()</script>";
  const { person, services, sent } = await openMail(
    async (fetch) => (await (await fetch("mails/2")).text()) + tapFile,
  );
  await person.sees("确定要打开此文件?");
  await person.taps("确认");
  await person.sees("部门预算（第二稿）.xlsx");
  await person.presses("back");
  await person.sees(/差旅费用下调/);
  // The site gives the address unescaped, and it must be encoded exactly once: the space turns
  // into %20 and the percent sign into %25.
  expect(sent).toContainEqual(`${encodeURI("部门预算 100%")} key=k1`);
  const appids = services.memory.usage.map(({ appid }) => appid);
  expect(appids).toContain("com.quillmere.oa.microapp.email");
  expect(appids).toContain("com.quillmere.oa.microapp.attachmentandyozo");
  expect(services.memory.refusals).toEqual([]);
  // The key in a file's address must not end up in the phone's log.
  expect(person.phone.log.lines.filter(({ text }) => text.includes("key=k"))).toEqual([]);
});

test("the back key leads from a mail to the inbox, and from there out", async () => {
  const follow = "<script>onload = () => document.links[2].click()</script>";
  let visits = 0;
  const { person } = await openMail(async (fetch) => {
    // The script that follows the link is added on the first visit only. Were it there again after
    // the back key, it would lead straight off the inbox once more. The second visit shows 2
    // unread instead of 3, which proves that the inbox was loaded anew.
    visits += 1;
    return (await (await fetch("inbox")).text()) + (visits === 1 ? follow : "");
  });
  await person.sees(/‹ 收件箱/);
  await person.presses("back");
  await person.sees(/2 封未读/);
  await person.isOn(page);
  await person.presses("back");
  await person.misses(/2 封未读/);
});

// The first three are refused for their kind, whatever their address; "JPG" and "Zip" show that
// case doesn't matter. A pdf is a kind that can be viewed, so the last one gets as far as the
// check of the address, which wants http or https.
test.each([
  ["https://mail.example/1", "JPG", "移动端不能查看邮箱图片文件，请到电脑端下载查看"],
  ["https://mail.example/1", "Zip", "移动端不能查看压缩包文件，请到电脑端下载查看"],
  ["https://mail.example/1", "exe", "移动端不能查看exe文件，请到电脑端下载查看"],
  ["sd://com.quillmere.mobile.portal/a.pdf", "pdf", "附件打开失败，请稍后再试！"],
])("the mail site's file %s of the kind %s is refused after the question", async (address, kind, words) => {
  const { person } = await openMail(calling(`downMailFile("${address}","${kind}","../../照片")`));
  await person.taps("确认");
  await person.sees(words);
});

test("the mail site may have files opened, but no pages of the app", async () => {
  // The forbidden call comes first, so once the question of the second one shows, the first has
  // had its turn and the page must still be the same.
  const goTo = `$M.page.goTo("/todo/todoMainPage.html",{"id":1})`;
  const { person } = await openMail(calling(goTo, `downMailFile("https://mail.example/1","pdf","a")`));
  await person.sees("确定要打开此文件?");
  await person.isOn(page);
});

// A message from the site is shown as it is, with no retry. The second address would turn the mail
// server's name into that of another host, as it doesn't start with a slash, and the third answer
// is no record at all; both offer a retry.
test.each([
  [{ enterUrl: "", msgText: "您尚未开通邮箱" }, "您尚未开通邮箱"],
  [{ enterUrl: ".example/inbox" }, "加载失败，点击重试"],
  ["<html>", "加载失败，点击重试"],
])("%o lets nobody in", async (answer, words) => {
  const services = createServices();
  const { fetch } = services;
  services.fetch = async (request) =>
    request.url.includes("getMailDetail") ? new Response(JSON.stringify(answer)) : fetch(request);
  const person = await startSignedIn({ appId, page, services });
  await person.taps("确定");
  await person.sees(words);
  // From here on the demo site answers again, so the retry can succeed.
  services.fetch = fetch;
  if (!words.includes("重试")) return;
  await person.taps(words);
  await person.sees(/收件箱/);
});
