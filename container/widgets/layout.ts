import type { WidgetContent } from "#framework/messages";

/** Sizes come as numbers or texts of units; some texts carry a "px" of their own. */
export const units = (value: unknown) => Number.parseFloat(String(value)) || 0;

export const isFalse = (value: unknown) =>
  value === false || value === "false" || value === 0 || value === "0";
export const isTrue = (value: unknown) => value === true || value === "true" || value === 1 || value === "1";

/** Either flag keeps the user from changing a value. */
export const isReadonly = ({ readonly, disabled }: WidgetContent) =>
  [readonly, disabled].some((flag) => isGiven(flag) && !isFalse(flag));

const isGiven = (value: unknown) => value !== undefined && value !== null && value !== "";

/**
 * A size along or across the parent: "-1" and "100%" fill it, "-2" or nothing wraps the content. What filling
 * means depends on the parent's direction, so the style sheet decides that by class.
 */
function sizeOf(value: unknown, side: "width" | "height"): { name?: string; style?: string } {
  if (!isGiven(value) || String(value) === "-2") return {};
  if (String(value) === "-1" || value === "100%") return { name: `fill-${side}` };
  const text = String(value);
  if (text.endsWith("%")) return { name: `set-${side}`, style: `${side}:${text};` };
  return Number.isNaN(Number.parseFloat(text))
    ? {}
    : { name: `set-${side}`, style: `${side}:${Math.max(0, units(value))}px;` };
}

/** Content keys that are one CSS length each. */
const lengths: [string, string][] = [
  ["marginLeft", "margin-left"],
  ["marginRight", "margin-right"],
  ["marginTop", "margin-top"],
  ["marginBottom", "margin-bottom"],
  ["paddingLeft", "padding-left"],
  ["paddingRight", "padding-right"],
  ["paddingTop", "padding-top"],
  ["paddingBottom", "padding-bottom"],
  ["minHeight", "min-height"],
  ["minWidth", "min-width"],
  ["cornerRadius", "border-radius"],
];

const isColor = (value: unknown) => /^(#[0-9a-f]{3,8}|[a-z]+|rgba?\([\d.,%\s]+\))$/i.test(String(value));

/** Classes and declarations that every widget has in common. */
export function layOut(content: WidgetContent, pictureUrl: (path: string) => string) {
  let classes = "view";
  let style = "";
  const height = sizeOf(content.height, "height");
  if (isTrue(content.isLeastHeight) && height.style) height.style = `min-${height.style}`;
  for (const size of [sizeOf(content.width, "width"), height]) {
    if (size.name) classes += ` ${size.name}`;
    if (size.style) style += size.style;
  }
  for (const [key, property] of lengths) {
    if (isGiven(content[key])) style += `${property}:${units(content[key])}px;`;
  }
  if (isGiven(content.cornerRadius)) classes += " rounded";
  if (isGiven(content.weight)) style += `flex:${units(content.weight)} 1 0%;`;
  if (isGiven(content.opacity)) style += `opacity:${units(content.opacity)};`;
  const isPlaced = content.position === "relative";
  if (isPlaced) classes += " placed";
  if (isPlaced || content.isMoved) style += `top:${units(content.top)}px;left:${units(content.left)}px;`;
  if (isTrue(content.isOnTop)) classes += " on-top";
  if (content.display === "none" || isFalse(content.display)) classes += " gone";
  if (content.visibility === "hidden" || isFalse(content.visibility)) classes += " unseen";
  const back = background(content, pictureUrl);
  const frame = border(content);
  if (frame) classes += " framed";
  return { classes: classes + back.classes, style: style + back.style + frame };
}

function border({ borderColor, borderWidth }: WidgetContent) {
  if (!isGiven(borderColor) && !isGiven(borderWidth)) return "";
  const width = isGiven(borderWidth) ? units(borderWidth) : 1;
  return width ? `border:${width}px solid ${isColor(borderColor) ? borderColor : "#cccccc"};` : "";
}

const PIXELS_PER_UNIT = 3;

/**
 * Pictures are handed to the style sheet as variables, so that it can swap them while the widget is pressed.
 * `stretch` holds the borders, in picture pixels, that keep their size when the picture is stretched.
 */
function background(content: WidgetContent, pictureUrl: (path: string) => string) {
  const { backgroundColor, backgroundImage, backgroundPress, stretch } = content;
  let classes = "";
  let style =
    isGiven(backgroundColor) && isColor(backgroundColor) ? `background-color:${backgroundColor};` : "";
  if (isGiven(backgroundImage)) {
    classes += stretch ? " patched" : " pictured";
    style += `--picture:${cssUrl(pictureUrl(backgroundImage))};`;
  }
  if (isGiven(backgroundPress)) {
    classes += stretch ? " patched-press" : " pictured-press";
    style += `--press-picture:${cssUrl(pictureUrl(backgroundPress))};`;
  }
  if (!stretch) return { classes, style };
  const slices = stretch as number[];
  const borders = slices.map((pixels) => `${pixels / PIXELS_PER_UNIT}px`).join(" ");
  return { classes, style: `${style}--slice:${slices.join(" ")};--borders:${borders};` };
}

/** An address as it may stand in a style, whatever it contains. */
export const cssUrl = (url: string) => `url("${url.replace(/["\\\n]/g, encodeURIComponent)}")`;
