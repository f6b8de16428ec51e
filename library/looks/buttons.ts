import { Orv } from "#framework";
import { column, row, text, type Widget } from "./layout.ts";
import { color, corner, EDGE, font, rowHeight } from "./look.ts";

type ButtonSettings = ConstructorParameters<typeof Orv.Button>[0] & object;

/** What most people have come to the page for. */
export function makeMainButton(value: string, onClick: () => void, settings: ButtonSettings = {}) {
  const look = { class: "orv-button-common", width: "100%", height: rowHeight.tap, ...font.body };
  const button = new Orv.Button({ ...look, color: color.onColor, isMain: true, value, ...settings });
  button.addEvent("onClick", onClick);
  return button;
}

/** Beside it, what some do instead. */
export const makeQuietButton = (value: string, onClick: () => void, settings: object = {}) =>
  row(
    {
      height: rowHeight.tap,
      hAlign: "center",
      cornerRadius: corner.card,
      borderColor: color.border,
      borderWidth: 1,
      backgroundColor: color.paper,
      onClick,
      ...settings,
    },
    text(value, { ...font.body, color: color.green, singleLine: true }),
  );

/** Green words to tap: at the right edge of a row, or below the buttons. */
export const makeWordButton = (value: string, onClick: () => void, settings: object = {}) =>
  row(
    { width: "-2", height: rowHeight.tap, hAlign: "center", onClick, ...settings },
    text(value, { ...font.body, color: color.green, singleLine: true }),
  );

/** The page's main button at its foot, where it stays while the page scrolls. */
export const makeFoot = (button: Widget) =>
  column(
    { backgroundColor: color.paper },
    row({ height: 1, backgroundColor: color.line }),
    row({ padding: [8, EDGE] }, button),
  );
