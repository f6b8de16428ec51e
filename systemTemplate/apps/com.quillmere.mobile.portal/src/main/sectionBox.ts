import { Orv } from "#framework";
import { fill, type Panel } from "#library/layout";

type Widget = InstanceType<typeof Orv.View>;

/** Parts the rows of a section. */
export const makeLine = () => new Orv.Panel({ width: "100%", height: 1, backgroundColor: "#EEEEEE" });

/** The row on top of a part of the workbench. */
export function makeSectionHeader(parts: Widget[], settings: object = {}) {
  const look = { width: "100%", height: 36, vAlign: "middle", paddingLeft: 12, paddingRight: 12 } as const;
  return fill(new Orv.Panel({ ...look, ...settings }), parts);
}

/** A part of the workbench: a white box with a header row above its content. */
export function makeSection(title: string, extra: Widget, content: Panel) {
  const name = new Orv.Label({ value: title, fontSize: 16, fontBold: true, width: "100%" });
  const box = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    backgroundColor: "#FFFFFF",
    cornerRadius: 8,
    paddingBottom: 6,
  });
  return fill(box, [makeSectionHeader([name, extra]), makeLine(), content]);
}

/** "更多" with its arrow, at the right of a header. */
export function makeMoreLink(description: string, onClick: () => void) {
  const link = new Orv.Panel({ height: 36, vAlign: "middle", paddingLeft: 12, description });
  link.add(new Orv.Label({ value: "更多 ", fontSize: 14, color: "#767676" }));
  link.add(new Orv.Image({ src: "/images/main/notification_center_right.png", width: 12, height: 12 }));
  link.addEvent("onClick", onClick);
  return link;
}

/** White words in a red pill, hidden at first. */
export function makeRedPill(words: string, settings: object = {}) {
  const look = { height: 14, cornerRadius: 7, paddingLeft: 4, paddingRight: 4, backgroundColor: "#DC2124" };
  const panel = new Orv.Panel({ ...look, vAlign: "middle", display: "none", ...settings });
  const label = new Orv.Label({ value: words, color: "#FFFFFF", fontSize: 10, fontBold: true });
  panel.add(label);
  return { panel, label };
}
