/*
 * Checks labels, buttons, panels and animations through the framework's own classes, each on a
 * fresh blank page. Widgets are made and added inside `run`, and the outcome is then read from the
 * drawn elements, from the widgets' getters or from a list that the handlers fill.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";

test("a text stays as it is, and on one line its breaks become blanks", async () => {
  const { person, run } = await openBlankPage();
  const text = "a  <b>b</b>\n&amp;";
  const labels = run(() => {
    const made = [{}, { singleLine: true }, { numberOfLines: 1 }].map(
      (settings) => new Orv.Label({ ...settings, value: text }),
    );
    for (const label of made) Orv.page.add(label);
    return made;
  });
  const shown = () => [...person.screen.querySelectorAll(".label")].map(({ textContent }) => textContent);
  // The text has one break, so replacing the first is enough. The double blank, the tags and the
  // `&amp;` must come out as written, which shows that the value is never parsed as HTML.
  const oneLine = text.replace("\n", " ");
  expect(shown()).toEqual([text, oneLine, oneLine]);
  labels[0].setSingleLine(true);
  labels[1].setSingleLine(false);
  expect(shown()).toEqual([oneLine, text, oneLine]);
  // Joining the lines concerns the display alone; the value keeps its break, so switching back can
  // restore it.
  expect(labels.map((label) => label.getValue())).toEqual([text, text, text]);
});

test("an event is told once, to the handler registered last", async () => {
  const { person, run } = await openBlankPage();
  const heard: string[] = [];
  run(() => {
    const label = new Orv.Label({ value: "hold me" });
    label.addEvent("onClickHold", () => heard.push("first"));
    label.addEvent("onClickHold", () => heard.push("second"));
    Orv.page.add(label);
    // Registering after the label is on the page must still replace the earlier handler.
    label.addEvent("onClickHold", () => heard.push("third"));
  });
  await person.holds("hold me");
  expect(heard).toEqual(["third"]);
});

test("Enter and the space bar tap, but nothing taps what is disabled", async () => {
  const { person, run } = await openBlankPage();
  const heard: string[] = [];
  run(() => {
    for (const value of ["on", "off"]) {
      const button = new Orv.Button({ value, disabled: value === "off" });
      button.addEvent("onClick", () => heard.push(value));
      Orv.page.add(button);
    }
  });
  for (const words of ["on", "off"]) {
    const button = await person.sees(words);
    // The disabled button keeps its role and its place in the tab order.
    expect([button.role, button.tabIndex]).toEqual(["button", 0]);
    for (const key of ["Enter", " "]) button.dispatchEvent(new KeyboardEvent("keydown", { key }));
  }
  await person.settles();
  expect(heard).toEqual(["on", "on"]);
});

test.each(["absolute", "relative"] as const)("a panel (%s) moves and stays there", async (position) => {
  const { person, run } = await openBlankPage();
  const panel = run(() => {
    const moved = new Orv.Panel({ width: 50, height: 50, position, marginTop: 10 });
    Orv.page.add(moved);
    Orv.page.add(new Orv.Label({ value: "beside" }));
    return moved;
  });
  const neighbour = await person.sees("beside");
  const before = neighbour.offsetTop;
  // The second move comes before the first need have arrived: it replaces the left of 30 with 40
  // but must leave the top of 100 alone.
  panel.moveTo(30, 100, 10);
  panel.moveToX(40);
  await vi.waitFor(() => expect([panel.getLeft(), panel.getTop()]).toEqual([40, 100]));
  // `layOut` builds a style from the whole content, so a place that was kept only on the element
  // could be lost with a change of colour. The neighbour must not shift either.
  panel.setBackgroundColor("#FF0000");
  expect([panel.getLeft(), panel.getTop(), neighbour.offsetTop]).toEqual([40, 100, before]);
});

test("an animation tells its start, each further round and its end", async () => {
  const { person, run } = await openBlankPage();
  const heard: string[] = [];
  run(() => {
    const label = new Orv.Label({ value: "fading" });
    // A repeat count of 2 means three rounds: 0 to 1, back to 0, and to 1 again. `play` counts 2,
    // 1, 0, telling a repeat twice before the end, and the last frame stays at opacity 1.
    const fade = new Orv.AlphaAnimation({ fromAlpha: 0, toAlpha: 1, duration: 20, repeatCount: 2 });
    fade.setRepeatMode(Orv.Animation.REVERSE);
    for (const name of ["Start", "Repeat", "End"] as const)
      fade.addEvent(`onAnimation${name}`, () => heard.push(name));
    label.addAnimation(fade);
    Orv.page.add(label);
    label.startAnimation();
  });
  await vi.waitFor(() => expect(heard).toEqual(["Start", "Repeat", "Repeat", "End"]));
  expect(getComputedStyle(await person.sees("fading")).opacity).toBe("1");
});
