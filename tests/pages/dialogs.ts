import { confirm, Orv } from "#framework";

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

export const dialogs = () => [
  opener("一行提示", () => Orv.alert("操作成功")),
  opener("长提示", () => Orv.alert("请在规定时间内办理待办公文。".repeat(30))),
  opener("确认", () => confirm("确定要退回该公文吗?")),
  opener("系统对话框", showSystemDialog),
  opener("带输入框", showField),
  opener("带标题和输入框", showFramedField),
];
