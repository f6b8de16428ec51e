/*
 * Follows a reader from the institution channel to its three kinds of pages: a news item, the
 * canteen's menu and the bookings of meeting rooms. Faults are set for the "detail" operation,
 * which all three pages are tested with, and those limited to one time let the next try succeed.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { startSignedIn } from "#tests/signedIn";

test("an institution's news open without anything to like, and without an answer offer another try", async () => {
  const services = createServices();
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("机构动态");
  // Set after the channel has been opened, so that the single failure falls on the news item.
  services.misbehave({ how: "error", operation: "detail", times: 1 });
  await person.taps("快递柜搬到东门大厅");
  await person.taps("获取数据失败，点击重试");
  await person.sees(/^集团本部/);
  expect(person.find(/^(点赞|收藏)/)).toEqual([]);
});

test("the canteen's menu begins with the hot dishes of the restaurant that is chosen", async () => {
  const person = await startSignedIn({ as: "uam01" });
  await person.taps("机构动态");
  await person.taps("今日菜单");
  await person.sees("红烧狮子头");
  await person.taps("小吃");
  await person.sees("糖油粑粑");
  expect(person.find(/^(红烧狮子头|煎饺|桂花糕)$/)).toEqual([]);
  // Snacks were chosen last, yet the other restaurant shows a hot dish: changing the restaurant
  // puts the category back to the first.
  await person.taps("B餐厅");
  await person.sees("清蒸鲈鱼");
  await person.taps("凉菜");
  await person.sees("拍黄瓜");
  expect(person.find(/^(口水鸡|清蒸鲈鱼)$/)).toEqual([]);
});

// Type 1 belongs to the menu and type 2 to the meeting rooms. An empty answer has to give the same
// words on both, without a failure.
test.each(["1", "2"])("a day with nothing new (%s) is no failure", async (type) => {
  const services = createServices();
  services.misbehave({ how: "emptyJson", operation: "detail" });
  const page = `/intranet/dynamic${type === "1" ? "Menun" : "Metting"}DetailPage.html`;
  const person = await startSignedIn({ as: "uam01", page, params: { type }, services });
  await person.sees("暂无信息");
});

test("a pull shows who has booked the meeting rooms by now", async () => {
  const services = createServices();
  services.misbehave({ how: "error", operation: "detail", times: 1 });
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("机构动态");
  await person.taps("今日会议室安排");
  // The first loading has failed and is confirmed here. The single fault is then used up, so the
  // pull brings the bookings.
  await person.taps("确定");
  await person.pulls("down");
  await person.sees("三层第一会议室");
});
