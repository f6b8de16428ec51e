/*
 * Builds samples of text fields, text areas, password entry and pictures, in the states that are
 * easy to break: empty, filled, read-only, scaled and failing to load.
 */
import { Orv } from "#framework";

const PICTURE = "/images/me/time_edit.png";

/**
 * Sets widgets side by side in one panel of full width. The controls page imports it too, so a
 * change here also moves the samples there.
 */
export function row(...widgets: InstanceType<typeof Orv.View>[]) {
  const panel = new Orv.Panel({ width: "100%", vAlign: "middle" });
  for (const widget of widgets) panel.add(widget);
  return panel;
}

/**
 * The pictures share one source, so that only size and scaling differ. Of the two that point to
 * /none.png, one names a picture to show instead and the other has just its background colour.
 */
export const inputs = () => [
  new Orv.Text({ emptyText: "文字", width: "100%", returnType: "search" }),
  new Orv.Text({ emptyText: "密码", width: "100%", inputType: "password", value: "secret" }),
  new Orv.Text({ emptyText: "数字", width: "100%", inputType: "number", emptyTextColor: "#0C8760" }),
  row(
    new Orv.Label({ value: "合同编号 " }),
    new Orv.Text({ class: "orv-text-under-line", value: "2026" }),
    new Orv.Label({ value: " 第 " }),
    new Orv.Text({ class: "orv-text-under-line", emptyText: "编号" }),
    new Orv.Label({ value: " 号" }),
  ),
  new Orv.TextArea({ emptyText: "请输入意见", width: "100%", height: 90 }),
  new Orv.TextArea({ emptyText: "带图标", width: "100%", height: 60, icon: PICTURE }),
  new Orv.Text({ value: "只读", width: "100%", readonly: "true" }),
  new Orv.EncryptText({ width: "100%", emptyText: "交易密码" }),
  new Orv.EncryptKeyboard({ fontSize: 24 }),
  row(
    new Orv.Image({ src: PICTURE }),
    new Orv.Image({ src: PICTURE, width: 60, height: 30 }),
    new Orv.Image({
      src: PICTURE,
      width: 60,
      height: 30,
      scaleType: "fitCenter",
      backgroundColor: "#EEEEEE",
    }),
    new Orv.Image({ src: PICTURE, width: 60, height: 30, scaleType: "fillCenter", circleClip: "true" }),
    new Orv.Image({ src: "/none.png", width: 40, height: 30, backgroundColor: "#EEEEEE" }),
    new Orv.Image({ src: "/none.png", width: 40, height: 40, loadErrorImg: PICTURE }),
    new Orv.Image({ qrCodeString: "https://example.com/", width: 80, height: 80 }),
  ),
];
