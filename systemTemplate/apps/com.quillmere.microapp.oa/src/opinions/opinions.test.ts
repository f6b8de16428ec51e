/*
 * Tests the pages with a document's opinions and its flow record against the demo services.
 * `openAbout` picks a work item from their memory, gives it a draft and an opinion handed in by
 * the same person, and returns `open`. The page isn't opened before `open` is called, so a test
 * can first change the data or make a request fail. The requests are noted, and tests can check
 * what was asked as well as what the screen shows.
 */
import { expect, test } from "vitest";
import { createServices } from "../../../../../demo/index.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

const OA = "com.quillmere.microapp.oa";

const people = { oa01: "1001", oa02: "1003" };

/** A page about the first document of that kind that the person has or had, and has said something about. */
async function openAbout(kind: string, page: string, params: object = {}, detail: object = {}) {
  // The same choice decides who signs in and whose work item and opinion are used, so that the
  // added opinion is the person's own.
  const as = "ideaFlag" in params ? "oa02" : "oa01";
  const userId = people[as];
  const services = createServices();
  // The demo data must hold a document of this `kind` for the person; otherwise the next line
  // throws.
  const item = services.memory.work.find((one) => one.document.kind === kind && one.userId === userId)!;
  const { id, document } = item;
  document.opinions.push({ id: "own", field: "bgs", text: "已核对数据", time: "2026-01-02 09:10", userId });
  item.temporaryOpinion = "拟同意";
  const bean = JSON.stringify({ docId: id, recordid: document.recordId, filetypeid: "ft", ...detail });
  const sent = noteRequests(services);
  const open = () => startSignedIn({ as, services, page, appId: OA, params: { bean, ...params } });
  return { services, item, sent, open };
}

test("opinions come in the order of the tab, and one's own can be deleted where one works", async () => {
  const { item, sent, open } = await openAbout(
    "fw",
    "/todo/opInfoPageNew.html",
    { fromPage: "todo" },
    { state: "FW", tbType: "Y" },
  );
  // Without an id it can't be told from the draft.
  item.document.opinions.push({ id: "", field: "bgs", text: "已归档", time: "2026-01-01", userId: "1001" });
  const person = await open();
  await person.sees("临时意见");
  await person.sees("张伟 | 办公室");
  // The two bins are those of the draft and of `own`. The opinion with the empty id is the
  // person's as well, but gets none.
  expect(person.find("删除意见")).toHaveLength(2);
  await person.taps("银行");
  await person.sees("暂无信息");
  await person.taps("本部门");
  await person.sees("已核对数据");
  const asked = sent.filter((one) => one.startsWith("flow!getFlowIdeaNew"));
  const orders = asked.map((one) => one.match(/&tbType=.*&sortType=\w+/)?.[0]);
  // Each tab asks once, with its own `sortType`. The one of the person's department leaves
  // `tbType` empty, although the bean says `Y`.
  expect(orders).toEqual(["&tbType=Y&sortType=ZHIWU", "&tbType=Y&sortType=YH", "&tbType=&sortType=DEPT"]);
  await person.taps("删除意见");
  await person.sees("确定删除意见吗？");
  await person.taps("删除");
  await person.sees("意见删除成功");
  expect(item.document.opinions.map(({ id }) => id)).not.toContain("own");
  // Only the opinion with an id is gone; the draft, which is deleted by a request without one,
  // must still be there.
  expect(item.temporaryOpinion).toBe("拟同意");
});

test.each([
  ["getFlowIdeaNew", "/todo/opInfoPageNew.html", "部门领导意见", { ideaFlag: "3" }, { state: "QB" }],
  [
    "getContractFlowIdea",
    "/todo/opInfoPage.html",
    "显示意见",
    { fromPage: "contract", ideaFlag: "3" },
    { state: "QB" },
  ],
])(
  "%s: without the draft the others are there all the same",
  async (operation, page, title, params, detail) => {
    const { services, sent, open } = await openAbout("qb", page, params, detail);
    // Only the request for the draft fails. The person is told, and the page goes on as if there
    // were no draft.
    services.misbehave({ how: "error", operation: "flow!getTempIdea" });
    const person = await open();
    await person.sees("临时意见加载失败");
    await person.taps("确定");
    await person.sees(title);
    await person.sees(/已核对数据/);
    // The opinions are asked for once: the failed draft neither prevents the request nor repeats
    // it.
    expect(sent.filter((one) => one.startsWith(`flow!${operation}`))).toHaveLength(1);
  },
);

test("a contract's opinions are deleted at once", async () => {
  const { item, open } = await openAbout("ht", "/todo/opInfoPage.html", { fromPage: "contracttodo" });
  const person = await open();
  await person.sees("意见内容：【拟同意】");
  await person.sees("意见内容：【已核对数据】");
  // The first bin is that of the draft, as the emptied `temporaryOpinion` shows at the end. No
  // question comes between the tap and the deletion.
  const [draft] = person.find("删除意见");
  person.tapsElement(draft!);
  await person.sees("删除成功");
  expect(item.temporaryOpinion).toBe("");
});

test.each([
  ["qb", { tbType: "Y", state: "QB" }, ["环节：送办公室承办", "银行所用流程记录", "环节：送总经理"]],
  ["worknotice", { state: "WORK" }, ["环节：送办公室承办"]],
  ["USE", { tempResult: "USE", stampUs: { id: "r6", flowType: "ft15" } }, ["环节：送办公室承办"]],
])("the flow record of the kind %s", async (kind, detail, lines) => {
  const { services, item, open } = await openAbout(kind, "/todo/msgInfoPage.html", {}, detail);
  // This row gives the last of the lines expected for `qb`; the other kinds are tested without
  // such moves.
  if (kind === "qb")
    item.document.movesElsewhere = [{ time: "", from: "喻晓彤", to: "邹德胜", step: "送总经理", end: "" }];
  const person = await open();
  for (const line of lines) await person.sees(line);
  expect(services.memory.refusals).toEqual([]);
});
