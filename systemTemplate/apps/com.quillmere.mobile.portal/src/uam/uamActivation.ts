import { Orv, util } from "#framework";
import { diyAlert } from "#library/dialogs";
import { fill } from "#library/layout";
import { usePage } from "#library/page";
import { AjaxUtil } from "#library/requests";
import { userPreference } from "#library/user";
import { closeWaitDialog, showWaitDialog } from "#library/waiting";
import { makeInputRow, makePasswordRow } from "../common/signIn/inputRows.ts";
import { makeMainButton } from "../common/signIn/screenParts.ts";
import { makePictureChoice } from "./securityPictures.ts";

const RULE = "密码长度不能低于12位，密码中必须包含大写字母、小写字母、数字、特殊字符";
const QUESTIONS = ["您小学时最好的朋友？", "您自己的生日？", "您亲近人的手机号？", "您的工号？"];

/** A unified account, as the unified authentication names it when it asks for its activation. */
interface Account {
  uid?: string;
  pracct?: string;
}

/** What the user chooses for their account, under the names of the request. */
interface Activation {
  uID: string;
  password: string;
  pwdQuestionId: string;
  answer: string;
  securityImage: string;
}

/** Activates a unified account with a password, a security question and a picture of the user's own. */
export default function uamActivation() {
  const { page } = Orv;
  page.setId("_body_6");
  usePage({ isGuarded: false });
  const opened: { account: Account } = { account: {} };
  const password = makePasswordRow("请输入密码");
  const repeat = makePasswordRow("请再次输入密码");
  const question = makeQuestionList();
  const answer = makeInputRow({ emptyText: "请输入问题答案" });
  const picture = makePictureChoice();
  const tip = new Orv.Label({ width: "100%", fontSize: 13, color: "#DC2124" });

  const dataSubmit = () => {
    const activation: Activation = {
      uID: opened.account.uid ?? "",
      password: password.input.getValue(),
      pwdQuestionId: question.getValue(),
      answer: answer.input.getValue(),
      securityImage: picture.read(),
    };
    const fault = findFault(activation, repeat.input.getValue());
    tip.setValue(fault);
    if (!fault) activate(activation, opened.account);
  };

  const column = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "-1",
    overflow: "y",
    paddingLeft: 24,
    paddingRight: 24,
    paddingBottom: 16,
  });
  fill(column, [
    makeHeading(),
    makeCaption("新密码:"),
    password.row,
    repeat.row,
    makeNote(RULE),
    makeCaption("选择你的密保问题:"),
    question,
    makeCaption("答案:"),
    answer.row,
    makeCaption("选择一个安全图片:"),
    makeNote(
      "注:这是在您登录时确认当前站点的真伪，若显示的安全图片和您选择的不一致，你可能打开的是一个假站点！",
    ),
    picture.grid,
    makeCaption("您选择的图片:"),
    picture.preview,
  ]);
  const look = {
    layout: "VBox",
    width: "100%",
    paddingLeft: 24,
    paddingRight: 24,
    paddingBottom: 12,
  } as const;
  const foot = fill(new Orv.Panel({ ...look, paddingTop: 6 }), [tip, makeMainButton("激活账号", dataSubmit)]);
  const sheet = { layout: "VBox", width: "100%", height: "-1", backgroundColor: "#FFFFFF" } as const;
  page.add(fill(new Orv.Panel(sheet), [column, foot]));
  page.addEvent("onLoad", (params?: { primaryInfo?: Account }) => {
    opened.account = (util.isJson(params) && params?.primaryInfo) || {};
  });
  page.render();
}

const makeHeading = () =>
  new Orv.Label({
    value: "统一认证用户激活",
    width: "100%",
    fontSize: 20,
    fontBold: true,
    hAlign: "center",
    marginTop: 20,
  });

const makeCaption = (value: string) => new Orv.Label({ value, width: "100%", fontSize: 16, marginTop: 16 });

const makeNote = (value: string) =>
  new Orv.Label({ value, width: "100%", fontSize: 12, color: "#666666", textlineSpacing: 2, marginTop: 6 });

function makeQuestionList() {
  const items = QUESTIONS.map((text, index) => ({ text, value: String(index + 1) }));
  const look = { width: "100%", height: 48, fontSize: 16, marginTop: 8 };
  const list = new Orv.Select({ ...look, items });
  list.setValue("1");
  return list;
}

const SPECIAL = "~!@#$^&_+=|/?-";
const ALLOWED = /^[A-Za-z0-9~!@#$^&_+=|/?-]{12,}$/;
const NEEDED = [/[A-Z]/, /[a-z]/, /[0-9]/, /[~!@#$^&_+=|/?-]/];

const isStrong = (password: string) => ALLOWED.test(password) && NEEDED.every((kind) => kind.test(password));

/** What is still wrong with the form; nothing when it can be sent. */
function findFault({ uID, password, answer, securityImage }: Activation, repeat: string): string {
  if (!uID) return "会话已断开，请重新登录";
  if (!isStrong(password)) return `${RULE}(${SPECIAL})`;
  if (repeat !== password) return "两次密码输入不一致";
  if (!answer) return "请填写密保问题答案";
  return securityImage ? "" : "请选择一张安全图片";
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
