import type { Settings } from "../core/component.ts";
import { datePatterns } from "../core/dates.ts";
import type { AddEvent } from "../core/events.ts";
import { Label } from "./label.ts";
import { Panel, type PanelSettings } from "./panel.ts";
import type { ViewEvents } from "./view.ts";

export type DateMode = "date" | "time" | "datetime";

export interface DateSettings extends PanelSettings {
  dateMode?: DateMode;
  /** How the value is written: yyyy, MM, dd, hh and mm stand for its parts. */
  displayFormat?: string;
}

export const patternOf = (mode?: string) => datePatterns[mode || "date"] ?? datePatterns.date;

/** The wheels; "onDateChange" tells the time that they stand at, and their pattern. */
export class DateView extends Panel {
  declare addEvent: AddEvent<ViewEvents & { onDateChange(time: number, pattern: string): unknown }>;

  constructor(settings?: DateSettings | string | null) {
    super(settings);
  }

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeDateView" });
  }
  setDateMode(mode?: DateMode) {
    this.store("dateMode", mode || "date", "setDateMode");
  }
}

const titles: Record<string, string> = {
  date: "请选择日期",
  time: "请选择时间",
  datetime: "请选择日期时间",
};

const LINE = "#cccccc";
/** Green and grey as in other dialogs, only a little darker on this ground. */
const wordColor = { quiet: "#5c5c5c", main: "#0a7553" };
const centred = { hAlign: "center", vAlign: "middle" } as const;

interface Answers {
  confirm: () => void;
  cancel: () => void;
}

/** What a picker dialog shows: a title, the wheels and two buttons. */
export function makePicker(
  wheels: DateView,
  mode: string | undefined,
  answers: Answers,
  wheelArea: PanelSettings = {},
) {
  const view = new Panel({ width: "100%", height: "100%", ...centred });
  const box = new Panel({
    width: 300,
    height: 260,
    backgroundColor: "#eeefef",
    borderColor: "#eeefef",
    borderWidth: 1,
    cornerRadius: 5,
    layout: "VBox",
    hAlign: "center",
  });
  const titleRow = new Panel({ width: "100%", height: 50, ...centred });
  const title = new Label({ fontSize: 18, value: titles[mode || "date"] ?? titles.date });
  titleRow.add(title);
  const area = new Panel({
    width: "100%",
    height: "100%",
    backgroundColor: "#ffffff",
    ...centred,
    ...wheelArea,
  });
  area.add(wheels);
  for (const part of [titleRow, makeLine(), area, makeLine(), makeButtons(answers)]) box.add(part);
  view.add(box);
  return { view, title };
}

const makeLine = () => new Panel({ width: "100%", height: 1, backgroundColor: LINE });

function makeButtons({ confirm, cancel }: Answers) {
  const row = new Panel({ width: "100%", layout: "HBox", ...centred });
  row.add(makeButton("取 消", cancel, wordColor.quiet));
  row.add(new Panel({ width: 1, height: 50, backgroundColor: LINE }));
  row.add(makeButton("确 认", confirm, wordColor.main));
  return row;
}

function makeButton(value: string, act: () => void, color: string) {
  const button = new Label({ value, color, height: 40, width: "100%", fontSize: 16, ...centred });
  button.addEvent("onClick", act);
  return button;
}
