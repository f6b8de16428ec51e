/*
 * Follows people whose OA session ends while they work: the next request leads to the sign-in
 * page, and afterwards the page, the search words or the typed opinion must still be there. The
 * session is lost either through a second phone on the same services or by marking the stored
 * sessions as replaced. Phones that should affect each other must therefore share one services
 * object.
 */
import { expect, test } from "vitest";
import { firstPassword, smsCode } from "#demo/data/accounts";
import { createServices } from "#demo/index";
import { startSignedIn } from "./signedIn.ts";
import { oa01, typesOaAccount } from "./signIn.ts";

test("who signs in on a second phone signs in again on the first, and finds there what they were looking for", async () => {
  const services = createServices();
  const first = await startSignedIn({ services });
  // Its other tabs load a little later, and would be the first to notice.
  await first.taps("消息");
  // Waits for the messages to load while the session still holds.
  await first.sees("移动OA");
  await first.taps("联系人");
  // The same account on the same services: this sign-in ends the first phone's session.
  const second = await startSignedIn({ services });
  // The first request after that, and so the one that notices.
  await first.searches("张");
  await first.isOn("/login.html");
  await first.sees("检测到您的登录状态发生变化，请重新登录");
  await typesOaAccount(first, oa01);
  await first.taps("OA账号登录");
  await first.isOn("/main/mainPage.html");
  await first.sees("张伟");
  // The field is found by its hint, which it keeps when filled; the value is compared separately.
  expect(((await first.sees("搜索")) as HTMLInputElement).value).toBe("张");
  await first.taps("消息");
  await first.sees("移动OA");
  // Signing in again on the first phone has in turn ended the second one's session.
  await second.taps("消息");
  await second.isOn("/login.html");
});

test("what was searched for among the documents is found after signing in again", async () => {
  const services = createServices();
  // So short a list asks for no further page, which would be the first to notice.
  services.memory.work = services.memory.work.filter(({ document }) => ["d1", "d2"].includes(document.id));
  const page = { page: "/todo/todoMainPage.html", appId: "com.quillmere.microapp.oa" };
  const person = await startSignedIn({ ...page, services });
  await person.sees("关于年度计划的通知");
  // Stands in for a second phone, once the list has loaded.
  for (const session of services.memory.oaSessions.values()) session.replaced = true;
  await person.searches("汛期");
  await person.isOn("/login.html");
  await typesOaAccount(person, oa01);
  await person.taps("OA账号登录");
  await person.isOn("/todo/todoMainPage.html");
  // Its absence shows that the list is filtered by the kept words, not just loaded again.
  await person.misses("关于年度计划的通知");
  await person.sees("关于做好汛期安全生产工作的函");
  expect(((await person.sees("搜索")) as HTMLInputElement).value).toBe("汛期");
});

test("an opinion that a lost session has kept from being saved is still there for the next tap", async () => {
  const person = await startSignedIn();
  const { services } = person;
  for (const words of ["待办事件", "关于年度计划的通知", "填写意见"]) await person.taps(words);
  await person.sees("请填写意见");
  // Typing starts only when nothing is loading any more.
  await person.misses("正在加载中...");
  await person.types("请填写意见", "写了很久的意见");
  for (const session of services.memory.oaSessions.values()) session.replaced = true;
  await person.taps("保存意见");
  await person.isOn("/login.html");
  await typesOaAccount(person, oa01);
  await person.taps("OA账号登录");
  // Signing in doesn't repeat the failed saving: the page reports it, and the second tap saves.
  await person.sees("保存失败");
  await person.taps("确定");
  await person.sees("写了很久的意见");
  await person.taps("保存意见");
  await person.sees("保存成功");
});

test("a unified user comes in again though the OA service can't tell their account at the moment", async () => {
  const first = await startSignedIn({ as: "uam01" });
  const { services } = first;
  for (const session of services.memory.oaSessions.values()) session.replaced = true;
  await first.taps("消息");
  await first.isOn("/loginSSO.html");
  // Set only now, so the sign-in at the start gets proper replies.
  services.misbehave({ how: "html", operation: "login!checkLoginByArtifactNew" });
  await first.types("手机号/身份证号/人力工号", "uam01");
  await first.types("密码（首次登录为身份证号后6位）", firstPassword);
  await first.types("请输入短信验证码", smsCode);
  await first.taps("统一认证账号登录");
  // The failure is told, yet the main page opens.
  await first.sees("OA服务暂时不可用，请稍后再试");
  await first.isOn("/main/mainPage.html");
  await first.sees("移动内网");
});
