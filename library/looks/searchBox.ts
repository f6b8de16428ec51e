import { Orv, system } from "#framework";
import { picture, row } from "./layout.ts";
import { color, EDGE, font, rowHeight } from "./look.ts";

interface SearchSettings {
  emptyText?: string;
  /** The keyboard's search key was pressed on a text that isn't blank. */
  onSearch?: (text: string) => void;
  /** The box is empty again; it held the former text. */
  onClear?: (former: string) => void;
  /** For searches that cost nothing: every change of the text. */
  onType?: (text: string) => void;
}

/** The row with a search box that stands above a list. */
export function makeSearchBox({ emptyText = "搜索", onSearch, onClear, onType }: SearchSettings) {
  const input = new Orv.Text({
    emptyText,
    returnType: "search",
    width: "100%",
    height: "100%",
    ...font.body,
    emptyTextColor: color.quiet,
    marginLeft: 8,
    backgroundImage: "/images/widgets/empty.png",
  });
  const look = { width: rowHeight.tap, height: "100%", hAlign: "center", display: "none" } as const;
  const cross = row(
    { ...look, description: "清空", onClick: () => input.setValue("") },
    picture("/images/appstore/cancle.png", 16),
  );
  input.addEvent("onChange", (former: string, text: string) => {
    cross.setDisplay(text !== "");
    if (text === "") onClear?.(former);
    onType?.(text);
  });
  input.addEvent("onKeyDown", (key: string) => {
    if (key !== "return") return;
    system.hideKeyboard();
    const text: string = input.getValue();
    if (text.trim()) onSearch?.(text);
    else input.setValue("");
  });
  const box = row(
    { height: 34, backgroundColor: color.ground, cornerRadius: 17, paddingLeft: 12 },
    picture("/images/main/search.png", 14),
    input,
    cross,
  );
  return { panel: row({ height: 50, padding: [0, EDGE], backgroundColor: color.paper }, box), input };
}
