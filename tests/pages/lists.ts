/*
 * Fills a page with a list of 5000 invented documents, enough to show how it copes with length.
 * Items choose between two row templates, a click marks one as read, and pulling at either end
 * changes the list after a delay, as if a server had to answer.
 */
import { Orv, setTimeout } from "#framework";

/** A work list: urgent rows have a badge, the last pull brings nothing new. */
export default function lists() {
  // Called once for each template, not for each item. The labels' tags name the item fields that
  // fill them.
  const row = (isUrgent: boolean) => {
    const panel = new Orv.Panel({ width: "100%", vAlign: "middle", paddingLeft: 12, paddingRight: 12 });
    const words = new Orv.Panel({ layout: "VBox", width: "-1", paddingTop: 10, paddingBottom: 10 });
    const title = new Orv.Panel({ width: "100%", vAlign: "middle" });
    if (isUrgent) {
      const badge = {
        backgroundColor: "#DC2124",
        cornerRadius: 2,
        color: "#FFFFFF",
        fontSize: 14,
      };
      title.add(new Orv.Label({ tag: "urgency", ...badge, paddingLeft: 5, paddingRight: 5, marginRight: 5 }));
    }
    title.add(new Orv.Label({ tag: "title", width: "-1" }));
    words.add(title);
    words.add(new Orv.Label({ tag: "time", fontSize: 12, color: "#888888", marginTop: 4 }));
    panel.add(words);
    panel.add(new Orv.Image({ src: "/images/widgets/listview/arrow_left.png", width: 16, height: 16 }));
    return panel;
  };
  const documents = (first: number, count: number) =>
    Array.from({ length: count }, (_, index) => ({
      template: index % 4 ? "plain" : "urgent",
      urgency: "特急",
      title: `关于${"进一步规范集团各单位公文办理工作".repeat((index % 3) + 1)}的通知（${first + index}）`,
      time: "2024-03-05 09:30",
    }));
  const list = new Orv.ListView({
    width: "100%",
    height: "100%",
    refreshType: "all",
    dividerVisible: "true",
    scrollBarStyle: "hidden",
  });
  list.setTemplates({ plain: row(false), urgent: row(true) });
  list.setItems(documents(1, 5000));
  list.addEvent("onItemClick", (index, _tag, item) => {
    // The item is changed in place, then handed back with its index so that its row shows the new
    // words.
    item.time = "已阅";
    list.updateItem(index, item);
  });
  // Returns a handler that waits 1200 ms, changes the items and only then reloads the list.
  const load = (work: () => void) => () =>
    setTimeout(1200, () => {
      work();
      list.reloadData();
    });
  // Pulling down replaces everything with 20 items, while pulling up adds 20 to those already
  // there.
  list.addEvent(
    "onPullDownRefreshing",
    load(() => list.setItems(documents(1, 20))),
  );
  list.addEvent(
    "onPullUpRefreshing",
    load(() => list.appendItems(documents(100, 20))),
  );
  Orv.page.add(list);
  Orv.page.render();
}
