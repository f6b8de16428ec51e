/*
 * Plays the publishing forms through as a signed-in person would, against demo services, and
 * checks both what the screen says and what has been sent. Each test has its own services, so
 * numbers of uploaded files start over and a misbehaviour set in one test doesn't reach another.
 * `misbehave` makes a single operation fail or answer late, mostly to show that a form keeps what
 * it holds. The records are read back out of the noted requests.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { choose, drawPicture } from "#tests/photos";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";
// Loaded here already, so that no test waits for it.
import "#container/device/cropScreen";

/**
 * Opens a form and goes on once the request for the channel menu has been noted. A noted request
 * begins with its operation, so `readSent` finds requests by that beginning; for a submission, the
 * record follows as JSON after a space.
 */
async function openForm(page: string) {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", services, page: `/intranet/${page}.html` });
  await vi.waitFor(() => expect(sent.some((request) => request.startsWith("listChannelMenu"))).toBe(true));
  const readSent = (operation: string) => sent.filter((request) => request.startsWith(operation));
  return { person, services, readSent };
}

test("a picture that is taken away leaves the others with what the service has of them", async () => {
  const { person, services, readSent } = await openForm("sendPhotos");
  await person.taps("发布");
  await person.sees("请填写标题");
  await person.taps("确定");
  await person.types("请输入标题...", "雨后的院子");
  await person.taps("添加图片");
  await person.taps("从相册选择");
  await choose(person, ...(await Promise.all([1, 2, 3].map((part) => drawPicture(900, 300 * part)))));
  await person.sees("图片 3");

  // The pictures go out before the work does, so when `submitPhoto` fails once, all three are
  // already with the service.
  services.misbehave({ how: "error", operation: "submitPhoto", times: 1 });
  await person.taps("发布");
  await person.sees("连接内网服务超时");
  await person.holds("图片 2");
  await person.taps("确定");
  await person.misses("图片 3");
  await person.taps("发布");
  await person.sees("发布成功！");

  // Still three after two tries: a picture that has its number isn't sent again.
  expect(readSent("multiUploadImage")).toHaveLength(3);
  const record = JSON.parse(readSent("submitPhoto").at(-1)!.replace("submitPhoto ", ""));
  // The second picture, number 12, is gone. The names count places in the grid, not uploads, so
  // number 13 moves up to `relatePath-2`.
  const paths = { "relatePath-1": "/upload/u11.jpg", "relatePath-2": "/upload/u13.jpg", picCount: "11,13" };
  expect(record).toMatchObject({ title: "雨后的院子", phototype: "OTHER_PHOTO", siteId: "3", ...paths });
  expect(record).not.toHaveProperty("relatePath-3");

  // The colleague signs in to the same services and therefore finds what the first person has
  // published.
  const colleague = await startSignedIn({ as: "uam02", services });
  await colleague.taps("澄岭集团江南省分公司");
  await colleague.sees("搜索");
  colleague.tapsElement(colleague.find("澄人驿站")[0]!);
  await colleague.sees("雨后的院子");
});

test("a film is published with its cover, and what is missing is asked for in turn", async () => {
  const { person, readSent } = await openForm("sendMicroVideo");
  const lacks = async (words: string) => {
    await person.taps("提交");
    await person.sees(words);
    await person.taps("确定");
  };
  // The three lacks follow the order of the form's `required`: cover, film, title. Only the first
  // one missing is told, so each has to be filled before the next shows.
  await lacks("请上传标题图片！");
  await person.taps("从相册选一张");
  await choose(person, await drawPicture(900, 600));
  await person.taps("完成");
  await person.sees("上传成功！");
  await lacks("请上传视频文件！");
  await person.taps("从相册选择视频");
  await choose(person, new File(["film"], "院子.webm", { type: "video/webm" }));
  await person.sees("已上传");
  await lacks("请填写标题！");
  await person.types("标题", "院子里的雨");
  // The row shows the kind chosen at first, so a tap on that name opens the choice.
  await person.taps("人物摄影");
  await person.taps("纪实摄影");
  await person.taps("提交");
  await person.sees("发布成功！");
  const record = JSON.parse(readSent("submitVideo")[0]!.replace("submitVideo ", ""));
  const files = {
    picUrl: "/upload/u11.jpg",
    imageResId: "11",
    videoUrl: "/upload/u12.webm",
    mediaResId: "12",
  };
  expect(record).toMatchObject({
    title: "院子里的雨",
    type: "DOCUMENTARY_PHOTO",
    videoInfo: "",
    ...files,
  });
});

test("who leaves while a film is on its way is asked first", async () => {
  const { person, services, readSent } = await openForm("sendMicroVideo");
  services.misbehave({ how: "slow", operation: "multiUploadMedia", seconds: 1 });
  await person.taps("从相册选择视频");
  await choose(person, new File(["film"], "院子.webm", { type: "video/webm" }));
  // The film has no address yet, so the form reads just as it did when it opened. Only the upload
  // under way makes the way back ask.
  await vi.waitFor(() => expect(readSent("multiUploadMedia")).toHaveLength(1));
  await person.presses("back");
  await person.taps("继续填写");
  await person.sees("已上传");
});

test("a text that the service refuses stays, and who leaves it is asked", async () => {
  const { person, services, readSent } = await openForm("sendLiteraryWorks");
  await person.types("请输入标题", "雨");
  await person.types("请填写内容", "下了一整夜。");
  services.misbehave({ how: "emptyJson", operation: "submitliterary", times: 1 });
  await person.taps("发布");
  await person.sees("发布失败！");
  await person.presses("back");
  await person.taps("继续填写");

  // A text that got no ticket hasn't gone out, so nobody is asked whether to send it once more.
  const { fetch } = services;
  // Only the request for the ticket fails; all others go through the `fetch` that was there
  // before, which is put back for the last try.
  services.fetch = async (request) => {
    if (request.url.includes("GetArtifact")) throw new TypeError("Failed to fetch");
    return fetch(request);
  };
  await person.taps("发布");
  await person.sees("连接内网服务超时");
  services.fetch = fetch;
  await person.taps("发布");
  await person.sees("发布成功！");
  // The refused try used the same operation, so the last request is the one that counts.
  const record = JSON.parse(readSent("submitliterary").at(-1)!.replace("submitliterary ", ""));
  const kind = { literaryType: "NOVEL_LITERATURE", literaryClassic: "", shortTitle: "", simpleTitle: "" };
  expect(record).toMatchObject({ title: "雨", content: "下了一整夜。", ...kind });
});

test("what is typed before the service has told who writes stays, and who leaves it is asked", async () => {
  // `openForm` makes its own services, but here the delay has to be set before the page opens.
  const services = createServices();
  services.misbehave({ how: "slow", operation: "listChannelMenu", seconds: 1, times: 1 });
  const person = await startSignedIn({ as: "uam01", services, page: "/intranet/sendStaffStory.html" });
  await person.types("报道对象姓名", "王芳");
  // Shows that the late answer has arrived. Filling in what is known then must not count the typed
  // name as the form's first state, or leaving would no longer ask.
  await person.sees("集团本部");
  await person.presses("back");
  await person.taps("继续填写");
  await person.sees("王芳");
});

test("the older form stays open, and leaves the site to the service", async () => {
  const { person, readSent } = await openForm("literaryWorks");
  await person.types("标题", "雨");
  await person.types("请填写内容", "下了一整夜。");
  await person.taps("提交");
  await person.sees("请填写经典语句！");
  await person.taps("确定");
  await person.types("请填写经典语句", "雨停了。");
  await person.taps("提交");
  await person.sees("提交成功！");
  await person.isOn("/intranet/literaryWorks.html");
  const [sent] = readSent("submitliterary");
  expect(sent).toContain(`"literaryClassic":"雨停了。"`);
  // This form sends its record without adding the site.
  expect(sent).not.toContain("siteId");
});
