/*
 * Ends one incoming document through the page's form, with a failed start, refused entries and a
 * hurried double tap on the way. It then checks that a single request went out and that the
 * document's record holds the status and the words.
 */
import { expect, test } from "vitest";
import { createServices } from "../../../../../demo/index.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

const page = { page: "/todo/CleanUp.html", appId: "com.quillmere.microapp.oa" };

test("a document ends with what the office has done, and goes out once", async () => {
  const services = createServices();
  const item = services.memory.work.find(({ document, list }) => document.kind === "sw" && list === "todo")!;
  item.codes = "23";
  const { document } = item;
  const params = {
    workitemid: item.id,
    idea: "",
    subflag: "01",
    state: "sw",
    recordId: document.recordId,
    fileTypeId: "ft2",
    userId: "1001",
    deptId: "D01",
    tableName: "GW_SW",
    primaryDeptId: "D01",
    isDeal: "1",
    hostOfficeId: "D012",
    hostOfficeName: "文电处",
  };
  const sent = noteRequests(services);
  // The first fetch of the statuses fails, so the list is still empty when the field is tapped,
  // and that tap has to fetch it again.
  services.misbehave({ how: "brokenJson", operation: "flow!getDealWithSelect", times: 1 });
  const person = await startSignedIn({ ...page, services, params });
  await person.sees("加载失败");
  await person.taps("确定");
  await person.taps("办结");
  await person.taps("确定");
  await person.taps("请选择办理状态");
  await person.taps("已办结");
  // The second tap takes the tick away, so confirming leaves the field without a status.
  await person.taps("已办结");
  await person.taps("确     定");
  // The dialog has the same words as its title; a single find means that it has closed.
  expect(person.find("请选择办理状态")).toHaveLength(1);
  await person.taps("请选择办理状态");
  await person.taps("已办结");
  await person.taps("取     消");
  expect(person.find("已办结")).toEqual([]);
  await person.taps("请选择办理状态");
  // No new tap on 已办结 is needed: the tick set before 取消 has been kept, and confirming now takes it
  // over.
  await person.taps("确     定");
  await person.taps("办结");
  await person.sees("请填写情况描述");
  await person.taps("确定");
  await person.types("请填写情况描述", "已报送材料");
  await person.presses("back");
  await person.taps("继续填写");
  const button = await person.sees("办结");
  person.tapsElement(button);
  person.tapsElement(button);
  await person.sees("办结成功");
  expect(sent.filter((one) => one.includes("cleanUpWaitdoByGwSwDeal"))).toEqual([
    expect.stringMatching(/&dealDescribe=已报送材料&dealWithName=已办结&dealWithId=2$/),
  ]);
  expect(document.handling.at(-1)).toMatchObject({ delWithName: "已办结", dealDescribe: "已报送材料" });
  expect(services.memory.refusals).toEqual([]);
});
