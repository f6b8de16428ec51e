/*
 * Checks what input widgets send and what they keep. `sentBy` renders a widget and returns only
 * the calls made by the later changes. The keypad and the choice groups get small harnesses of
 * their own, `open` and `group`, which raise clicks by calling back with a widget's id and the
 * event name.
 */
import { describe, expect, test } from "vitest";
import { Orv } from "#framework";
import { type RecordedCall, recordingWorld } from "#tests/bridge";

type Widget = InstanceType<typeof Orv.View>;

/** Renders the widgets and gives back what their later changes send. */
function sentBy<T extends Widget>(
  make: () => T,
  act: (widget: T) => void,
  answer?: (call: RecordedCall) => string,
) {
  const { run, taken } = recordingWorld(answer);
  run(() => {
    const widget = make();
    Orv.page.add(widget);
    Orv.page.render();
    // Throws away the calls made by rendering, so that only those of `act` are returned.
    taken();
    act(widget);
  });
  return taken().map(({ second }) => second);
}

test("pictures and inputs send their changes", () => {
  const image = () => new Orv.Image({ scaleType: "center" });
  const sent = sentBy(image, (picture) => {
    // Without a scale type "fitXY" is sent, yet the stored "center" stays as it was.
    picture.setSrc("/a.png");
    expect(picture.content.scaleType).toBe("center");
    picture.setSrc("/a.png", "fitCenter");
    // This value is stored but not sent, and the empty tint colour below is ignored, so five
    // changes give three calls.
    picture.setCacheable(true);
    picture.setTintColor("");
    picture.setCircleClip(true);
  });
  expect(sent).toEqual([
    { method: "setSrc", value: { src: "/a.png", scaleType: "fitXY" } },
    { method: "setSrc", value: { src: "/a.png", scaleType: "fitCenter" } },
    { method: "setCircleClip", value: true },
  ]);
  const typed = sentBy(
    () => new Orv.Text(),
    (text) => {
      text.setReadonly(true);
      text.setEmptyTextColor("");
      text.setRequestFocus();
    },
  );
  expect(typed).toEqual([{ method: "setReadonly", value: true }, { method: "setRequestFocus" }]);
});

test("a picture goes into the album only when there is one", () => {
  const save = (src: string) => {
    let isSaved = false;
    // Plays the device: it answers the question for the source with `src` and everything else with
    // "true".
    const answer = ({ second }: RecordedCall) => (second?.method === "getSrc" ? src : "true");
    const sent = sentBy(
      () => new Orv.Image(),
      (picture) => {
        isSaved = picture.saveIntoAlbum();
      },
      answer,
    );
    return [isSaved, sent.length];
  };
  // An empty source ends the attempt after the one question; with a path the saving itself is the
  // second call.
  expect(save("")).toEqual([false, 1]);
  expect(save("/a.png")).toEqual([true, 2]);
  // Before rendering the answer is false even though a source is set.
  recordingWorld().run(() => expect(new Orv.Image({ src: "/a.png" }).saveIntoAlbum()).toBe(false));
});

describe("the masked keypad", () => {
  const open = (isKBRandom?: boolean) => {
    const { run, callback, calls } = recordingWorld();
    const keyboard = run(() => {
      const made = new Orv.EncryptKeyboard({ isKBRandom });
      Orv.page.add(made);
      Orv.page.render();
      return made;
    });
    // Collects the labels depth first, which is the order of the keys on screen. The delete key
    // has a picture for a face and so is missing from the list.
    const texts = (widget: Widget): Widget[] =>
      widget.content.constructionInfo?.model === "NativeLabel"
        ? [widget]
        : widget.children.flatMap((child) => texts(child as Widget));
    const keys = run(() => texts(Orv.get("encryptText3"))).map((face) => String(face.content.value));
    const press = (key: string) => {
      const face = run(() => texts(Orv.get("encryptText3"))).find(({ content }) => content.value === key);
      // The click handler belongs to the key's panel, so the event is raised for the label's
      // parent.
      callback(`${face?.parent}onClick`, []);
    };
    const [display] = keyboard.children as Widget[];
    return { keyboard, keys, press, shown: () => display.content.value, run, callback, calls };
  };

  test("holds each digit once, in order or shuffled", () => {
    expect(open(false).keys).toEqual([..."0123456789", "完成"]);
    // Digits sort before Chinese characters, so the sorted keys equal the unshuffled list.
    expect(open().keys.sort()).toEqual([..."0123456789", "完成"]);
  });

  test("shows stars only, and nothing of the entry crosses the bridge", () => {
    const { keyboard, press, shown, callback, calls } = open(false);
    // A tap on the field opens the keypad, and the caret shows even with nothing entered.
    callback(`${keyboard.modelId}onClick`, []);
    expect(shown()).toBe("|");
    for (const key of ["4", "7"]) press(key);
    expect(shown()).toBe("**|");
    press("完成");
    expect([shown(), keyboard.getValue()]).toEqual(["**", "47"]);
    keyboard.setValue("1234");
    expect([shown(), keyboard.getValue()]).toEqual(["****", "1234"]);
    // The quotes in the pattern matter: bare digits could turn up inside an id or a size, whereas
    // a quoted match is the whole entry.
    expect(JSON.stringify([calls, keyboard])).not.toMatch(/"(47|1234)"/);
  });
});

describe("choices", () => {
  const items = [
    { text: "办件", value: 1 },
    { text: "阅件", value: "2" },
  ];
  /** A group with a way to tap its rows and a list of what it told. */
  function group<T extends InstanceType<typeof Orv.Radio | typeof Orv.CheckBox>>(make: () => T) {
    const { run, callback } = recordingWorld();
    const heard: unknown[][] = [];
    const made = run(make);
    made.addEvent("onChange", (...values) => heard.push(values));
    const tap = (index: number) => callback(`${made.children[index].modelId}onClick`, []);
    // The mark is the second child of a row's first child; it's visible when the row is chosen.
    const marks = () => made.children.map((row) => (row.children[0].children[1] as Widget).getVisibility());
    return { made, heard, tap, marks, run };
  }

  test("a radio group has one choice, which a tap moves but doesn't take back", () => {
    // The number 1 in the list matches the text "1", so values are compared as texts.
    const { made, heard, tap, marks, run } = group(() => new Orv.Radio({ items, value: "1" }));
    expect(marks()).toEqual([true, false]);
    tap(1);
    tap(1);
    // Two taps on the same row give one event, with the old value first and the new one second.
    expect([heard, made.getValue(), marks()]).toEqual([[["1", "2"]], "2", [false, true]]);
    // A value set by code clears the marks without raising `onChange`, so the count stays 1.
    run(() => made.setValue(""));
    expect([heard.length, marks()]).toEqual([1, [false, false]]);
    // The text "true" locks the group just as the value does.
    made.setReadonly("true");
    tap(0);
    expect(made.getValue()).toBe("");
  });

  test("two groups made from one list don't share their rows", () => {
    recordingWorld().run(() => {
      const [one, other] = [new Orv.Radio({ items }), new Orv.Radio({ items })];
      expect(one.children[0].content.modelId).not.toBe(other.children[0].content.modelId);
      // The caller's list must not gain keys, or a second group made from it would find the first
      // one's traces.
      expect(Object.keys(items[0])).toEqual(["text", "value"]);
    });
  });

  test("a check-box group tells the order of checking and answers in the order of its rows", () => {
    const { made, heard, tap, marks, run } = group(
      () => new Orv.CheckBox({ items, value: "1", splitChar: ";" }),
    );
    // Starting from "1", the taps check row 1 ("1,2"), uncheck row 0 ("2") and check it again
    // ("2,1").
    for (const index of [1, 0, 0]) tap(index);
    expect(heard).toEqual([
      ["1", "1,2"],
      ["1,2", "2"],
      ["2", "2,1"],
    ]);
    // The events join with a comma in the order of checking; `getValue` uses `splitChar` and the
    // order of the rows.
    expect(made.getValue()).toBe("1;2");
    run(() => made.setValue(""));
    tap(1);
    expect(heard.at(-1)).toEqual(["", "2"]);
    made.setReadonly(true);
    tap(0);
    expect(marks()).toEqual([false, true]);
    // Being read-only stops taps, not changes made by code.
    run(() => made.setValue("1"));
    expect(marks()).toEqual([true, false]);
    // An item whose value is already there replaces that row's text in its place, so there are
    // still two rows.
    run(() => made.addItem({ text: "新", value: "1" }));
    expect(made.children.map((row) => (row.children[1] as Widget).content.value)).toEqual(["新", "阅件"]);
  });
});

test("date inputs write their value in their own pattern and keep the whole date for the wheels", () => {
  recordingWorld().run(() => {
    const now = new Date();
    const day = new Orv.DateInput({
      value: "2026-05-01 09:30",
      dateMode: "datetime",
      displayFormat: "MM.dd",
    });
    // The field shows the date cut down to its pattern, while the wheels keep the full date and
    // time.
    expect([day.getValue(), day.dateView.content.value]).toEqual(["05.01", "2026-05-01 09:30"]);
    day.setValue("05.02", "2026-05-02 10:00");
    expect([day.getValue(), day.dateView.content.value]).toEqual(["05.02", "2026-05-02 10:00"]);
    day.setDateMode("time");
    // Only the shape is checked, not the time itself.
    expect(day.getValue()).toMatch(/^\d\d:\d\d$/);
    expect(day.dateView.content.displayFormat).toBe("hh:mm");
    expect(new Orv.DateInput().getValue()).toBe(
      [now.getFullYear(), now.getMonth() + 1, now.getDate()]
        .map((part) => `${part}`.padStart(2, "0"))
        .join("-"),
    );
  });
});
