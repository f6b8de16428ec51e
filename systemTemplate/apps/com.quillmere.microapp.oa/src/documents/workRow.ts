import type { DocBean } from "#library/documents/documents";
import { column, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";

const makeBadge = (background: string, words: { value: string } | { tag: string }) =>
  row(
    { width: "-2", minWidth: 30, height: 20, hAlign: "center", marginRight: 5, backgroundImage: background },
    text("", {
      ...font.caption,
      color: color.onColor,
      singleLine: true,
      marginLeft: 3,
      marginRight: 3,
      ...words,
    }),
  );

const urgencies: Record<string, string> = { "01": "急", 急件: "急", "02": "特急", 特急: "特急" };

/** The word on the badge of a document that waits. */
export const urgencyOf = ({ hj }: Pick<DocBean, "hj">): string | undefined => urgencies[String(hj)];

/** What kind of document it is, with its badges, and below that what it's about. */
function makeRow({ isUrgent = false, isSecret = false, hasTick = false }) {
  const kind = row(
    { height: 20 },
    isUrgent && makeBadge("/images/todolist/teji.png", { tag: "label3" }),
    isSecret && makeBadge("/images/todolist/shangmiFlag.png", { value: "商密" }),
    text("", { ...font.note, tag: "label1", width: "100%", singleLine: true }),
  );
  const title = text("", { tag: "label2", width: "100%", singleLine: true, marginTop: 4 });
  return row(
    { minHeight: rowHeight.two, padding: [0, EDGE] },
    column({}, kind, title),
    hasTick
      ? picture("", 24, { tag: "icon", marginLeft: 12 })
      : picture("/images/widgets/listview/arrow_left.png", 16, { marginLeft: 8 }),
  );
}

/** Rows that lead to their document, or can be ticked. */
export const makeWorkTemplates = (look: { hasTick?: boolean } = {}) => ({
  oaNormalTemp: makeRow(look),
  oaJiOrTeJiTemp: makeRow({ ...look, isUrgent: true }),
  smNormalTemp: makeRow({ ...look, isSecret: true }),
  smJiOrTeJiTemp: makeRow({ ...look, isUrgent: true, isSecret: true }),
});

type ShownWork = Partial<Pick<DocBean, "beanType" | "beanTitle" | "sysType">>;

/** What a row shows of a work item; `urgency` is the badge's word, if it has one. */
export function describeWork({ beanType, beanTitle, sysType }: ShownWork, urgency?: string) {
  const family = sysType === "SM" ? "sm" : "oa";
  return {
    template: `${family}${urgency ? "JiOrTeJi" : "Normal"}Temp`,
    label1: `[${beanType ?? ""}]`,
    label2: beanTitle ?? "",
    label3: urgency,
  };
}
