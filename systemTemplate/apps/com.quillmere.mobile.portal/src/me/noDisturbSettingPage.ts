import { Orv, setTimeout, toast, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { ask, diyAlert } from "#library/looks/dialogs";
import { column, fill, picture, row } from "#library/looks/layout";
import { EDGE } from "#library/looks/look";
import { makeGroup, makeRow, makeSettings, makeValue } from "#library/looks/settingRows";
import { definePage } from "#library/page";
import { hasUnifiedLogin } from "#library/people/user";
import { askOa, readBareText, submitToOa } from "#library/services/askOa";

const LABEL = "消息免打扰设置开关";
const NETWORK = "网络错误，请稍后再试!";
const TIME_TO_READ = 500;

interface QuietTime {
  nodisturbstart: string;
  nodisturbend: string;
}

/** The hours of the day in which the phone tells of no messages. The message service keeps them. */
export default definePage("/me/noDisturbSettingPage.html", { title: "消息免打扰时间设置" }, (page) => {
  const type = hasUnifiedLogin() ? "uam" : "oa";
  /** What was sent without an answer may be saved, too. */
  const state: { saved?: QuietTime; mayBeSaved?: boolean } = {};
  const isOn = new Orv.SwitchButton({ description: LABEL, switchStatus: false });
  const start = makeTimeRow("开始时间");
  const end = makeTimeRow("结束时间");

  const save = () => {
    const wanted = { nodisturbstart: start.read(), nodisturbend: end.read() };
    const { nodisturbstart, nodisturbend } = wanted;
    if (nodisturbstart === nodisturbend) return diyAlert("开始和结束必须设置不同时间!");
    if (state.saved?.nodisturbstart === nodisturbstart && state.saved.nodisturbend === nodisturbend)
      return diyAlert("请设置新的时间!");
    const read = (answer: unknown) => {
      const isSaved = readBareText(answer) === "success";
      if (isSaved) state.saved = wanted;
      diyAlert(isSaved ? "设置成功" : "设置失败");
    };
    const fail = () => {
      state.mayBeSaved = true;
      diyAlert(NETWORK);
    };
    submitToOa("SETNODISTURB", { postData: { ...wanted, type } }, read, fail);
  };
  const times = column(
    { display: "none" },
    makeGroup([start.panel, end.panel]),
    row({ padding: [8, EDGE] }, makeMainButton("保存", save)),
  );

  const fetchSaved = (onSaved: (saved?: QuietTime) => void, onFailure: () => void) => {
    // No record at all says nothing about what is saved.
    const read = (answer: any) => (util.isJson(answer) ? onSaved(readQuietTime(answer.data)) : onFailure());
    askOa("GETNODISTURB", { postData: { type } }, read, onFailure);
  };
  const close = () => {
    const stayOn = (words: string) => {
      isOn.setSwitchStatus(true);
      diyAlert(words);
    };
    const succeed = () => {
      toast("关闭消息免打扰时间成功!");
      times.setDisplay(false);
      Object.assign(state, { saved: undefined, mayBeSaved: false });
    };
    const read = (answer: unknown) => {
      if (String(answer) === "true") return succeed();
      const refuse = () => stayOn("关闭消息免打扰时间失败!");
      // An earlier try without an answer may have left nothing to close.
      fetchSaved((saved) => (saved ? refuse() : succeed()), refuse);
    };
    submitToOa("CLOSENODISTURB", { postData: { type } }, read, () => stayOn(NETWORK));
  };
  isOn.onChange("onChange", (_former, status) => {
    if (status === "true") return times.setDisplay(true);
    if (!state.saved && !state.mayBeSaved) return times.setDisplay(false);
    ask({
      content: "确认要关闭消息免打扰时间吗？",
      onSure: close,
      onCancel: () => isOn.setSwitchStatus(true),
    });
  });
  fill(page, [makeSettings(makeGroup([makeRow({ label: LABEL, end: isOn })]), times)]);

  return () => {
    const leave = () => {
      toast("获取消息免打扰时间设置失败!");
      setTimeout(TIME_TO_READ, () => page.goBack());
    };
    const show = (saved?: QuietTime) => {
      if (!saved) return;
      start.show(saved.nodisturbstart);
      end.show(saved.nodisturbend);
      state.saved = saved;
      isOn.setSwitchStatus(true);
      times.setDisplay(true);
    };
    fetchSaved(show, leave);
  };
});

/** Seconds may follow the minutes; without both times there is no quiet time. */
function readQuietTime(data: Partial<QuietTime> | undefined): QuietTime | undefined {
  const [nodisturbstart, nodisturbend] = [data?.nodisturbstart, data?.nodisturbend].map((time) =>
    String(time ?? "").slice(0, 5),
  );
  return nodisturbstart && nodisturbend ? { nodisturbstart, nodisturbend } : undefined;
}

/** A time of the day, chosen in a picker. */
function makeTimeRow(label: string) {
  const now = new Date();
  const state = {
    time: [now.getHours(), now.getMinutes()].map((part) => String(part).padStart(2, "0")).join(":"),
  };
  const value = makeValue(state.time);
  const show = (time: string) => {
    state.time = time;
    value.setValue(time);
  };
  const choose = () => {
    const dialog = new Orv.DateDialog({ dateMode: "time", value: state.time });
    dialog.addEvent("onOkClick", show);
    dialog.show();
  };
  const end = row({ width: "-2" }, value, picture("/images/me/time_edit.png", 18, { marginLeft: 8 }));
  return { panel: makeRow({ label, end, onClick: choose }), read: () => state.time, show };
}
