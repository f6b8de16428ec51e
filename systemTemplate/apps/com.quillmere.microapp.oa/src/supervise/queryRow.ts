import { Orv } from "#framework";
import { column, line, type Part, picture, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import { statuses } from "./statuses.ts";

/** An item as the query list has it, in the words of the work lists. */
export interface QueryRow {
  beanId: string;
  beanTitle?: string;
  /** The day on which it has to be done. */
  beanType?: string;
  beanState?: string;
  /** The number of its tasks, and of those that are done. */
  beanWriteId?: string | number;
  beanRemark?: string | number;
}

const FRAME = { width: 264, height: 30 };
const LONGEST = 260;
/** A circle: nothing is done yet, or next to nothing. */
const SHORTEST = 26;

export function progressWidth({ beanWriteId: total, beanRemark: done }: QueryRow): number {
  const share = Number(total) > 0 ? Number(done) / Number(total) : 0;
  return Math.max(SHORTEST, Math.min(LONGEST, Math.floor((share || 0) * LONGEST)));
}

const widths = Array.from({ length: LONGEST - SHORTEST + 1 }, (_, index) => ({
  value: SHORTEST + index,
  width: SHORTEST + index,
}));

function makeBar(backgroundColor: string) {
  const bar = new Orv.Panel({
    tag: "doneProcess",
    width: SHORTEST,
    height: 26,
    marginLeft: 2,
    cornerRadius: 13,
    backgroundColor,
  });
  bar.setAttrAdapter(widths);
  return bar;
}

function makeTemplate(barColor: string, icon: Part) {
  const words = row(
    { position: "relative", top: 0, left: 0, ...FRAME, hAlign: "center" },
    text("", { ...font.note, color: color.ink, tag: "progress" }),
  );
  const card = column(
    { backgroundColor: color.paper, cornerRadius: corner.card, padding: [0, 12] },
    row(
      { height: 44 },
      text("", { tag: "title", width: "100%", singleLine: true }),
      text("", { ...font.caption, color: color.quiet, tag: "deadline", marginLeft: 12 }),
    ),
    line(0),
    row(
      { height: 53 },
      row({ ...FRAME, cornerRadius: 15, backgroundColor: color.ground }, makeBar(barColor), words),
      row({ hAlign: "center" }, icon),
    ),
  );
  return row({ padding: [0, 12], paddingBottom: 8, backgroundColor: color.ground }, card);
}

const UNKNOWN = "unknown";

/** One for each status, and one for what has none of them. */
export const makeQueryTemplates = () => ({
  ...Object.fromEntries(
    statuses.map(({ code, color: bar, icon }) => [code, makeTemplate(bar, picture(icon, 24))]),
  ),
  [UNKNOWN]: makeTemplate(color.border, false),
});

/** Of a list of one status all rows have that; otherwise each tells its own. */
export const describeQueryRow = (item: QueryRow, listed: string) => ({
  template:
    listed || (statuses.find(({ beanState }) => beanState === String(item.beanState))?.code ?? UNKNOWN),
  title: item.beanTitle ?? "",
  deadline: `计划截止日期:${item.beanType ?? ""}`,
  doneProcess: progressWidth(item),
  progress: `已完成${item.beanRemark ?? 0}/${item.beanWriteId ?? 0}项`,
});
