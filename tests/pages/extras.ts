import { Orv, util } from "#framework";
import { Calendar } from "#plugins/calendar/calendar";

function calendar() {
  const month = new Calendar({ width: "100%" });
  const today = new Date();
  const notes = [{}, { text: "值班" }, {}, {}, { text: "会议", color: "#cc0000" }];
  Orv.page.addEvent("onLoad", () => month.refreshData(today.getFullYear(), today.getMonth() + 1, notes));
  return month;
}

function error() {
  const button = new Orv.Button({ value: "页面错误" });
  const place = { currAppId: "app", url: "/a.html", line: 12, jsDebugEnable: true };
  const src = "/systemTemplate/apps/com.quillmere.mobile.portal/src/main/mainPage.ts:12";
  const msg = "Cannot read properties of undefined (reading 'length')";
  button.addEvent("onClick", () => util.showErrorMsg({ ...place, msg, src }));
  return button;
}

function scroll() {
  const box = (value: string, height: number, backgroundColor: string) => {
    const panel = new Orv.Panel({ width: "100%", height, backgroundColor });
    panel.add(new Orv.Label({ value }));
    return panel;
  };
  const layout = new Orv.TrickyScroll({ width: "100%", height: 160 });
  layout.addNavDiv(box("栏", 30, "#DDEEE7"));
  layout.addHeadDiv(box("头", 60, "#F5F5F5"));
  layout.addTabDiv(box("标签", 30, "#EEEEEE"));
  layout.addMidContentDiv(box("内容", 400, "#FFFFFF"));
  return layout;
}

export const extras = () => [
  error(),
  calendar(),
  scroll(),
  new Orv.NativeImageGraffiti({ src: "/images/main/develop.png", width: 120, height: 90 }),
  new Orv.Camera({ width: 160, height: 90 }),
];
