import { test } from "vitest";
import { Orv } from "#framework";
import { compare, timed } from "../../tests/measure.ts";
import { startPhone } from "../../tests/phone.ts";

const COUNT = 1000;

let list: InstanceType<typeof Orv.ListView>;

function page() {
  const row = new Orv.Panel({ width: "100%", minHeight: 56, vAlign: "middle", paddingLeft: 12 });
  const words = new Orv.Panel({ layout: "VBox", width: "-1" });
  words.add(new Orv.Label({ tag: "title", fontSize: 15, width: "100%" }));
  words.add(new Orv.Label({ tag: "office", fontSize: 12, color: "#888888" }));
  row.add(words);
  row.add(new Orv.Label({ tag: "urgency", width: 60, hAlign: "center", color: "#0C8760" }));
  list = new Orv.ListView({ width: "100%", height: "100%", refreshType: "all" });
  list.setTemplate(row);
  Orv.page.add(list);
  Orv.page.render();
}

/** Builds the same elements from their classes, styles and texts. */
function copy(element: Element): HTMLElement {
  const made = document.createElement("div");
  made.className = element.className;
  made.style.cssText = element.getAttribute("style") ?? "";
  if (element.children.length === 0) made.textContent = element.textContent;
  else for (const child of element.children) made.append(copy(child));
  return made;
}

test("1,000 rows by setItems", async () => {
  const phone = await startPhone({ page: "/list.html", pages: { "/list.html": page } });
  const { element, world } = phone.phone.stack.top!;
  const rows = element.querySelector(".rows")!;
  const items = Array.from({ length: COUNT }, (_, index) => ({
    title: `关于第 ${index} 号文件的通知`,
    office: "办公室",
    urgency: String(index),
  }));
  const fill = () => world.run(() => list.setItems(items));
  fill();
  const model = rows.cloneNode(true) as Element;
  const clear = () => {
    rows.replaceChildren();
    void element.scrollHeight;
  };
  const measure = (work: () => void) => {
    clear();
    return timed(() => {
      work();
      void rows.scrollHeight;
    });
  };
  await compare(
    "1,000 rows by setItems against DOM by hand",
    1.3,
    () => measure(fill),
    () => measure(() => rows.append(...[...model.children].map(copy))),
  );
});
