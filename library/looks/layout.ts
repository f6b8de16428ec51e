import { Orv } from "#framework";
import { color, EDGE, font } from "./look.ts";

export type Widget = InstanceType<typeof Orv.View>;
export type Panel = InstanceType<typeof Orv.Panel>;
type Label = InstanceType<typeof Orv.Label>;
type PanelSettings = ConstructorParameters<typeof Orv.Panel>[0] & object;
type LabelSettings = ConstructorParameters<typeof Orv.Label>[0] & object;

/** One number for all sides, or one above and below and one at the left and right. */
type Sides = number | readonly [vertical: number, horizontal: number];

interface BoxSettings extends PanelSettings {
  padding?: Sides;
  margin?: Sides;
  /** Fills the rest of its parent and scrolls what doesn't fit. */
  isScrolling?: boolean;
  onClick?: () => void;
}

/** What isn't there is left out, so a part may be written as `isLeader && …`. */
export type Part = Widget | false | null | undefined | "";

/** Adds the parts one by one. */
export function fill<Parent extends { add(child: Widget): void }>(parent: Parent, parts: Part[]): Parent {
  for (const part of parts) if (part) parent.add(part);
  return parent;
}

const spread = (name: "padding" | "margin", sides?: Sides) => {
  if (sides === undefined) return {};
  const [vertical, horizontal] = typeof sides === "number" ? [sides, sides] : sides;
  return {
    [`${name}Top`]: vertical,
    [`${name}Bottom`]: vertical,
    [`${name}Left`]: horizontal,
    [`${name}Right`]: horizontal,
  };
};

function makeBox(look: PanelSettings, settings: BoxSettings, parts: Part[]): Panel {
  const { padding, margin, isScrolling, onClick, ...others } = settings;
  const scrolling = isScrolling && ({ height: "-1", overflow: "y", scrollBarStyle: "hidden" } as const);
  const box = new Orv.Panel({
    ...look,
    ...spread("padding", padding),
    ...spread("margin", margin),
    ...scrolling,
    ...others,
  });
  if (onClick) box.addEvent("onClick", onClick);
  return fill(box, parts);
}

/** Parts one below the other, as wide as the place allows. */
export const column = (settings: BoxSettings, ...parts: Part[]) =>
  makeBox({ layout: "VBox", width: "100%" }, settings, parts);

/** Parts side by side, their middles at one height. */
export const row = (settings: BoxSettings, ...parts: Part[]) =>
  makeBox({ width: "100%", vAlign: "middle" }, settings, parts);

interface TextSettings extends LabelSettings {
  onClick?: () => void;
}

/** Words; in the row of a list, which gets its words later, they are named by `tag`. */
export function text(value: unknown, { onClick, ...settings }: TextSettings = {}): Label {
  const label = new Orv.Label({ value: value ?? "", ...font.body, ...settings });
  if (onClick) label.addEvent("onClick", onClick);
  return label;
}

/** The thin line between two rows; it starts where their text starts. */
export const line = (marginLeft: number = EDGE) =>
  new Orv.Panel({ width: "100%", height: 1, marginLeft, backgroundColor: color.line });

/** A picture that keeps its proportions. */
export const picture = (
  src: string,
  size: number,
  settings: ConstructorParameters<typeof Orv.Image>[0] = {},
) => new Orv.Image({ src, width: size, height: size, scaleType: "fitCenter", ...(settings as object) });
