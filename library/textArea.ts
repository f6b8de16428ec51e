import { Orv } from "#framework";
import { color, corner, font } from "./look.ts";

/** Where people write more than a few words. */
export function makeTextArea(emptyText: string, height = 240) {
  const input = new Orv.TextArea({
    width: "100%",
    height,
    emptyText,
    ...font.body,
    textlineSpacing: 3,
    paddingTop: 12,
    paddingLeft: 12,
    paddingRight: 12,
    borderColor: color.border,
    cornerRadius: corner.card,
  });
  return { input, read: (): string => input.getValue() ?? "" };
}
