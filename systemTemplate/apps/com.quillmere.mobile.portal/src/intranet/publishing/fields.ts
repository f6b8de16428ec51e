import { Orv } from "#framework";
import { chooseOne } from "#library/looks/chooseOne";
import { column, type Part, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { makeArrow } from "#library/looks/settingRows";
import type { Fields } from "../service/requests.ts";

/** A part of a form. */
export interface FormPart {
  panel: Part;
  /** What the person has given; something empty when that is nothing. */
  read?: () => unknown;
  /** How it's sent, unless just under the part's name. */
  readFields?: () => Fields;
  /** Shows what is known already when the form opens. */
  open?: () => void;
  /** Does what has to be done before the form is sent. Who isn't called back has been told why. */
  prepare?: (onReady: () => void) => void;
}

/** Finds what is known of the person who writes. */
type Known = () => string | undefined;

/** Room for seven characters. */
const CAPTION = 7 * font.body.fontSize;
/** The row frames the field. */
const frameless = { backgroundColor: color.paper, paddingLeft: 0, paddingRight: 0 } as const;

/** A caption with its field beside it. */
export const fieldRow = (caption: string, ...parts: Part[]) =>
  row(
    { minHeight: rowHeight.one, padding: [0, EDGE] },
    text(caption, { color: color.quiet, minWidth: CAPTION }),
    ...parts,
  );

export function makeLine(caption: string, emptyText: string, known?: Known): FormPart {
  const look = { ...font.body, ...frameless, width: "-1", height: rowHeight.one } as const;
  const input = new Orv.Text({ ...look, emptyText, description: caption });
  return {
    panel: fieldRow(caption, input),
    read: () => input.getValue() ?? "",
    open: known && (() => input.setValue(input.getValue() || (known() ?? ""))),
  };
}

/** What is known already and isn't sent, because the service knows it, too. */
export function makeFact(caption: string, known: Known): FormPart {
  const value = text("", { width: "-1" });
  return { panel: fieldRow(caption, value), open: () => value.setValue(known() ?? "") };
}

/** More than a few words, below their caption. */
export function makeLongText(caption: string, emptyText: string, height: number): FormPart {
  const look = { ...(caption ? font.body : font.headline), ...frameless, width: "100%", height } as const;
  const input = new Orv.TextArea({
    ...look,
    emptyText,
    textlineSpacing: 3,
    description: caption || emptyText,
  });
  const above = caption && text(caption, { color: color.quiet, marginBottom: 8 });
  return {
    panel: column({ padding: [12, EDGE] }, above, input),
    read: () => input.getValue() ?? "",
  };
}

/** One of several kinds, by what the service calls them; at first the first one. */
export function makeKindChoice(kinds: Record<string, string>): FormPart {
  const [codes, options] = [Object.keys(kinds), Object.values(kinds)];
  const state = { chosen: 0 };
  const value = text(options[0], { width: "-1" });
  const panel = fieldRow("分类：", value, makeArrow());
  const choose = (option: string, index: number) => {
    state.chosen = index;
    value.setValue(option);
  };
  panel.addEvent("onClick", () =>
    chooseOne({ title: "请选择分类", options, chosen: state.chosen, onChoose: choose }),
  );
  return { panel, read: () => codes[state.chosen] };
}
