/*
 * Measures the framework against plain DOM work on the same elements: opening a long page, and
 * changing many labels. Each side returns its own time to `compare`, and reads `scrollHeight`
 * before the clock stops so that layout is counted. Building the model, closing pages and removing
 * copies stay outside the measured time.
 */
import { test } from "vitest";
import { Orv } from "#framework";
import { compare, timed } from "#tests/measure";
import { startPhone } from "#tests/phone";

const ROWS = 1000;

function row(index: number) {
  const panel = new Orv.Panel({ width: "100%", height: 56, vAlign: "middle", paddingLeft: 12 });
  const words = new Orv.Panel({ layout: "VBox", width: "-1" });
  words.add(
    new Orv.Label({ value: `关于第 ${index} 号文件的通知`, fontSize: 15, singleLine: "true", width: "100%" }),
  );
  words.add(new Orv.Label({ value: "办公室", fontSize: 12, color: "#888888" }));
  panel.add(words);
  panel.add(new Orv.Label({ value: `${index}`, width: 60, hAlign: "center", color: "#0C8760" }));
  return panel;
}

/**
 * Filled while `manyLabels` runs, in the order in which the labels are added to the page.
 */
const labels: { setValue(value: unknown): void }[] = [];

function longPage() {
  const list = new Orv.Panel({ layout: "VBox", width: "100%", height: "-1", overflow: "y" });
  for (let index = 0; index < ROWS; index++) list.add(row(index));
  Orv.page.add(list);
  Orv.page.render();
}

function manyLabels() {
  for (let index = 0; index < 2000; index++) {
    const label = new Orv.Label({ value: "0" });
    labels.push(label);
    Orv.page.add(label);
  }
  Orv.page.render();
}

/** Resolves when nothing covers the page any more. What it does when it has opened comes a frame later. */
const shown = ({ element }: { element: Element }) =>
  new Promise<void>((done) => {
    const watch = new MutationObserver(() => {
      if (element.matches(".covered")) return;
      watch.disconnect();
      done();
    });
    // Has to watch before the class changes. `open` appends the page at once but uncovers it in a
    // later step, so a call right after it is in time.
    watch.observe(element, { attributeFilter: ["class"] });
  });

/** Builds the same elements from their classes, styles and texts, without the framework. */
function copy(element: Element): HTMLElement {
  const made = document.createElement("div");
  made.className = element.className;
  made.style.cssText = element.getAttribute("style") ?? "";
  // Only elements without children get a text; setting it on a parent would replace the children.
  if (element.children.length === 0) made.textContent = element.textContent;
  else for (const child of element.children) made.append(copy(child));
  return made;
}

test("opening a page of 1,000 rows", async () => {
  const phone = await startPhone({
    page: "/first.html",
    pages: { "/first.html": () => Orv.page.render(), "/long.html": longPage },
  });
  const { stack, frame } = phone.phone;
  /** The rows beyond the first ones come when the page is shown, or when page code asks for a widget of theirs. */
  const open = async (isWhole: boolean) => {
    stack.open("com.quillmere.mobile.portal", { url: "/long.html" });
    await shown(stack.top!);
    // No widget has this id, so `find` keeps drawing until no panel is left undrawn, and then
    // finds nothing.
    if (isWhole) stack.top!.find("the last one");
    void stack.top!.element.scrollHeight;
    return stack.top!;
  };
  const close = async () => {
    // The page is uncovered before its animation and its load event are over. Waiting here, and
    // again after `goBack`, keeps the rest of one round out of the next one's time.
    await stack.settled;
    stack.goBack(stack.top!, {});
    await stack.settled;
  };
  const measureOpening = (isWhole: boolean) => async () => {
    const start = performance.now();
    await open(isWhole);
    const time = performance.now() - start;
    await close();
    return time;
  };
  // The model is plain data, read outside the measured time.
  const model = (await open(true)).element.cloneNode(true) as Element;
  await close();
  const byHand = () => {
    let made: HTMLElement;
    const time = timed(() => {
      made = copy(model);
      frame.pages.append(made);
      void made.scrollHeight;
    });
    made!.remove();
    return time;
  };
  await compare("page of 1,000 rows against DOM by hand", 1.5, measureOpening(false), byHand);
  await compare("the same with all rows drawn at once", 2.5, measureOpening(true), byHand);
});

test("2,000 changes of labels", async () => {
  const phone = await startPhone({ page: "/labels.html", pages: { "/labels.html": manyLabels } });
  const { element, world } = phone.phone.stack.top!;
  // In document order, so `drawn[index]` and `labels[index]` are meant to be the same label.
  const drawn = [...element.querySelectorAll(".label")];
  // Both sides write to the same labels and share this counter, so each round writes another text
  // than the round before, whichever side that was.
  let count = 0;
  const change = (set: (index: number, text: string) => void) =>
    timed(() => {
      const text = String(count++);
      for (let index = 0; index < drawn.length; index++) set(index, text);
      void element.scrollHeight;
    });
  // The `setValue` calls go through `world.run`, as a page's own code does when `OpenPage` loads
  // it.
  await compare(
    "2,000 setValue calls against text changes",
    1.1,
    () => world.run(() => change((index, text) => labels[index].setValue(text))),
    () => change((index, text) => (drawn[index].textContent = text)),
  );
});
