/*
 * Collects samples that fit no other page: an error message, animated buttons, a month calendar, a
 * scroll layout with several parts, a picture to draw on and a camera view. extras must be called
 * while its page is being built, because calendar adds a load handler to the current page.
 */
import { Orv, util } from "#framework";
import { Calendar } from "#plugins/calendar/calendar";

function calendar() {
  const month = new Calendar({ width: "100%" });
  const today = new Date();
  // Empty objects keep the places of entries without a note, so 值班 stays second and 会议 fifth.
  const notes = [{}, { text: "值班" }, {}, {}, { text: "会议", color: "#cc0000" }];
  // The notes are filled in when the page loads, not while the widget is built. getMonth counts
  // from 0, so January needs the 1 added.
  Orv.page.addEvent("onLoad", () => month.refreshData(today.getFullYear(), today.getMonth() + 1, notes));
  return month;
}

/**
 * Nothing really fails here: the click passes an invented message and place to the error display.
 */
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
  // The parts are 30, 60, 30 and 400 high, 520 together, so a layout of 160 has something to
  // scroll.
  const layout = new Orv.TrickyScroll({ width: "100%", height: 160 });
  layout.addNavDiv(box("栏", 30, "#DDEEE7"));
  layout.addHeadDiv(box("头", 60, "#F5F5F5"));
  layout.addTabDiv(box("标签", 30, "#EEEEEE"));
  layout.addMidContentDiv(box("内容", 400, "#FFFFFF"));
  return layout;
}

function motions() {
  const panel = new Orv.Panel({ width: "100%", height: 44, vAlign: "middle" });
  // Shared by the four animations, so that they differ in kind and not in pace.
  const times = { duration: 600, repeatCount: 1 };
  const kinds = {
    移动: new Orv.TranslateAnimation({ ...times, fromX: 0, toX: 40 }),
    淡出: new Orv.AlphaAnimation({ ...times, fromAlpha: 1, toAlpha: 0 }),
    放大: new Orv.ScaleAnimation({ ...times, fromX: 1, toX: 1.4, fromY: 1, toY: 1.4 }),
    旋转: new Orv.RotateAnimation({ ...times, fromDegrees: 0, toDegrees: 360 }),
  };
  for (const [value, animation] of Object.entries(kinds)) {
    const button = new Orv.Button({ value, marginRight: 8 });
    animation.setRepeatMode(Orv.Animation.REVERSE);
    // startAnimation is called without saying which animation is meant, so each button gets just
    // one.
    button.addAnimation(animation);
    button.addEvent("onClick", () => button.startAnimation());
    panel.add(button);
  }
  return panel;
}

export const extras = () => [
  error(),
  motions(),
  calendar(),
  scroll(),
  new Orv.NativeImageGraffiti({ src: "/images/main/develop.png", width: 120, height: 90 }),
  new Orv.Camera({ width: 160, height: 90 }),
];
