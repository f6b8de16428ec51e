import { Orv, system } from "#framework";
import { fill } from "./layout.ts";
import { color, EDGE } from "./look.ts";

interface SearchActions {
  /** The keyboard's search key was pressed on a text that isn't blank. */
  onSearch?: (text: string) => void;
  /** The box is empty again. */
  onClear?: () => void;
  /** For searches that cost nothing: every change of the text. */
  onType?: (text: string) => void;
}

/** The row with a search box that stands above a list. */
export function makeSearchBox({ onSearch, onClear, onType }: SearchActions) {
  const input = new Orv.Text({
    emptyText: "搜索",
    returnType: "search",
    width: "100%",
    height: "100%",
    fontSize: 15,
    marginLeft: 8,
    backgroundImage: "/images/widgets/empty.png",
  });
  const cross = new Orv.Panel({
    width: 36,
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
    display: "none",
    description: "清空",
  });
  fill(cross, [new Orv.Image({ src: "/images/appstore/cancle.png", width: 16, height: 16 })]);
  cross.addEvent("onClick", () => input.setValue(""));
  input.addEvent("onChange", (_former: string, text: string) => {
    cross.setDisplay(text !== "");
    if (text === "") onClear?.();
    onType?.(text);
  });
  input.addEvent("onKeyDown", (key: string) => {
    if (key !== "return") return;
    system.hideKeyboard();
    const text: string = input.getValue();
    if (text.trim()) onSearch?.(text);
    else input.setValue("");
  });
  const box = new Orv.Panel({
    width: "100%",
    height: 34,
    vAlign: "middle",
    backgroundColor: color.ground,
    cornerRadius: 17,
    paddingLeft: 12,
  });
  fill(box, [new Orv.Image({ src: "/images/main/search.png", width: 14, height: 14 }), input, cross]);
  const row = new Orv.Panel({
    width: "100%",
    height: 50,
    vAlign: "middle",
    paddingLeft: EDGE,
    paddingRight: EDGE,
    backgroundColor: color.paper,
  });
  return { panel: fill(row, [box]), input };
}
