/*
 * Takes two documents through the app against the demo services, from the to-do list until they
 * are dealt with. The requests are noted on the way, so the tests check what the person sees as
 * well as what the service is asked, and at the end that it refused nothing. The steps of a test
 * build on each other and can't be reordered.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const TITLE = "关于年度计划的通知";

test("a document goes from its list to the next person, who hands it on from the message", async () => {
  const services = createServices();
  const sent = noteRequests(services);
  const first = await startSignedIn({ as: "oa01", services });
  await first.taps("待办事件");
  await first.taps(TITLE);
  await first.sees("郑浩然");
  await first.taps("填写意见");
  await first.taps("常用意见");
  await first.taps("请领导审批。");
  await first.taps("同意");
  await first.taps("确     定");
  await first.taps("保存意见并提交办理");
  await first.taps("送部门负责人");
  await first.taps("确定");
  await first.taps("王芳");
  await first.taps("确定");
  await first.sees("送部门负责人操作成功\n下一办理人是王芳");
  await first.isOn("/todo/todoMainPage.html");
  await first.misses(TITLE);
  // Comparing with a list of one also proves that the document was handed on exactly once.
  expect(sent.filter((one) => one.startsWith("flow!createWrite"))).toEqual([
    expect.stringContaining("&selectuserlist=op7=|$|D01*1003|$|#0#20&selectdeptlist=&"),
  ]);

  // The second person signs in to the same services, so the document on their list is the one
  // handed on above.
  const next = await startSignedIn({ as: "oa02", services });
  await next.taps(TITLE);
  await next.isOn("/todo/todoPage.html");
  await next.taps("提交办理");
  await next.sees("您还没有填写意见，是否继续提交办理?");
  await next.taps("确定");
  await next.sees(/下一办理人是周建国/);
  await next.isOn("/main/mainPage.html");
  await next.misses(TITLE);
  // Nothing on the screen shows when this request goes out, so the test polls for it.
  await vi.waitFor(() => expect(sent.some((one) => one.startsWith("updateApprovedStatus"))).toBe(true));
  await next.taps("已办事件");
  await next.sees(TITLE);
  expect(services.memory.refusals).toEqual([]);
});

test("a document from another office is signed in, given to a unit and ended", async () => {
  const services = createServices();
  // With this one document as the whole work list, the words for an empty list further down prove
  // that it has gone.
  const item = services.memory.work.find(({ id }) => id === "w7")!;
  services.memory.work = [item];
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "oa01", services });
  await person.taps("待办事件");
  await person.taps("[来文签收]");
  await person.taps("签收");
  await person.taps("办公室收文流程");
  await person.taps("[收文]");
  await person.sees("选择");
  person.tapsElement(person.find("选择")[0]!);
  await person.taps("办公室");
  await person.taps("确定");
  await person.taps("办件");
  await person.taps("保存");
  await person.sees("保存成功");
  await person.taps("办结");
  await person.taps("办结");
  await person.sees("暂无待办事件");
  // The item is the very object in the services' memory, so its list shows what the service made
  // of the requests.
  expect(item.list).toBe("done");
  expect(sent).toContainEqual(expect.stringMatching(/^flow!cleanUpWaitdo workitemid=w\d+&idea=&subflag=00/));
  expect(services.memory.refusals).toEqual([]);
});
