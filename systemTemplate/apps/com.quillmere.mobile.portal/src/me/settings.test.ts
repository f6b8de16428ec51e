import { expect, test, vi } from "vitest";
import { mailboxOf } from "#demo/messages";
import { Orv } from "#framework";
import { CACHEPATH } from "#library/files/files";
import { runClockFast } from "#tests/fastClock";
import type { Person } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";
import { readStored } from "#tests/signIn";

const flip = async (person: Person, name: string) => {
  await person.misses("正在加载中...");
  const row = (await person.sees(name)).closest(".row")!;
  person.tapsElement(row.querySelector("[role=switch]")!);
  await person.settles();
};

test("the cache tells its size and is emptied, and downloads wait for Wi-Fi", async () => {
  const person = await startSignedIn();
  const fillCache = () => Orv.FileUtil.writeFile(`${CACHEPATH}a.txt`, "x".repeat(1.5 * 1024 * 1024), "w");
  person.phone.stack.top!.world.run(fillCache);
  await person.taps("我的");
  await person.taps("设置");
  await person.sees("1.50M");
  await person.taps("清除缓存");
  await person.sees("清除成功");
  await person.sees("0.00M");
  await person.taps("确定");
  await person.taps("下载设置");
  await flip(person, "只有Wi-Fi允许下载");
  expect(readStored(person, "isonlywifi")).toBe("YES");
});

test("a quiet time is set, shown again, and ended", async () => {
  const page = "/me/noDisturbSettingPage.html";
  const person = await startSignedIn({ as: "uam01", page });
  const { quietTimes } = person.services.memory;
  await flip(person, "消息免打扰设置开关");
  await person.taps("保存");
  await person.sees("开始和结束必须设置不同时间!");
  const account = person.services.memory.accounts.find(({ name }) => name === "uam01")!;
  quietTimes.set(`uam ${mailboxOf(account)}`, { nodisturbstart: "22:00:00", nodisturbend: "07:00:00" });

  const later = await startSignedIn({ as: "uam01", page, services: person.services });
  await later.sees("22:00");
  await later.taps("保存");
  await later.sees("请设置新的时间!");
  await later.taps("确定");
  await later.taps("开始时间");
  await later.taps("确 认");
  await flip(later, "消息免打扰设置开关");
  await later.taps("取消");
  expect(quietTimes.size).toBe(1);
  await flip(later, "消息免打扰设置开关");
  await later.taps("确认");
  await later.sees("关闭消息免打扰时间成功!");
  expect(quietTimes.size).toBe(0);
});

test("quiet hours end although neither their saving nor their ending was answered at first", async () => {
  const person = await startSignedIn({ as: "uam01", page: "/me/noDisturbSettingPage.html" });
  const { quietTimes } = person.services.memory;
  const turnOff = async () => {
    await flip(person, "消息免打扰设置开关");
    await person.taps("确认");
  };
  const hearsNothing = async () => {
    await person.sees("网络错误，请稍后再试!", 5000);
    await person.taps("确定");
  };
  await flip(person, "消息免打扰设置开关");
  await person.taps("开始时间");
  const hours = document.querySelector<HTMLElement>(".wheel")!;
  const key = new Date().getHours() < 12 ? "ArrowDown" : "ArrowUp";
  hours.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true }));
  await person.taps("确 认");
  runClockFast(10);
  person.services.misbehave({ how: "late", operation: "setNoDisturb", times: 1 });
  await person.taps("保存");
  await hearsNothing();
  expect(quietTimes.size).toBe(1);
  person.services.misbehave({ how: "late", operation: "closeNoDisturb", times: 1 });
  await turnOff();
  await hearsNothing();
  expect(quietTimes.size).toBe(0);
  await turnOff();
  await person.sees("关闭消息免打扰时间成功!");
  await person.misses("开始时间");
});

test("feedback without an answer isn't sent again unless its writer wants that", async () => {
  const person = await startSignedIn({ page: "/me/contactUs.html" });
  await person.taps("问题反馈");
  await person.taps("提交");
  await person.sees("填写内容不完整");
  await person.taps("确定");
  await person.types("标题", "字体");
  await person.types("反馈内容", "希望能放大字体");
  const { feedback } = person.services.memory;
  person.services.misbehave({ how: "late", operation: "addFeedback", times: 1 });
  runClockFast(10);
  await person.taps("提交");
  await person.sees("请求超时", 5000);
  await person.taps("确定");
  await person.taps("提交");
  await person.sees("上次提交没有收到答复，可能已经送达。要再提交一次吗？");
  expect(feedback).toHaveLength(1);
  await person.taps("再次提交");
  await vi.waitFor(() => expect(feedback).toHaveLength(2));
  expect(feedback[1]).toEqual({
    title: "字体",
    content: "希望能放大字体",
    username: "oa01",
    phone: "13800000001",
  });
  await person.isOn("/me/contactUs.html");
});
