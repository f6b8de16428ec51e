/*
 * Drives the supervision pages as a signed-in person would, against the demo services, and checks
 * both what is on the screen and which requests went out. `open` starts each test: it begins
 * noting requests before signing in, so those of the first page are caught too. A test then either
 * changes `services.memory` or makes an operation misbehave, acts through `person`, and compares
 * the noted requests in their order.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createServices } from "#demo/index";
import { runClockFast } from "#tests/fastClock";
import type { Person } from "#tests/phone";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const OA = "com.quillmere.microapp.oa";
const TITLE = "数据中心节能改造";

/** Somebody with supervised items on one of the pages, and what the services are asked. */
async function open(
  page: string,
  params: object | undefined,
  { services = createServices(), stored = {} } = {},
) {
  // Must come before the sign-in, or the requests made while the first page opens would be missing
  // from `sent`.
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "oa03", appId: OA, services, page, params, stored });
  // A noted request is the operation, a space and its fields, so "supervision!guanzhu
  // userId=1004&id=s1" gives "userId=1004&id=s1". The space in the prefix keeps out operations
  // whose names merely begin alike.
  const asked = (operation: string) =>
    sent.flatMap((one) => (one.startsWith(`supervision!${operation} `) ? [one.split(" ")[1]] : []));
  return { person, services, sent, asked };
}

/** Taps a place of the chart until it's drawn there and opens a page. */
async function tapsChart(person: Person, x: number, y: number, path: string) {
  const isThere = () => person.phone.stack.top?.path === path;
  // The chart sits in an iframe and can't be found by its words, hence the position. Each round
  // clicks and gives the page half a second to open. The check before the click keeps a page that
  // opened late from being clicked as well.
  await vi.waitFor(async () => {
    const frame = person.screen.querySelector(".page:not(.covered) iframe");
    if (!isThere()) await userEvent.click(frame!, { position: { x, y } });
    await vi.waitFor(() => expect(isThere()).toBe(true), 500);
  }, 25_000);
  await person.settles();
}

// Walks the whole way once: from the chart to the query, the item, the task chart, a reply, and
// back to the first page, which then lists the followed item.
test("a leader finds an item in the chart, follows it, urges those who handle it and reads how it stands", async () => {
  const { person, services, sent, asked } = await open("/supervise/supListPage.html", undefined);
  await person.sees("暂无关注事项");
  await tapsChart(person, 151, 173, "/supervise/supQuery.html");
  await person.sees("已完成2/5项");
  expect(person.find(/^已完成/)).toHaveLength(1);
  await person.taps("立项类型");
  await person.sees("10");
  await person.taps("确认");
  await person.taps(TITLE);
  await person.taps("关注");
  await person.sees("已关注该事项");
  await person.taps("催办");
  await person.taps("确定");
  await person.sees("催办成功");
  expect(services.memory.supervised[0]!.urges).toEqual([{ userId: "1004", msg: "请尽快办理！" }]);

  await person.taps("任务甘特图");
  await person.isOn("/supervise/horizontalGantt.html");
  await tapsChart(person, 187, 517, "/supervise/supTaskDetail.html");
  await person.sees("更换配电柜");
  await person.sees("进行中");
  await person.presses("back");
  await person.taps("返回");
  await person.taps("李娜：制冷设备已到货");
  await person.sees("设备已到货，明天开始安装。");
  await person.sees("到货清单.pdf");
  // The three pages left are the reply, the item and the query; the task chart has already been
  // closed by 返回.
  for (let page = 0; page < 3; page++) await person.presses("back");
  await person.isOn("/supervise/supListPage.html");
  await person.sees(TITLE);
  await person.taps("更多");
  await person.sees("信息科技部");

  const who = "userId=1004";
  expect(asked("getPieCountData")).toEqual([`${who}&orgId=10`]);
  const listed = `${who}&flag=zaiban&tempResult=1&orgId=10`;
  // Confirming the filter starts again at page 1, so the second request differs from the first by
  // `feedbackTime` alone.
  expect(asked("careStatusList")).toEqual([listed, `${listed}&feedbackTime=archives`]);
  expect(asked("searchSumByType")).toEqual([`${who}&flag=1&orgId=10`, `${who}&flag=2&orgId=10`]);
  expect(asked("guanzhu")).toEqual([`${who}&id=s1&status=add&orgId=10`]);
  // The token differs from run to run, so only its shape can be compared.
  const home = expect.stringMatching(/^orgId=10&token=\w+&encryption=1$/);
  expect(asked("careFlowList")).toEqual([home, home, `${who}&tempResult=1&orgId=10`]);
  // The operations checked above make up 1 + 2 + 2 + 1 + 3 = 9; the urge is among the other three.
  // A request added to any of these pages changes this sum.
  expect(sent.filter((one) => one.startsWith("supervision!"))).toHaveLength(12);
  expect(services.memory.refusals).toEqual([]);
});

// Item 0 is the only one of type `matter` and items 1 to 11 are `archives`, so the titles on the
// screen tell which filter was used.
test("further pages belong to the rows shown, and what failed is asked for again", async () => {
  const services = createServices();
  const { supervised } = services.memory;
  const copies = Array.from({ length: 12 }, (_, index) => ({
    ...supervised[0]!,
    id: `x${index}`,
    title: `事项${index}`,
    type: index === 0 ? "matter" : "archives",
  }));
  // Emptied and filled in place, because the services go on reading this same array. The copies
  // are made beforehand, while the first item is still there.
  supervised.splice(0, supervised.length, ...copies);
  // Two failures cover both sums that the drawer asks for on opening, `flag=1` and `flag=2`. The
  // choices needed below can therefore only come from a later request.
  services.misbehave({ how: "error", operation: "supervision!searchSumByType", times: 2 });
  const { person, asked } = await open("/supervise/supQuery.html", { type: "all" }, { services });
  await person.sees("请求异常，请检查网络！");
  await person.taps("立项类型");
  await person.taps("公文");
  await person.taps("确认");
  await person.misses("事项0");
  await person.sees("事项1");
  await person.taps("立项类型");
  await person.taps("其他");
  // 其他 is chosen but the drawer is closed without 确认. The next page must still be asked for with
  // `archives`, and only the pull down, which reloads page 1, takes up `matter`.
  await person.taps("关闭");
  services.misbehave({ how: "error", operation: "supervision!careStatusList", times: 1 });
  await person.pulls("up");
  await person.sees("获取列表数据异常");
  await person.taps("确定");
  await person.pulls("up");
  await person.sees("事项11");
  await person.pulls("up");
  await person.sees("没有更多数据了");
  await person.pulls("down");
  await person.sees("事项0");
  await person.misses("事项1");
  // Cuts everything up to the page number and the `orgId`, leaving page and filter:
  // "userId=1004&flag=&tempResult=2&orgId=10&feedbackTime=archives" becomes
  // "2&feedbackTime=archives". Page 2 stands twice in the list since its first request failed.
  const filters = asked("careStatusList").map((fields) => fields!.replace(/^.*tempResult=|orgId=10&?/g, ""));
  const former = "feedbackTime=archives";
  expect(filters).toEqual([
    "1&",
    `1&${former}`,
    `2&${former}`,
    `2&${former}`,
    `3&${former}`,
    "1&feedbackTime=matter",
  ]);

  // Rows of the former filter would pass for those of the new one.
  services.misbehave({ how: "error", operation: "supervision!careStatusList", times: 1 });
  await person.taps("显示全部");
  await person.sees("获取列表数据异常，点击重试");
  await person.taps("确定");
  await person.pulls("up");
  await person.sees("事项1");

  // An empty answer is no failure: the list shows its words for emptiness and offers no retry.
  supervised.length = 0;
  await person.taps("显示全部");
  await person.sees("暂无督办事项");
});

test("without a known back end nothing is asked, and each page says what is missing", async () => {
  const stored = { "1004_curCompanyFlag": "" };
  const { person, sent } = await open("/supervise/supListPage.html", undefined, { stored });
  await person.sees("获取饼状图数据异常，点击重试");
  await person.sees("获取关注列表数据异常，点击重试");
  // Only requests to the supervision service are ruled out; others may go out while signing in.
  expect(sent.filter((one) => one.startsWith("supervision!"))).toEqual([]);
});

// Two guards are checked: a request under way isn't doubled by more taps, and the words of an urge
// outlive a failed sending.
test("an urge without an answer isn't sent again by itself, and a hurried finger changes nothing twice", async () => {
  const { person, services, asked } = await open("/supervise/supDetail.html", { id: "s1" });
  await person.sees("关注");
  const follow = person.find("关注").at(-1)!;
  // The taps aren't awaited, so the second and third fall before the first has been answered.
  for (let tap = 0; tap < 3; tap++) person.tapsElement(follow);
  await person.sees("取消关注");
  expect(asked("guanzhu")).toHaveLength(1);
  // Shortens the wait for an answer that never comes.
  runClockFast(20);
  services.misbehave({ how: "silent", operation: "supervision!sendSelfMessage", times: 1 });
  await person.taps("催办");
  await person.types("请尽快办理！", "今天之内答复");
  await person.taps("确定");
  await person.sees("发送失败，请检查网络！");
  expect(asked("sendSelfMessage")).toEqual(["id=s1&userId=1004&msg=今天之内答复&orgId=10"]);
  await person.taps("催办");
  await person.sees("今天之内答复");

  // The field is found by the text it holds. Blanks alone are refused before anything is sent, so
  // the count stays at one, and after 取消 the former words are back.
  await person.types("今天之内答复", " ");
  await person.taps("确定");
  await person.sees("请填写催办意见");
  expect(asked("sendSelfMessage")).toHaveLength(1);
  await person.taps("取消");
  await person.taps("催办");
  await person.types("今天之内答复", "明天答复");
  services.misbehave({ how: "html", operation: "supervision!sendSelfMessage", times: 1 });
  await person.taps("确定");
  await vi.waitFor(() => expect(asked("sendSelfMessage")).toHaveLength(2));
  await person.taps("催办");
  await person.sees("明天答复");
});

test("a file's name reaches the service whole", async () => {
  const services = createServices();
  // Unencoded, `&` would begin another field and `#` would cut off the rest. That `userId` still
  // follows the name below shows that neither happened.
  services.memory.supervised[0]!.files[0]!.fileName = "进度&费用#1.xlsx";
  const { person, sent } = await open("/supervise/supDetail.html", { id: "s1" }, { services });
  await person.taps("进度&费用#1.xlsx");
  await person.taps("确认");
  await vi.waitFor(() =>
    expect(sent.find((one) => one.startsWith("index!FileDownLoad"))).toContain(
      "tableName=SUBOFFICE_AFFIX&fileNameField=FILE_NAME&idField=AFFIX_ID&blobField=CONTENT&fileId=a1&fName=进度&费用#1.xlsx&userId=1004&",
    ),
  );
  expect(services.memory.refusals).toEqual([]);
});
