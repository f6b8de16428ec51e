import { column, line, type Panel, type Part, picture, row, text } from "./layout.ts";
import { color, EDGE, font, rowHeight } from "./look.ts";

interface Row {
  label: string;
  icon?: string;
  /** Stands at the right end: a value or a switch. */
  end?: Part;
  /** Adds an arrow, for rows that lead to a page. */
  isLink?: boolean;
  onClick?: () => void;
}

export const makeValue = (value = "") => text(value, { color: color.quiet });

export const makeArrow = () => picture("/images/widgets/listview/arrow_left.png", 14, { marginLeft: 8 });

const ICON = 24;
const ICON_GAP = 12;

/** One line of a page of settings. */
export const makeRow = ({ label, icon, end, isLink, onClick }: Row): Panel =>
  row(
    { minHeight: rowHeight.one, padding: [0, EDGE], onClick },
    icon && picture(icon, ICON, { marginRight: ICON_GAP }),
    text(label, { width: "100%" }),
    end,
    isLink && makeArrow(),
  );

/** A page of such groups, or what a page shows below its title bar. */
export const makeSettings = (...parts: Part[]): Panel =>
  column({ isScrolling: true, backgroundColor: color.ground }, ...parts);

/** Rows that belong together, with lines between those that are shown, above a grey gap. */
export function makeGroup(rows: Part[], { hasIcons = false } = {}): Panel {
  const start = EDGE + (hasIcons ? ICON + ICON_GAP : 0);
  const shown = rows.filter(Boolean).flatMap((part, index) => [index > 0 && line(start), part]);
  return column({ backgroundColor: color.paper, marginBottom: 8 }, ...shown);
}

/** A deed below the settings, such as signing out. */
export const makeDeedRow = (words: string, onClick: () => void): Panel =>
  row({ height: rowHeight.one, hAlign: "center", onClick }, text(words, { ...font.body, color: color.red }));
