/*
 * Drives the page about an app through a simulated user: installing after a failed download, and
 * commenting after a lost answer. Both tests start from the store's list and inject one fault
 * through the demo services, so the second try can succeed.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { runClockFast } from "#tests/fastClock";
import { packageFor } from "#tests/packages";
import { startSignedIn } from "#tests/signedIn";

const list = { as: "uam01", page: "/appstore/appListPage.html", params: { params: "NO" } };
await packageFor("com.quillmere.microapp.meeting", "1.0.0");

test("an app is installed from the page about it, which then offers to open it", async () => {
  const services = createServices({ packages: packageFor });
  const person = await startSignedIn({ ...list, services });
  await person.taps("会议室");
  await person.sees("按楼层查看今天各会议室的占用时间。");
  await person.sees("2024-04-15 09:00:00");
  // Spoils one download only: the first tap on 安装 reports the failure, the second installs.
  services.misbehave({ how: "error", operation: "microapp.zip", times: 1 });
  await person.taps("安装");
  await person.sees("安装应用失败");
  await person.taps("安装");
  await person.sees("打开");
  // Leaving the tab and coming back must show 打开 again, not the words from before the install.
  await person.taps("评论");
  await person.taps("详情");
  await person.taps("打开");
  await person.isOn("/index.html");
  // The first back leaves the opened app, the second the page about it.
  await person.presses("back");
  await person.presses("back");
  await person.isOn(list.page);
  await person.sees("卸载");
});

test("a comment is sent once, although the store's answer to it was lost", async () => {
  const person = await startSignedIn(list);
  await person.taps("会议室");
  await person.taps("评论");
  await person.sees("一眼就能看到空着的会议室。");
  await person.taps("写评论");
  await person.taps("发布");
  await person.sees("请填写分数");
  await person.taps("关闭");
  await person.taps("3星");
  await person.types("标题", "好用");
  // The store gets the comment, but its answer comes too late, so the page reports a failure.
  person.services.misbehave({ how: "late", operation: "add", times: 1 });
  runClockFast(10);
  await person.taps("发布");
  await person.sees("发布失败", 5000);
  await person.taps("关闭");
  await person.taps("发布");
  await person.sees("发布成功");
  await person.taps("关闭");
  await person.sees("好用");
  const { comments } = person.services.memory;
  // Exactly one match is expected: a second copy from the repeated 发布 would make the array longer.
  expect(comments.filter(({ title }) => title === "好用")).toEqual([
    expect.objectContaining({
      appId: "app2",
      score: "3",
      discussUser: "匿名",
      appVersion: "1.0.0",
      content: "",
    }),
  ]);
});
