import { Orv, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { userPreference } from "#library/people/user";
import type { PortalPages } from "#library/portalPages";
import { AjaxUtil } from "#library/services/requests";
import { makeInputRow, makePasswordRow } from "../common/signIn/inputRows.ts";
import { makePictureChoice } from "./securityPictures.ts";

const RULE = "密码长度不能低于12位，密码中必须包含大写字母、小写字母、数字、特殊字符";
const QUESTIONS = ["您小学时最好的朋友？", "您自己的生日？", "您亲近人的手机号？", "您的工号？"];

type Account = NonNullable<PortalPages["/uam/uamActivation.html"]["primaryInfo"]>;

/** What the user chooses for their account, under the names of the request. */
interface Activation {
  uID: string;
  password: string;
  pwdQuestionId: string;
  answer: string;
  securityImage: string;
}

/** Activates a unified account with a password, a security question and a picture of the user's own. */
export default definePage("/uam/uamActivation.html", { isGuarded: false }, (page) => {
  page.setId("_body_6");
  const opened: { account: Account } = { account: {} };
  const password = makePasswordRow("请输入密码");
  const repeat = makePasswordRow("请再次输入密码");
  const question = makeQuestionList();
  const answer = makeInputRow({ emptyText: "请输入问题答案" });
  const picture = makePictureChoice();
  const tip = text("", { ...font.note, width: "100%", color: color.red, marginBottom: 8 });

  const fields = { password, repeat, answer };
  const dataSubmit = () => {
    const activation: Activation = {
      uID: opened.account.uid ?? "",
      password: password.input.getValue(),
      pwdQuestionId: question.getValue(),
      answer: answer.input.getValue(),
      securityImage: picture.read(),
    };
    const fault = findFault(activation, repeat.input.getValue());
    tip.setValue(fault?.words ?? "");
    if (!fault) return activate(activation, opened.account);
    if (fault.field) fields[fault.field].input.setRequestFocus();
  };

  const siteNote =
    "注:这是在您登录时确认当前站点的真伪，若显示的安全图片和您选择的不一致，你可能打开的是一个假站点！";
  const form = column(
    { isScrolling: true, padding: [16, 24] },
    text("统一认证用户激活", { ...font.title, width: "100%", hAlign: "center" }),
    makeCaption("新密码:"),
    password.row,
    repeat.row,
    makeNote(RULE),
    makeCaption("选择你的密保问题:"),
    question,
    makeCaption("答案:"),
    answer.row,
    makeCaption("选择一个安全图片:"),
    makeNote(siteNote),
    picture.grid,
    makeCaption("您选择的图片:"),
    picture.preview,
  );
  const foot = column({ padding: [12, 24], paddingTop: 8 }, tip, makeMainButton("激活账号", dataSubmit));
  page.add(column({ height: "-1", backgroundColor: color.paper }, form, foot));
  return (params) => {
    opened.account = params?.primaryInfo ?? {};
  };
});

const makeCaption = (words: string) => text(words, { width: "100%", marginTop: 16 });

const makeNote = (words: string) =>
  text(words, { ...font.caption, width: "100%", textlineSpacing: 2, marginTop: 8 });

function makeQuestionList() {
  const items = QUESTIONS.map((text, index) => ({ text, value: String(index + 1) }));
  const list = new Orv.Select({ ...font.body, width: "100%", height: rowHeight.one, marginTop: 8, items });
  list.setValue("1");
  return list;
}

const SPECIAL = "~!@#$^&_+=|/?-";
const ALLOWED = /^[A-Za-z0-9~!@#$^&_+=|/?-]{12,}$/;
const NEEDED = [/[A-Z]/, /[a-z]/, /[0-9]/, /[~!@#$^&_+=|/?-]/];

const isStrong = (password: string) => ALLOWED.test(password) && NEEDED.every((kind) => kind.test(password));

interface Fault {
  words: string;
  /** Where it can be put right. */
  field?: "password" | "repeat" | "answer";
}

/** What is still wrong with the form; nothing when it can be sent. */
function findFault({ uID, password, answer, securityImage }: Activation, repeat: string): Fault | undefined {
  if (!uID) return { words: "会话已断开，请重新登录" };
  if (!isStrong(password)) return { words: `${RULE}(${SPECIAL})`, field: "password" };
  if (repeat !== password) return { words: "两次密码输入不一致", field: "repeat" };
  if (!answer) return { words: "请填写密保问题答案", field: "answer" };
  return securityImage ? undefined : { words: "请选择一张安全图片" };
}

function activate(activation: Activation, account: Account) {
  const judge = (text: string) => {
    closeWaitDialog();
    const { resultCode, resultDesc } = util.stringToJson(text) || {};
    if (resultCode === "0000")
      return diyAlert("用户激活成功，请重新登录", () => rememberAndLeave(activation.password, account));
    diyAlert((resultCode === "1000" && resultDesc) || "用户激活失败!");
  };
  const fail = (code?: string) => {
    closeWaitDialog();
    if (code) diyAlert("连接统一认证服务器超时!");
  };
  showWaitDialog();
  AjaxUtil.submit(Orv.uam.getIfUrl("ACTIVATE"), { ...activation }, AjaxUtil.TYPE_POST, judge, fail);
}

/** The sign-in page below fills in both: the new password must not stand beside another person's name. */
function rememberAndLeave(password: string, { pracct }: Account) {
  const store = userPreference();
  store.put("uamPassword", store.get("uamSavePass") === "NO" ? "" : password);
  if (pracct) store.put("uamuserid", pracct);
  Orv.page.goBack();
}
