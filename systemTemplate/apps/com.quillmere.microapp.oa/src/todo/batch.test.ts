/*
 * Checks the signing of several documents at once: loading the list, ticking, writing one opinion
 * and sending it, with failures at the list and at the sending. The last request shows what
 * finally went out, and a second test makes sure that another user isn't offered the button.
 */
import { expect, test } from "vitest";
import { createServices } from "../../../../../demo/index.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

const place = { as: "oa04", page: "/todo/todoMainPage.html", appId: "com.quillmere.microapp.oa" };
const TRAINING = "关于组织新员工入职培训的通知";
const BUDGET = "关于校园招聘预算的请示";

test("several documents are signed off with one opinion", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const person = await startSignedIn({ ...place, services });
  await person.sees(BUDGET);
  services.misbehave({ how: "error", operation: "waitdo!getWaitdoListForBatch", times: 1 });
  await person.taps("批量处理");
  await person.sees("获取数据失败");
  await person.taps("确定");
  // The title is also on the page beneath, so this shows that the failed page doesn't pass off
  // those rows as its own.
  expect(person.find(BUDGET)).toEqual([]);
  await person.taps("获取数据失败，点击重试");
  await person.sees(BUDGET);
  await person.presses("back");
  await person.taps("批量处理");
  // The second tap unticks the document, so 下一步 finds nothing chosen.
  for (const title of [TRAINING, TRAINING]) await person.taps(title);
  await person.taps("下一步");
  await person.sees("请选择批量处理数据！");
  await person.taps("确定");
  await person.misses("请选择批量处理数据！");
  for (const title of [TRAINING, BUDGET]) await person.taps(title);
  await person.taps("下一步");
  await person.types("请填写意见", "请抓紧。");
  // Tapped twice, yet the opinion sent has the phrase once, after the typed words.
  for (const phrase of ["同意", "同意"]) await person.taps(phrase);
  // An answer that is a web page counts as a failure; ticks and words must survive it for the
  // second attempt.
  services.misbehave({ how: "html", operation: "waitdo!sendWaitdoListForBatch", times: 1 });
  await person.taps("提交办理");
  await person.sees("批量处理失败");
  await person.taps("确定");
  await person.taps("提交办理");
  await person.sees("批量处理成功");
  await person.misses(TRAINING);
  services.misbehave({ how: "error", operation: "waitdo!getWaitdoListForBatch", times: 1 });
  await person.taps("批量处理");
  await person.taps("确定");
  await person.sees("获取数据失败，点击重试");
  expect(person.find(BUDGET)).toEqual([]);
  await person.presses("back");
  await person.sees("批量处理");
  const fields = "userId=1005&orgId=10&deptId=D02&notion=请抓紧。同意";
  // The last request is the successful one. Its ids, write ids and kinds are lists of two, one
  // entry for each document.
  expect(sent.filter((one) => one.startsWith("waitdo!sendWaitdoListForBatch")).at(-1)).toMatch(
    new RegExp(`ids=d\\d+,d\\d+&writeIds=w\\d+,w\\d+&beanType=qb,fw&${fields}$`),
  );
});

test("nobody else is offered that", async () => {
  const person = await startSignedIn({ ...place, as: "oa02" });
  await person.sees("关于报送上半年信访工作情况的通知");
  expect(person.find("批量处理")).toEqual([]);
});
