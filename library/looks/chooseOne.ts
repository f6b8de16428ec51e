import { perPage } from "#framework";
import { makeDialog } from "./dialogParts.ts";
import { column, line, picture, row, text } from "./layout.ts";
import { color, corner, EDGE, font, rowHeight } from "./look.ts";

const sheet = perPage(() => makeDialog({ isSheet: true, canceledOnTouchOutside: "true" }));

/** So many options stand there whole. Of more, half a row shows that the list goes on. */
const MOST_ROWS = 7;

export interface Choice<Option extends string> {
  title: string;
  options: readonly Option[];
  /** The place of the one that is chosen already, or -1; then each option has a mark. */
  chosen?: number;
  onChoose: (option: Option, index: number) => void;
  /** The user leaves without a choice, by the back key or by a touch beside the sheet. */
  onCancel?: () => void;
}

/** Lets the user choose one of several things, on a sheet that comes from below. */
export function chooseOne<Option extends string>({
  title,
  options,
  chosen,
  onChoose,
  onCancel,
}: Choice<Option>) {
  const { showView, close } = sheet();
  const makeOption = (option: Option, index: number) => {
    const choose = () => {
      close();
      onChoose(option, index);
    };
    const mark = `/images/widgets/radio/radio_${index === chosen ? "checked" : "unchecked"}.png`;
    return row(
      { minHeight: rowHeight.one, padding: [12, EDGE], onClick: choose },
      text(option, { width: "100%" }),
      chosen !== undefined && picture(mark, 20, { marginLeft: 8 }),
    );
  };
  const rows = options.flatMap((option, index) => [index > 0 && line(), makeOption(option, index)]);
  const isLong = options.length > MOST_ROWS;
  const height = isLong ? (MOST_ROWS + 0.5) * (rowHeight.one + 1) : "-2";
  const view = column(
    { backgroundColor: color.paper, cornerRadius: corner.dialog },
    row({ height: 56, hAlign: "center" }, text(title, font.title)),
    column({ overflow: "y", height, scrollBarStyle: "hidden" }, ...rows),
  );
  showView(view, () => onCancel?.());
}

/** Lets the user choose one of several departments. */
export function chooseDepartment<Row extends { deptName: string }>(
  rows: Row[],
  choose: (row: Row, index: number) => void,
  onCancel?: () => void,
) {
  const options = rows.map(({ deptName }) => deptName);
  chooseOne({ title: "请选择部门", options, onChoose: (_, index) => choose(rows[index], index), onCancel });
}
