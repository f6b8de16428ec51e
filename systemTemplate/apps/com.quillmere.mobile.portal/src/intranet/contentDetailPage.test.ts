import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const page = "/intranet/contentDetailPage.html";
const meeting = { contentId: "101", channelCode: "GROUP_NEWS" };

/** The stand-in, whose articles have these fields besides their own. */
function servicesWith(fields: object) {
  const services = createServices();
  const { fetch } = services;
  services.fetch = async (request) => {
    const response = await fetch(request);
    if (!request.url.endsWith("/contentInfo.do")) return response;
    return Response.json({ ...(await response.json()), ...fields });
  };
  return services;
}

/**
 * Takes what stands before the first space of each noted request. Order and duplicates are kept,
 * so an operation sent twice appears twice.
 */
const operationsOf = (sent: string[], names: RegExp) =>
  sent.map((request) => request.split(" ")[0]!).filter((name) => names.test(name));

test("a like stays, shows at the next person's, and two quick taps are one", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("集团召开年中工作会议");
  await person.sees("会议总结了上半年的工作。");
  // The element is looked up once and tapped twice without a wait between, so the second tap comes
  // before the first has its answer. One request and a step from 12 to 13, not 14, show that the
  // second tap was dropped.
  const like = await person.sees("点赞(12)");
  person.tapsElement(like);
  person.tapsElement(like);
  await person.sees("点赞成功");
  await person.sees("点赞(13)");
  expect(operationsOf(sent, /thumbUp/i)).toEqual(["thumbUp"]);

  // The same services serve a second person, who therefore starts at 13. Their own like makes it
  // 14, and tapping again cancels it and leads back to 13.
  const other = await startSignedIn({ as: "uam02", services, page, params: meeting });
  await other.taps("集团本部");
  await other.taps("点赞(13)");
  await other.taps("点赞(14)");
  await other.sees("取消点赞成功");
  await other.sees("点赞(13)");
  services.misbehave({ how: "error", operation: "follow" });
  await other.taps("关注");
  await other.sees("关注失败");
});

test("a text shows its lines by their kinds, and runs nothing that it holds", async () => {
  const content = [
    "boldBig:钱去了哪里",
    "<img src=x onerror=alert(1)>",
    "img:/upload/101.jpg",
    "center:会议现场",
    "img:/upload/smile.gif",
    "file:http://files.example:8080/a.pdf:说明：一.pdf",
    "video:/upload/1.webm",
    "video:/upload/2.webm",
  ];
  // A count of 0 is shown without a figure, so the label is the bare word at first and gets "(1)"
  // only after the tap below.
  const services = servicesWith({ content, thumbUpCount: 0 });
  const params = { ...meeting, videoUrl: "/upload/3.webm" };
  const person = await startSignedIn({ as: "uam01", services, page, params });
  await person.sees("会议现场");
  const words = person.reads();
  // Whole lines are compared, so the markup has to stand on the screen as plain words, exactly as
  // it was written.
  for (const shown of ["钱去了哪里", "<img src=x onerror=alert(1)>", "放大图片1", "说明：一.pdf", "点赞"])
    expect(words.split("\n")).toContain(shown);
  // Of the two picture lines only the first can be enlarged, which is also why the enlarged view
  // says "1 / 1".
  expect(words).not.toContain("放大图片2");
  expect(person.screen.querySelectorAll(".web-view")).toHaveLength(2);
  await person.taps("点赞");
  await person.sees("点赞(1)");
  await person.taps("放大图片1");
  await person.sees("1 / 1");
});

test("an attachment opens after a question, and its opening is counted; what can't be shown is refused", async () => {
  // The first name begins with a path step: the article shows it as it stands, while the opened
  // file has "__" in place of "../". The second has an ending that can't be previewed.
  const content = ["file:/upload/101.pdf:../会议日程.pdf", "file:/upload/1.zips:资料.zips"];
  const services = servicesWith({ content });
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", services, page, params: meeting });
  await person.taps("资料.zips");
  await person.taps("确认");
  await person.taps("抱歉, 目前不支持预览zips格式文件");
  await person.taps("确定");
  // The refused file must leave no trace in the count, whereas the one that opens below adds
  // exactly one request.
  expect(sent.filter((request) => request.includes("attachmentardyozo"))).toEqual([]);
  await person.taps("../会议日程.pdf");
  await person.taps("确认");
  await person.sees("__会议日程.pdf");
  await person.sees("共 1 页");
  expect(sent.filter((request) => request.includes("attachmentardyozo"))).toHaveLength(1);
});

test("a message leads to its article and back, and the view is reported once in two minutes", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", services });
  const open = async () => {
    await person.taps("消息");
    await person.taps("集团召开年中工作会议");
    await person.sees(/^栏目管理员/);
  };
  await open();
  // Nothing on the screen tells that the view was reported, so the test waits for the request
  // itself.
  await vi.waitFor(() => expect(operationsOf(sent, /pushViews/)).toHaveLength(1));
  await person.presses("back");
  await person.isOn("/main/mainPage.html");
  await open();
  // A completed reaction gives the second visit time to send a report, so that the unchanged count
  // after it means something.
  await person.taps("收藏");
  await person.sees("收藏成功");
  expect(operationsOf(sent, /pushViews/)).toHaveLength(1);
});

test("an article that its channel has no more is found by its number; one that can't be had offers another try", async () => {
  const services = createServices();
  // Only the first request fails, so the tap on the retry note succeeds.
  services.misbehave({ how: "error", operation: "contentInfo", times: 1 });
  const params = { ...meeting, channelCode: "MEDIA" };
  const person = await startSignedIn({ as: "uam01", services, page, params });
  await person.taps("获取数据失败，点击重试");
  await person.sees("会议总结了上半年的工作。");
  expect(person.find(/^栏目管理员/)).toEqual([]);

  // Without a channel code the number in `id` counts: 101 is loaded, and 9999 is ignored.
  const lesson = { classId: "7", id: "101", contentId: "9999" };
  const learner = await startSignedIn({ as: "uam01", services, page, params: lesson });
  await learner.sees("会议总结了上半年的工作。");
});
