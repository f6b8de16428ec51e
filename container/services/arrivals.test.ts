/*
 * Follows news from where it begins to what the screen shows: a text message laid into the
 * services' memory, a message posted to their control address, and banners raised directly. The
 * first test also needs the page itself to hear of a message, which it proves with a toast.
 */
import { expect, test } from "vitest";
import { Orv, toast, util } from "#framework";
import { startPhone } from "#tests/phone";

test("text messages and pushed messages arrive", async () => {
  let token = "";
  const build = () => {
    token = util.getMessageToken();
    Orv.page.addEvent("onMsgReceive", () => toast("page heard it"));
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/t.html", pages: { "/t.html": build } });
  const { memory } = phone.services;
  // Dated a millisecond ahead, so it is later than anything the phone noted while starting, even
  // within the same millisecond.
  memory.sms.push({ text: "您的验证码是123456", time: Date.now() + 1 });
  // The token is set while the page is built, so this has to come after `startPhone`.
  memory.devices.set(token, "1001");
  const sent = JSON.stringify({ account: "oa01", title: "会议通知" });
  const headers = { "Content-Type": "application/json" };
  await phone.phone.fetch("/services/control/messages", { method: "POST", headers, body: sent });
  await phone.sees("您的验证码是123456");
  await phone.sees("会议通知");
  await phone.sees("page heard it");
});

test("of many pieces of news at once only the newest are told, and a tap puts one away", async () => {
  const person = await startPhone({ page: "/t.html", pages: { "/t.html": () => Orv.page.render() } });
  for (const title of ["一", "二", "三"]) person.phone.notices.banner(title, "通知");
  // Only two banners stay: "一" has given way to the newer ones, and the latest comes first.
  expect(person.find(/^[一二三]$/).map(({ textContent }) => textContent)).toEqual(["三", "二"]);
  person.tapsElement(await person.sees("三"));
  // The tap removes just its own banner and doesn't bring "一" back.
  expect(person.find(/^[一二三]$/).map(({ textContent }) => textContent)).toEqual(["二"]);
});
