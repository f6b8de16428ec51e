/*
 * Starts the portal on a simulated phone and checks where each start ends: at the consent, the
 * introduction, a sign-in page or the main page. The pages a start leads to are reduced to labels,
 * so the tests follow the route and not those pages' contents. What the phone remembers is given
 * as stored preferences, what the services know is put into their memory, and a session is found
 * only if both hold the same token. Faults come from misbehave or from the phone's conditions.
 */
import { expect, test, vi } from "vitest";
import { FileStore } from "#container/storage/fileStore";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { WORKPATH } from "#library/files/files";
import { userPreference } from "#library/people/user";
import { runClockFast } from "#tests/fastClock";
import { type Person, startPhone } from "#tests/phone";
import { startUsedPhone } from "#tests/usedPhone";

const PORTAL = "com.quillmere.mobile.portal";
/**
 * The outer call only keeps the name; the label is drawn when the returned function runs as a
 * page.
 */
const named = (name: string) => () => {
  Orv.page.add(new Orv.Label({ value: name }));
  Orv.page.render();
};
/** The pages that a start leads to, which only say their names here. */
const pages = {
  "/login.html": named("OA sign-in"),
  "/loginSSO.html": named("unified sign-in"),
  "/main/mainPage.html": named("main page"),
};

/**
 * Preferences are read inside the world of the page on top, so a page has to be open.
 */
const read = (person: Person, key: string) =>
  person.phone.stack.top!.world.run(() => userPreference().get(key));

/** The policy has to be there first. */
const agrees = (phone: Person) =>
  vi.waitFor(async () => {
    // The check is repeated until the introduction is on top. The tap depends on the button being
    // there, because a later round may find the consent already gone.
    if (phone.find("同意").length > 0) await phone.taps("同意");
    expect(phone.phone.stack.top?.path).toBe("/introPage.html");
  });

/**
 * Together these take a start past the consent and the introduction; the first test shows that
 * leaving the introduction writes the NO.
 */
const consented = { "isAgreePrivacyPolicy1.0": true, isintro: "NO" };

/** oa01 has signed in before, and the service still knows of it. */
function createServicesFor(token: string) {
  const services = createServices();
  const account = services.memory.accounts.find(({ name }) => name === "oa01")!;
  // The token is the session's key and has to equal the _secret on the phone. The user's id also
  // begins the names of that user's switches, as in 1001_noLoginSwitch.
  services.memory.oaSessions.set(token, { account, userId: "1001", replaced: false });
  return services;
}
const oaUser = { userID: "1001", userName: "oa01", userPhone: "13800000001", deptName: "办公室" };
/**
 * A complete remembered OA user; tests spread it and then override single fields.
 */
const known = {
  ...consented,
  userinfo: JSON.stringify(oaUser),
  currentLoginType: "OA",
  _secret: "login token",
  password: "Demo#2024",
};

test("a new phone asks for consent, introduces the portal and leads to the sign-in page", async () => {
  const phone = await startPhone({ pages });
  // The back key must not end or skip the consent: agrees still has to reach the introduction
  // afterwards.
  await phone.presses("back");
  await agrees(phone);
  // One page on the stack means that the introduction took the place of the consent and doesn't
  // lie on top of it.
  expect(phone.phone.stack.pages).toHaveLength(1);
  await phone.taps("公文待办，随手处理");
  await phone.taps("重要消息，及时送达");
  await phone.taps("马上体验");
  await phone.isOn("/login.html");
  expect(read(phone, "isintro")).toBe("NO");

  // This phone gets nothing from the first one, so it asks for consent again; refusing leaves no
  // page open.
  const again = await startPhone({ pages });
  await again.taps("不同意并退出APP");
  expect(again.phone.stack.pages).toHaveLength(0);
});

test("a notice holds the start up until it is read, or closes by itself", async () => {
  const services = createServices();
  // Fields in info end up inside the JSON text of maintenance_info, those in more stand beside it.
  // That is why shipSecond is passed separately.
  const announce = (title: string, info: object, more = {}) => {
    const maintenance_info = JSON.stringify({ content: "今晚维护", ...info });
    const fields = { maintenance_title: title, maintenance_info, imgAddress: "", start_time: "" };
    services.memory.announcement = { ...fields, shipSecond: "", ...more };
  };
  announce("请阅读", { type: false });
  const reader = await startUsedPhone({ services, pages, stored: consented });
  await reader.sees("请阅读");
  await reader.presses("back");
  // Longer than the second for which the logos are shown, so a start that didn't wait for the
  // notice would have moved on by now.
  await new Promise((done) => setTimeout(done, 1200));
  await reader.sees("今晚维护");
  await reader.taps("确定");
  await reader.isOn("/login.html");

  // Nobody taps this notice; the start has to go on by itself after the 0.3 seconds given here.
  announce("请稍候", { type: "true" }, { shipSecond: "0.3" });
  const waiter = await startUsedPhone({ services, pages, stored: consented });
  await waiter.sees("请稍候");
  await waiter.isOn("/login.html");
});

test.each(["error", "html", "brokenJson", "emptyJson", "silent"] as const)(
  "services that answer with %s don't keep the portal from starting",
  async (how) => {
    runClockFast(10);
    const services = createServices();
    // Neither an operation nor a number of times is given, so the fault isn't narrowed to one call
    // as it is in the test of the help pages.
    services.misbehave({ how });
    const phone = await startUsedPhone({ services, pages, stored: consented });
    await phone.isOn("/login.html");
  },
);

test("without a network the portal starts, too", async () => {
  // The phone first opens a page of the test's own, so that the network can be cut before the
  // portal's first page opens.
  const phone = await startPhone({
    page: "/before.html",
    pages: { "/before.html": () => Orv.page.render() },
  });
  phone.phone.conditions.set("isOnline", false);
  phone.phone.stack.open(PORTAL, { url: "/index.html" });
  await phone.sees("隐私政策加载失败，点击重试");
  // Agreeing is refused as long as the policy's text hasn't been loaded.
  await phone.taps("同意");
  await phone.sees("请先阅读隐私政策");
  phone.phone.conditions.set("isOnline", true);
  await phone.taps("隐私政策加载失败，点击重试");
  await phone.sees(/我们如何使用信息/);
  // The policy has been read by now, so agreeing has to work without a network, too.
  phone.phone.conditions.set("isOnline", false);
  await agrees(phone);
  await phone.sees("当前网络不可用");
});

test("nothing of what somebody was about to publish is left at the next start", async () => {
  const photo = `${WORKPATH}a.jpg`;
  const prepare = () => Orv.FileUtil.writeFile(photo, "a picture");
  const { phone } = await startUsedPhone({ pages, stored: consented, prepare });
  // The file may go a little after the page appears, so the check is repeated until it is gone.
  await vi.waitFor(() => expect(phone.part(FileStore).has(photo)).toBe(false));
});

test("a remembered OA user comes to the main page without typing, with a password that forms don't show", async () => {
  const services = createServicesFor("login token");
  // Spread after the known user, this empties the plain password and leaves the Base64 text in
  // ges_open_pwd as the only copy on the phone.
  const hidden = { password: "", ges_open_pwd: btoa("Demo#2024") };
  const stored = { ...known, ...hidden, "1001_noLoginSwitch": "on", "11001_curCompanyFlag": "1" };
  const phone = await startUsedPhone({ services, pages, stored });
  await phone.isOn("/main/mainPage.html");
  expect(phone.phone.stack.pages).toHaveLength(1);
  expect([read(phone, "1001_companyFlag"), read(phone, "1001_curCompanyFlag")]).toEqual(["2", "2"]);
});

test.each([
  ["the login token is missing", { _secret: "" }, "因您的本地环境发生变化，请使用用户名密码重新登录"],
  ["the session has ended", {}, "检测到您的登录状态发生变化，请重新登录"],
  [
    "the password has changed",
    { password: "old" },
    "用户信息输入错误，请检查用户名、密码、手机号是否填写正确。",
  ],
])("a remembered OA user is told that %s, and signs in by hand", async (_fault, stored, words) => {
  // Each case is spread last and replaces fields of the complete user: an empty _secret takes the
  // token away. The empty case changes nothing on the phone; its token simply has no session,
  // since createServicesFor isn't used here.
  const phone = await startUsedPhone({ pages, stored: { ...known, "1001_noLoginSwitch": "on", ...stored } });
  await phone.sees(words);
  await phone.isOn("/login.html");
  // The second look after a pause catches a start that goes on to another page although it has
  // already given up.
  await new Promise((done) => setTimeout(done, 300));
  await phone.isOn("/login.html");
});

test("a finger gets three tries", async () => {
  const phone = await startUsedPhone({ pages, stored: { ...known, "1001_fingerprintSwitch": "on" } });
  phone.phone.conditions.set("fingerprint", "mismatch");
  await phone.sees("请认证指纹：办公室 oa01");
  // The first mismatch leaves 2 tries and the second leaves 1; the third, below the loop, ends in
  // the sign-in page.
  for (const words of ["认证失败，还可以尝试2次", "认证失败，还可以尝试1次"]) {
    await phone.taps("指纹传感器");
    await phone.sees(words);
  }
  await phone.taps("指纹传感器");
  await phone.sees("身份认证失败，请使用用户名密码进行登录！");
  await phone.isOn("/login.html");
});

test("a finger that matches signs in", async () => {
  const services = createServicesFor("login token");
  const phone = await startUsedPhone({
    services,
    pages,
    stored: { ...known, "1001_fingerprintSwitch": "on" },
  });
  await phone.taps("指纹传感器");
  await phone.isOn("/main/mainPage.html");
});

/** uam01 has signed in before, with a unified account. */
const unifiedUser = { userID: "2002", userName: "uam01", userDeptName: "集团本部", pid: "P2002" };
const knownUnified = {
  ...consented,
  uamuserinfo: JSON.stringify(unifiedUser),
  currentLoginType: "UAM",
  "x-lqt-UAMtoken": "service token",
};
/**
 * The stored preferences of the unified user hold no password; this puts it into the login cache
 * instead. The void drops the call's result, so nothing waits for it.
 */
const keepProof = () => void Orv.uam.setLoginInfoCache("uam01", "Demo#2024", "123456");

function createUnifiedServices() {
  const services = createServices();
  const account = services.memory.accounts.find(({ name }) => name === "uam01")!;
  // The key has to equal the x-lqt-UAMtoken that the phone remembers.
  services.memory.serviceSessions.set("service token", { account });
  return services;
}

test.each([
  ["noLoginSwitch", []],
  ["fingerprintSwitch", ["指纹传感器"]],
  ["faceRecognitionSwitch", ["开始检测"]],
])("a unified user with %s comes to the main page", async (choice, taps) => {
  const services = createUnifiedServices();
  // Faces are registered under the pid, P2002, while the switches are named after the userID,
  // 2002.
  services.memory.faces.add("P2002");
  const stored = { ...knownUnified, [`2002_${choice}`]: "on" };
  const phone = await startUsedPhone({ services, pages, stored, prepare: keepProof });
  // The case without taps has to arrive without a touch.
  for (const words of taps) await phone.taps(words);
  await phone.isOn("/main/mainPage.html");
});

test("a face signs in though signing out has ended the session that the face service asks for", async () => {
  const services = createUnifiedServices();
  // Removes the session that createUnifiedServices has just entered, so the token on the phone no
  // longer matches one.
  services.memory.serviceSessions.clear();
  services.memory.faces.add("P2002");
  const stored = { ...knownUnified, "2002_faceRecognitionSwitch": "on" };
  const phone = await startUsedPhone({ services, pages, stored, prepare: keepProof });
  await phone.taps("开始检测");
  await phone.isOn("/main/mainPage.html");
});

test("a face that isn't registered any more switches the sign-in by face off", async () => {
  const services = createUnifiedServices();
  // The phone still has the switch on, but no face is registered for P2002 in these services.
  const stored = { ...knownUnified, "2002_faceRecognitionSwitch": "on" };
  const phone = await startUsedPhone({ services, pages, stored, prepare: keepProof });
  await phone.sees("您尚未开通智能识别登录，请先开通");
  await phone.isOn("/loginSSO.html");
  // The choice is stored as "off" and not just passed over for this one start.
  expect(read(phone, "2002_faceRecognitionSwitch")).toBe("off");
});

test("whoever closes the activation page finds the sign-in page, not the logos", async () => {
  const services = createUnifiedServices();
  // Set before the phone starts, on an account that belongs to this test's own services.
  services.memory.accounts.find(({ name }) => name === "uam01")!.unified!.activated = false;
  const stored = { ...knownUnified, "2002_noLoginSwitch": "on" };
  // Copies the shared pages and adds one, so the other tests don't get the activation page.
  const activation = { ...pages, "/uam/uamActivation.html": named("activation") };
  const phone = await startUsedPhone({ services, pages: activation, stored, prepare: keepProof });
  await phone.isOn("/uam/uamActivation.html");
  await phone.presses("back");
  await phone.isOn("/loginSSO.html");
});
