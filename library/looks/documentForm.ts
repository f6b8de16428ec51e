import { makeWordButton } from "./buttons.ts";
import { column, line, type Panel, type Part, row, text } from "./layout.ts";
import { color, EDGE, font } from "./look.ts";

/** A field of the detail, or what is made of several. */
type Reader<Detail, View> = (keyof Detail & string) | ((detail: Detail, view: View) => unknown);

interface RowOptions<Detail, View> {
  /** What the document is called: the one bold row. */
  isTitle?: boolean;
  /** A text that always stands below its caption, across the whole width. Others do when they are long. */
  isLong?: boolean;
  isShown?: (detail: Detail, view: View, hasControl: boolean) => boolean;
}

/**
 * What stands in the rows of some fields in place of plain words: a value that can be tapped, or one with a button
 * beside it. Only who may change a field gets one.
 */
export type Controls<Detail> = Partial<Record<keyof Detail & string, (detail: Detail) => Part>>;

/**
 * A row: its caption and its value. A row that shows more than words is a function; one that answers nothing
 * is left out.
 */
export type FormRow<Detail, View = undefined> =
  | [
      caption: string | ((detail: Detail, view: View) => string),
      value: Reader<Detail, View>,
      options?: RowOptions<Detail, View>,
    ]
  | ((detail: Detail, view: View, controls: Controls<Detail>) => Part);

/** Everything that is special about the form of one kind of document. */
export interface DocumentForm<Detail, View = undefined> {
  /** How wide the captions' column is. */
  captions: number;
  /** They are written smaller, so that long ones find room beside their values. */
  hasSmallCaptions?: boolean;
  /** Rows that belong together. */
  groups: FormRow<Detail, View>[][];
}

const INSET = { paddingTop: 12, paddingBottom: 12, paddingLeft: EDGE, paddingRight: 10 };
/** The captions' column begins where the text does, but is counted from here. */
const COLUMN_START = 10;
/** A text of more than three lines reads better across the whole width, and so does one with a long caption. */
const LONG = 45;

const COLON = 8;

/** A caption with its value beside it; a long one stands below. */
export function formRow(
  captionWidth: number,
  caption: string,
  value: Part | string,
  {
    isTitle,
    isLong,
    hasSmallCaption,
  }: { isTitle?: boolean; isLong?: boolean; hasSmallCaption?: boolean } = {},
): Panel {
  const isText = typeof value === "string";
  const width = captionWidth - (EDGE - COLUMN_START);
  const { fontSize } = hasSmallCaption ? font.note : font.body;
  // A half-width colon takes next to no room.
  const colon = /: ?$/;
  const lines = caption.replace(colon, "").split("\n");
  const longest = Math.max(...lines.map(({ length }) => length));
  const needed = longest * fontSize + (colon.test(caption) ? COLON : 0);
  const isBelow = isLong || needed > width + fontSize || (isText && value.length > LONG && !isTitle);
  const content = isText
    ? text(value, { ...(isTitle ? font.title : font.body), width: "100%", marginTop: isBelow ? 8 : 0 })
    : isBelow
      ? column({ marginTop: 8 }, value)
      : value;
  const label = text(caption, { color: color.quiet, fontSize });
  if (isBelow) return column(INSET, label, content);
  label.setWidth(Math.max(width, needed));
  if (isTitle || hasSmallCaption) label.setMarginTop(2);
  return row({ ...INSET, vAlign: "top" }, label, content);
}

/** A value with a small button at the row's right edge, which makes the row no higher. */
export const withButton = (value: string, label: string, onClick: () => void, onValueClick?: () => void) =>
  row(
    { vAlign: "top" },
    text(value, { width: "100%", onClick: onValueClick }),
    makeWordButton(label, onClick, { marginTop: -12, marginBottom: -12, padding: [0, 6], marginLeft: 8 }),
  );

/** Draws the form into the panel, in place of what it showed before. */
export function drawForm<Detail, View = undefined>(
  panel: Panel,
  { captions, hasSmallCaptions: hasSmallCaption, groups }: DocumentForm<Detail, View>,
  detail: Detail,
  view?: View,
  controls: Controls<Detail> = {},
) {
  const seen = view as View;
  const read = (reader: Reader<Detail, View>) =>
    String((typeof reader === "function" ? reader(detail, seen) : detail[reader]) ?? "");
  const draw = (given: FormRow<Detail, View>): Part => {
    if (typeof given === "function") return given(detail, seen, controls);
    const [caption, value, options = {}] = given;
    const control = typeof value === "string" ? controls[value] : undefined;
    if (options.isShown && !options.isShown(detail, seen, Boolean(control))) return false;
    const words = typeof caption === "function" ? caption(detail, seen) : caption;
    return formRow(captions, words, control ? control(detail) : read(value), {
      ...options,
      hasSmallCaption,
    });
  };
  panel.removeAll();
  const drawn = groups.map((group) => group.map(draw).filter((part) => part));
  for (const [index, rows] of drawn.filter(({ length }) => length > 0).entries()) {
    const parts = rows.flatMap((part, place) => (place > 0 ? [line(), part] : [part]));
    panel.add(column({ backgroundColor: color.paper, marginTop: index > 0 ? 8 : 0 }, ...parts));
  }
}
