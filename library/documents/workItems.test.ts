import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { openLibraryPage } from "#tests/libraryPage";
import { userPreference } from "../people/user.ts";
import { jumpOAFn } from "./messageJump.ts";
import { clearTempIdea, getTempIdea, setTempIdea, setTempIds } from "./tempIdeas.ts";

const bean = { beanId: "d1", beanWriteId: "w1", beanState: "fw", beanType: "发文" };

test.each([
  ["waitdo", {}, "/todo/todoPage.html"],
  ["waitdo", { beanState: "ht" }, "/todo/contract.html"],
  ["waitdo", { beanState: "MAKE" }, "/hvrbSeal/todoRCAndDBSealPage.html"],
  ["read", {}, "/read/readPage.html"],
  ["waitdo", { beanState: "lw" }, "/blank.html"],
  ["read", { beanWriteId: "" }, "/blank.html"],
  ["news", {}, "/blank.html"],
])("a message %s about %j leads to %s", async (temp, change, page) => {
  const { person, run } = await openLibraryPage();
  run(() => jumpOAFn({ temp, data: { ...bean, ...change } }));
  await person.isOn(page);
});

/** An OA page whose service answers with that opinion. */
async function openDocument(reply: string) {
  const services = createServices();
  const bodies: string[] = [];
  const fetch = async (request: Request) => {
    if (!request.url.includes("getTempIdea")) return services.fetch(request);
    bodies.push(await request.text());
    return new Response(reply);
  };
  const stored = { userinfo: JSON.stringify({ userID: "1001", deptId: "D01" }) };
  const page = await openLibraryPage({ app: "oa", services: { ...services, fetch }, stored });
  return { ...page, fields: () => bodies[0] };
}

test.each([
  ["1.0", "1.0"],
  ["123", "123"],
  ['"同意"', "同意"],
  ["请阅", "请阅"],
  ["", ""],
  ["null", ""],
])("the opinion %j stays a text", async (reply, idea) => {
  const { answers, fields } = await openDocument(reply);
  const document = { state: "SW", subflag: "00", fType: "01", filetypeid: "f", recordid: "r" };
  expect(
    await answers((on) => getTempIdea({ key: "w1", onIdea: on("idea"), waitdoTemp: "", bean: document })),
  ).toEqual(["idea", idea]);
  expect(fields()).toBe("workitemid=w1&subFlag=00&fileTypeId=f&recordId=r&deptId=D01&userId=1001");
});

test("opinions and handled messages are kept until they are done with", async () => {
  const { run } = await openLibraryPage({ app: "oa", stored: { tempidea: '{"old":"x"}' } });
  run(() => {
    setTempIdea("w1", "同意");
    setTempIdea("w2", "阅");
    setTempIdea("w1", "不同意");
    clearTempIdea("w2");
    expect(userPreference().get("tempidea")).toBe('{"w1":"不同意"}');
    Orv.contextData.setValue("tempNFids", "0");
    setTempIds("m1");
    setTempIds("m2");
    expect(Orv.contextData.getValue("tempNFids")).toBe('["m1","m2"]');
  });
});
