/*
 * Shows a button for each kind of dialog: the library's alerts, questions and choices as well as
 * the framework's own dialogs. Nothing opens until its button is clicked, and most openers build
 * their dialog anew at each click. Answers have no further effect here, since the handlers are
 * empty or left out.
 */
import { confirm, Orv } from "#framework";
import { chooseOne } from "#library/looks/chooseOne";
import {
  ask,
  diyAlert,
  diyAlertWithTitle,
  noticeAlertWithTitle,
  showDevelopDialog,
} from "#library/looks/dialogs";
import { showProgressDialog } from "#library/looks/waiting";

/**
 * The function itself is handed over, not its result; calling it here would open every dialog
 * while the page is being built.
 */
function opener(value: string, open: () => void) {
  const button = new Orv.Button({ value, width: "100%" });
  button.addEvent("onClick", open);
  return button;
}

function showSystemDialog() {
  const dialog = new Orv.Dialog();
  dialog.setIcon("/images/me/camera.png");
  dialog.setTitle("拍照权限");
  dialog.setText("需要使用相机扫描二维码。");
  dialog.setButtonTitles("允许", "拒绝");
  dialog.show();
}

/**
 * Builds a new box at each call, because both dialogs with a field use it and each needs a view of
 * its own.
 */
function fieldBox() {
  const box = new Orv.Panel({
    layout: "VBox",
    width: 280,
    backgroundColor: "#FFFFFF",
    cornerRadius: 5,
    paddingLeft: 16,
    paddingRight: 16,
    paddingTop: 16,
    paddingBottom: 16,
  });
  box.add(new Orv.Text({ emptyText: "请输入编号", width: "100%" }));
  return box;
}

/**
 * Unlike the framed dialog below, this one has no title and gets its setting for touches outside
 * through the constructor, as the string "true".
 */
function showField() {
  const dialog = new Orv.CustomDialog({ canceledOnTouchOutside: "true" });
  dialog.setView(fieldBox());
  dialog.show();
}

function showFramedField() {
  const dialog = new Orv.ModelDialog();
  dialog.setTitle("公文编号");
  dialog.setCanceledOnTouchOutside(true);
  dialog.setView(fieldBox());
  dialog.show();
}

/**
 * The last name is far longer than the others, to show how an option copes with it. Joined three
 * times, the list gives nine options for the long choice.
 */
const departments = ["集团办公室", "财务部", "安全环保部（应急指挥中心、消防与职业健康办公室）"];

/**
 * The repeated sentences test long texts: 14 characters make 168 when repeated 12 times and 420
 * when repeated 30 times.
 */
export const dialogs = () => [
  opener("说一句", () => diyAlert("验证码错误")),
  opener("说很多", () => diyAlert("请在规定时间内办理待办公文。".repeat(12))),
  opener("问", () => ask({ content: "确定要打开此文件?", onSure: () => {} })),
  opener("问危险的", () =>
    ask({
      content: "确认要删除所有消息吗？删除后不能恢复。",
      sure: "删除",
      isDangerous: true,
      onSure: () => {},
    }),
  ),
  opener("有标题", () => diyAlertWithTitle("提交留言", "您的留言已提交，工作人员会尽快回复。")),
  opener("通知", () => noticeAlertWithTitle("系统维护", "今晚八点开始", "/images/login/logo.png")),
  opener("敬请期待", showDevelopDialog),
  opener("进度", () => showProgressDialog("正在更新...")),
  opener("选一个", () => chooseOne({ title: "请选择部门", options: departments, onChoose: () => {} })),
  opener("从很多里选", () =>
    chooseOne({ title: "请选择", options: departments.concat(departments, departments), onChoose: () => {} }),
  ),
  opener("一行提示", () => Orv.alert("操作成功")),
  opener("长提示", () => Orv.alert("请在规定时间内办理待办公文。".repeat(30))),
  opener("确认", () => confirm("确定要退回该公文吗?")),
  opener("系统对话框", showSystemDialog),
  opener("带输入框", showField),
  opener("带标题和输入框", showFramedField),
];
