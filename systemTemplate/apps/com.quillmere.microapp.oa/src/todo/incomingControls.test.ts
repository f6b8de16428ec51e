/*
 * Tests the choices in the form of an incoming document by using the whole app with the demo
 * services. The first test sets units, type and office step by step, compares the exact order of
 * the saving requests and reopens the document to find the values again. The second counts the
 * buttons that different people are offered.
 */
import { expect, test } from "vitest";
import { createServices } from "../../../../../demo/index.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

const REGISTERED = "关于组织参加全省企业数字化转型现场观摩活动的邀请函";

test("who registers a document says who handles it, and finds that saved", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ services });
  // The buttons all carry the same word and are told apart by position: 0 saves as ZB, 1 as XB,
  // and 2 is the office, which appears only later.
  const tapsButton = async (index: number) => {
    await person.sees("选择");
    person.tapsElement(person.find("选择")[index]!);
  };
  await person.taps("待办事件");
  await person.taps(REGISTERED);
  // No type has been tapped yet, so this ends in a message without a request and leaves no entry
  // in the list compared below.
  await person.taps("保存");
  await person.sees("办件类型不能为空");
  await person.taps("确定");
  await person.taps("办件");
  await tapsButton(1);
  await person.taps("财务部");
  await person.taps("法律合规部");
  await person.taps("确定");
  // Tapping the names instead of the button opens the units already chosen, where a tap takes one
  // back: D03,D05 becomes D05.
  await person.taps("财务部,法律合规部");
  await person.taps("财务部");
  await person.taps("确定");
  await person.misses("财务部,法律合规部");
  await tapsButton(0);
  await person.taps("办公室");
  await person.taps("确定");
  await person.isOn("/todo/todoPage.html");
  // 办件 has been tapped but not saved, and the office row depends on the saved type, so it's still
  // missing although the unit is set.
  expect(person.find("主办处室：")).toEqual([]);
  await person.taps("保存");
  await person.sees("主办处室：");
  await tapsButton(2);
  await person.taps("文电处");
  await person.taps("确定");
  await person.isOn("/todo/todoPage.html");
  await person.taps("阅件");
  await person.taps("保存");
  await person.misses("正在加载中...");
  const saved = sent.filter((one) => one.startsWith("flow!save"));
  // The record's id is cut out, so the comparison covers only what was chosen. The last entry
  // shows that switching to 阅件 keeps the office.
  expect(saved.map((one) => one.replace(/&recordid=\w+/, ""))).toEqual([
    "flow!saveDept deptType=XB&deptName=财务部,法律合规部&deptId=D03,D05",
    "flow!saveDept deptType=XB&deptName=法律合规部&deptId=D05",
    "flow!saveDept deptType=ZB&deptName=办公室&deptId=D01",
    "flow!saveDealHandle isDeal=1&hostOfficeId=&hostOfficeName=",
    "flow!saveDealHandle isDeal=1&hostOfficeId=D012&hostOfficeName=文电处",
    "flow!saveDealHandle isDeal=0&hostOfficeId=D012&hostOfficeName=文电处",
  ]);
  // Opening the document again shows what the service has kept, not what the page remembered.
  await person.presses("back");
  await person.taps(REGISTERED);
  for (const words of ["办公室", "法律合规部", "文电处"]) await person.sees(words);
  expect(services.memory.refusals).toEqual([]);
});

// Three stands for the two kinds of unit and the office; the choice of type has no such button and
// isn't counted.
test.each([
  ["oa01", "关于做好汛期安全生产工作的函", 3],
  ["oa02", "关于报送上半年信访工作情况的通知", 0],
])("for %s the form of %s has so many choices: %i", async (as, title, count) => {
  const person = await startSignedIn({ as });
  await person.taps("待办事件");
  await person.taps(title);
  // A page that hasn't been drawn yet has no buttons either, so without this wait the case with 0
  // could pass too early.
  await person.sees("更多");
  await expect.poll(() => person.find("选择").length).toBe(count);
});
