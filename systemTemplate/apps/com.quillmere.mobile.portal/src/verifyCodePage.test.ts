import { expect, onTestFinished, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { uamconf } from "#library/services/servers";
import { openSignIn, readStored } from "#tests/signIn";

const PAGE = "/verifyCodePage.html";
const params = { uamloginid: "uam01", uamloginpwd: "Demo#2024" };

test("the code that was sent to a new phone signs its person in", async () => {
  const stored = { currentLoginType: "UAM", uamuserinfo: '{"userID":"2006","userName":"uam02"}' };
  const person = await openSignIn(PAGE, { params, stored, prepare: () => Orv.uam.setIfUrl(uamconf()) });
  await person.sees("60秒后再次获取验证码");
  await person.taps("确认");
  await person.sees("请正确填写验证码");
  await person.types("请输入短信验证码", "1");
  await person.taps("确认");
  await person.sees("验证码错误");
  await person.types("1", "123456");
  await person.taps("确认");
  await person.isOn("/main/mainPage.html");
  expect(readStored(person, "currentLoginType")).toBe("UAM");
  expect(JSON.parse(readStored(person, "uamuserinfo")).userName).toBe("uam01");
});

test("an answer that leaves no way on leads to the unified sign-in", async () => {
  const person = await openSignIn(PAGE, { params: { ...params, uamloginpwd: "x" } });
  await person.types("请输入短信验证码", "123456");
  await person.taps("确认");
  await person.sees("网络错误，请稍后再试");
  await person.isOn("/loginSSO.html");
});

test("impatient taps send one code, and one that couldn't be sent can be asked for again", async () => {
  const { setInterval: repeat } = window;
  const hurrying = (work: () => void, period = 0) => repeat(work, period === 1000 ? 5 : period);
  const clock = vi.spyOn(window, "setInterval").mockImplementation(hurrying as typeof repeat);
  onTestFinished(() => void clock.mockRestore());
  const standIn = createServices();
  const answers: ((answer: Response) => void)[] = [];
  const fetch = (request: Request) =>
    request.url.includes("sendMsg")
      ? new Promise<Response>((answer) => answers.push(answer))
      : standIn.fetch(request);
  const person = await openSignIn(PAGE, { params, services: { ...standIn, fetch } });
  await person.taps("获取验证码");
  await person.taps("获取验证码");
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  answers[0]!(new Response("", { status: 500 }));
  await person.sees("网络异常，请稍后再试");
  await person.taps("获取验证码");
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]!(Response.json({ result: "SUC_SEND_MSG" }));
  await person.sees("已发送短信");
});
