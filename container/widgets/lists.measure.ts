/*
 * Weighs a list of 1,000 rows in two ways: the time that setItems needs against cloning the same
 * DOM by hand, and the memory held after many visits to the list's page against few. Both tests
 * build the list with makeList and fill it from the shared items. The timing test first fills the
 * list once, since copyRows needs finished rows as its model.
 */
import { test } from "vitest";
import { Orv } from "#framework";
import { compare, judge, measureMemory, timed } from "#tests/measure";
import { startPhone } from "#tests/phone";

const COUNT = 1000;
const items = Array.from({ length: COUNT }, (_, index) => ({
  title: `关于第 ${index} 号文件的通知`,
  office: "办公室",
  urgency: String(index),
}));

function makeList() {
  const row = new Orv.Panel({ width: "100%", minHeight: 56, vAlign: "middle", paddingLeft: 12 });
  const words = new Orv.Panel({ layout: "VBox", width: "-1" });
  words.add(new Orv.Label({ tag: "title", fontSize: 15, width: "100%" }));
  words.add(new Orv.Label({ tag: "office", fontSize: 12, color: "#888888" }));
  row.add(words);
  row.add(new Orv.Label({ tag: "urgency", width: 60, hAlign: "center", color: "#0C8760" }));
  row.add(new Orv.Image({ src: "/images/app.png", width: 20, height: 20 }));
  const list = new Orv.ListView({ width: "100%", height: "100%", refreshType: "all" });
  list.setTemplate(row);
  Orv.page.add(list);
  Orv.page.render();
  return list;
}

/** The same rows in the same slabs, each a clone of the first one with its texts. */
function copyRows(model: Element) {
  const row = model.querySelector(".slab > *")!;
  return [...model.children].map((slab, index) => {
    const made = slab.cloneNode() as Element;
    // The model's slabs must be equally full, as the range is worked out from this slab's own
    // count: with 20 rows each, slab 3 takes items 60 to 79.
    for (const item of items.slice(index * slab.childElementCount, (index + 1) * slab.childElementCount)) {
      const copy = row.cloneNode(true) as Element;
      const [title, office, urgency] = copy.querySelectorAll(".label");
      title.textContent = item.title;
      office.textContent = item.office;
      urgency.textContent = item.urgency;
      made.append(copy);
    }
    return made;
  });
}

test("1,000 rows by setItems", async () => {
  let list!: ReturnType<typeof makeList>;
  const build = () => {
    list = makeList();
  };
  const phone = await startPhone({ page: "/list.html", pages: { "/list.html": build } });
  const { element, world } = phone.phone.stack.top!;
  const rows = element.querySelector(".rows")!;
  const fill = () =>
    world.run(() => {
      list.setItems(items);
      // The last row draws all, which otherwise come a little later.
      list.getElementByTag("title", COUNT - 1);
    });
  fill();
  // A deep clone stands apart from the page, so clear() can empty the rows again and again without
  // touching the model.
  const model = rows.cloneNode(true) as Element;
  const clear = () => {
    rows.replaceChildren();
    // Reading scrollHeight forces the layout now; otherwise the cost of removing the old rows
    // would fall into the time measured next.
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
    () => measure(() => rows.append(...copyRows(model))),
  );
});

test("memory after many visits to a list", async () => {
  const pages = { "/first.html": () => Orv.page.render(), "/list.html": () => makeList().setItems(items) };
  const { phone } = await startPhone({ page: "/first.html", pages });
  const visit = async (times: number) => {
    for (let round = 0; round < times; round++) {
      phone.stack.open(phone.apps.entryAppId, { url: "/list.html" });
      await phone.stack.settled;
      phone.stack.goBack(phone.stack.top!, {});
      await phone.stack.settled;
    }
    return measureMemory();
  };
  // The visits add up on one phone: the second figure is taken after 5 + 45 = 50. Going from 40 MB
  // to 44 MB would give a ratio of 1.1.
  const [few, many] = [await visit(5), await visit(45)];
  const details = `${many.toFixed(0)} MB against ${few.toFixed(0)} MB`;
  judge("memory after 50 visits to a list against 5", many / few, 1.1, "", details);
});
