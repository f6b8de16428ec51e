import { expect, test } from "vitest";
import type { Kind } from "../../../../../demo/documents/kinds.ts";
import { createServices } from "../../../../../demo/index.ts";
import { noteRequests } from "../../../../../tests/sentRequests.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

interface Case {
  kind: Kind;
  /** What the flow grants. */
  codes: string;
  form?: Record<string, unknown>;
  step?: "registry";
}

/** The to-do list of 张伟 with nothing but one document, which is open. */
async function openDocument({ kind, codes, form, step }: Case) {
  const services = createServices();
  const item = services.memory.work.find(
    ({ document, list, userId }) => document.kind === kind && list === "todo" && userId === "1001",
  )!;
  Object.assign(item, { codes, ...(step && { step }) });
  Object.assign(item.document.form, form);
  services.memory.work = [item];
  const sent = noteRequests(services);
  const options = { services, page: "/todo/todoMainPage.html", appId: "com.quillmere.microapp.oa" };
  const person = await startSignedIn(options);
  await person.taps(item.document.title);
  /** In whose lists the document is now. */
  const readLists = () =>
    Object.fromEntries(
      services.memory.work
        .filter(({ document }) => document === item.document)
        .map(({ userId, list }) => [userId, list]),
    );
  return { person, services, sent, readLists };
}

/** What the person taps, one after the other; "field=text" is typed. */
test.each<[Case, taps: string[], request: RegExp, words: string, lists: Record<string, string>]>([
  [
    { kind: "fw", codes: "23", form: { tbType: "D" } },
    ["办结", "办结"],
    /^flow!cleanUpWaitdo workitemid=w\d+&idea=&subflag=01&state=fw&recordId=r\d+&fileTypeId=ft1&userId=1001&deptId=D01&tableName=GW_FW$/,
    "办结成功",
    { "1001": "done" },
  ],
  [
    { kind: "qb", codes: "178" },
    ["返回集团", "返回集团"],
    /^flow!unionKillflowrevert sendClass=QB&recordid=r\d+&flowWriteId=w\d+&orgId=10&userId=1001&userDeptId=D01$/,
    "返回集团成功",
    { "1001": "done", "5102": "todo" },
  ],
  [
    { kind: "qb", codes: "178,180" },
    ["更多", "返回银行", "返回银行"],
    /^flow!saveIdeaSpilt gongwenType=QB&gongwenId=r\d+&flowTypeId=ft4&idea=&orgId=10&userId=1001/,
    "返回银行成功",
    { "1001": "done", "5102": "todo" },
  ],
  [
    { kind: "sw", codes: "55", step: "registry" },
    ["退回", "退回", "请填写退回原因", "确定", "请填写退回原因=不归我们", "退回"],
    /^waitdo!signSwBack userId=1001&userDeptId=D01&tbType=&backType=qsth&jsonString={"inId":"r\d+","flowType":"ft2","sendbackReason":"不归我们"}$/,
    "退回成功",
    { "1001": "done" },
  ],
  [
    { kind: "sw", codes: "", form: { filetypeid: "" } },
    ["签收更正", "机要收文流程"],
    /^waitdo!updateFlowType inId=r\d+&flowType=32&orgId=10$/,
    "[收文]",
    { "1001": "todo" },
  ],
])("%j: %s", async (document, taps, request, words, lists) => {
  const { person, services, sent, readLists } = await openDocument(document);
  for (const tap of taps) {
    const [field, text] = tap.split("=");
    if (text) await person.types(field!, text);
    else await person.taps(tap);
  }
  await person.sees(words);
  await person.isOn("/todo/todoMainPage.html");
  expect(sent.filter((one) => request.test(one))).toHaveLength(1);
  expect(readLists()).toEqual(lists);
  expect(services.memory.refusals).toEqual([]);
});
