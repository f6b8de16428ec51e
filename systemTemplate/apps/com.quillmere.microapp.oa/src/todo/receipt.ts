/*
 * Shows an incoming document and lets the reader sign it in or send it back. Loading fetches the
 * record, draws it as a form with its files and hands it to the action bar, so both commands work
 * on that same object. Signing in takes two requests: the first tells which flows are possible,
 * and the second sends the whole record with the chosen flow written into it. The work is finished
 * only when the service answers with a record id; otherwise the page stays open, and both commands
 * remain within reach.
 */
import { util } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { makeAttachmentRows } from "#library/files/attachments";
import { bodyAddress } from "#library/files/fileAddresses";
import { showFile } from "#library/files/openAttachment";
import { type Command, makeActionBar } from "#library/looks/actionBar";
import { makeWordButton } from "#library/looks/buttons";
import { ask, diyAlert } from "#library/looks/dialogs";
import { type DocumentForm, drawForm, type FormRow, formRow } from "#library/looks/documentForm";
import { showFailure } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage, readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, submitToOa } from "#library/services/askOa";
import { failureWords } from "#library/services/requests";
import { chooseFlow } from "../actions/incomingFlow.ts";
import { makeHeading } from "../documents/documentView.ts";
import { finishWork } from "../documents/ending.ts";

const NONSENSE = "OA数据异常！";

/** What the service keeps of a document that has come from another office. It goes back as a whole. */
type IncomingRecord = Record<string, any>;

interface TextFile {
  baseId?: string;
  filelistId?: string;
  fileExt?: string;
}

interface Receipt {
  bean: DocBean;
  sign: IncomingRecord;
  tbType: string;
}

/**
 * An empty string or a zero is replaced by the words for no data too, not just a missing field.
 */
const value = (field: string) => (sign: IncomingRecord) => sign[field] || "暂无数据";

/** The document as it was made up here, or as its sender wrote it. */
const textRow =
  (caption: string, name: string, field: "zw" | "yw"): FormRow<IncomingRecord> =>
  ({ [field]: file }) => {
    // The file may be null or missing; both end as an empty object, from which no `baseId` comes.
    const { baseId, filelistId = "", fileExt }: TextFile = file ?? {};
    const open = () =>
      showFile(
        `${filelistId}.${fileExt}`,
        bodyAddress({ baseId: baseId!, type: "fw", fileListId: filelistId }),
      );
    // Without a `baseId` there is nothing to open, so the row keeps its caption and an empty cell.
    // This check is also what allows `open` to take the id for granted.
    const link = baseId ? makeWordButton(name, open, { marginTop: -12, marginBottom: -12 }) : "";
    return formRow(90, caption, link);
  };

const form: DocumentForm<IncomingRecord> = {
  captions: 90,
  groups: [
    [
      ["来文标题：", value("title"), { isTitle: true }],
      ["来文字号：", value("comingCode")],
      ["来文日期：", value("comingDate")],
      ["来文单位：", value("comingDeptName")],
      ["来文类别：", value("comingType")],
      ["来文文种：", value("inSort")],
      ["打印份数：", value("printNumber")],
      ["联系人：", value("contactUserName")],
      ["联系电话：", value("contactPhone")],
      ["主送：", value("zhsDept")],
      ["抄送：", value("chsDept")],
      ["主题词：", value("comingSubject")],
      textRow("正文：", "正文.doc", "zw"),
      textRow("原文：", "原文.doc", "yw"),
    ],
  ],
};

const commands: Command<Receipt>[] = [
  { label: "签收", isOffered: () => true, run: signIn },
  {
    label: "退回",
    isOffered: () => true,
    // The page for sending back takes this one's place, and gets the record with everything that
    // has been written into it since loading.
    run: ({ sign }) =>
      openOaPage("/todo/tuiHuiPage.html", { bean: sign, fromPage: "receipt" }, { isReplacing: true }),
  },
];

/** A document from another office, which has to be signed in before anybody can handle it. */
export default definePage("/todo/receipt.html", { title: "", hasWatermark: true }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  const bar = makeActionBar(commands);
  fill(page, [content, bar.panel]);

  // `zw` and `yw` arrive beside `sign` and are merged into a copy for drawing only. The record
  // itself stays as it came, because it is sent back whole.
  const show = (bean: DocBean, { sign, tbType = "", affixList, zw, yw }: any) => {
    const rows = column({ marginTop: 8 });
    drawForm(rows, form, { ...sign, zw, yw });
    content.removeAll();
    fill(content, [
      makeHeading(bean.beanType),
      rows,
      makeAttachmentRows(affixList, { tableName: "GW_FW_AFFIX_INFO" }),
      column({ height: 8 }),
    ]);
    // The commands get their receipt here, after a good answer; a failed load never reaches this
    // line.
    bar.show({ bean, sign, tbType });
  };
  const load = (bean: DocBean) => {
    const { beanWriteId: sendId, beanId: outId, beanType } = bean;
    // The retry loads the same `bean` again, for a failed request as for an answer that can't be
    // used.
    const fail = (words: string) => showFailure(content, words, () => load(bean));
    // A request that succeeds may still bring no usable `sign`. Form and commands both rest on it,
    // so that counts as a failure.
    askOa(
      "TARNOA_POST_GETSIGNINDETAIL",
      { sendId, outId, orgId: readOaUser()?.orgId, beanType },
      (answer) => (util.isJson(answer.sign) ? show(bean, answer) : fail(NONSENSE)),
      (code) => fail(failureWords(code, "加载失败")),
    );
  };
  return ({ bean }) => load(readJson(bean)!);
});

/** Asks in which flow the document is to be handled; where there is only one, it's that. */
function signIn(receipt: Receipt) {
  const user = readOaUser();
  const send = (flowType: string) => sendSignIn(receipt, flowType);
  // `msg` is either a notice or the flows themselves, and the order of the checks matters: the
  // notice is looked for first, or its text would be sent as a flow. A message with a comma leads
  // to a choice, while a plain "31" is sent at once. After the notice the flow goes out empty, and
  // only if the reader agrees.
  const read = ({ msg }: any) => {
    if (typeof msg !== "string") return diyAlert(NONSENSE);
    if (msg.includes("当前人"))
      return ask({ content: "当前人部门无收文流程！是否确认签收？", sure: "签收", onSure: () => send("") });
    if (msg.includes(",")) chooseFlow(msg, send);
    else send(msg);
  };
  // `deptId` comes from the record, the other three fields from the reader.
  const fields = {
    deptId: receipt.sign.sendDept,
    orgId: user?.orgId,
    cruUserId: user?.userID,
    roleId: user?.userRole,
  };
  askOa("TARNOA_POST_GETFLOWTYPE", fields, read, "加载失败");
}

function sendSignIn({ bean, sign, tbType }: Receipt, flowType: string) {
  const user = readOaUser();
  // It stays in the record, which may still be sent back when signing in fails.
  sign.flowType = flowType;
  // The record is turned into text here, after the flow has been set, so the flow travels inside
  // `jsonString`.
  const fields = {
    jsonString: JSON.stringify(sign),
    userId: user?.userID,
    userDeptId: user?.userDeptID,
    workPhone: user?.workPhone,
    orgId: user?.orgId,
    userNm: user?.userNm,
    inRight: user?.inRight,
    tbType,
    beanType: bean.beanType,
  };
  // Success of the request alone doesn't count: without a `recordid` the page reports nonsense and
  // stays.
  const judge = ({ recordid }: any) => (recordid ? finishWork("签收成功") : diyAlert(NONSENSE));
  submitToOa("TARNOA_POST_SIGNINAPP", fields, judge, () => diyAlert("加载失败，请检查网络！"));
}
