import { Orv, perPage } from "#framework";
import { fill } from "./layout.ts";

const HEIGHT = 50;
const TITLE_WIDTH = 160;
const [LARGEST, SMALLEST] = [22, 15];

/** A longer title is written smaller, so that it can be read whole. */
const fontFor = (title: string) =>
  Math.min(LARGEST, Math.max(SMALLEST, Math.floor(TITLE_WIDTH / title.length)));

/** The widgets of the page's title bar, for pages that change more than its words. */
export const titleBar = perPage(() => {
  const side = { width: 100, height: "100%", vAlign: "middle", visibility: "false" } as const;
  const gap = () => new Orv.Panel({ width: 10, height: "100%" });
  const backButton = fill(new Orv.Panel({ ...side, id: "backButton" }), [
    gap(),
    new Orv.Image({
      src: "/images/widgets/nav/common_back.png",
      scaleType: "fitCenter",
      width: 16,
      height: 16,
    }),
    new Orv.Label({ value: "返回", color: "#ffffff", fontSize: 16 }),
  ]);
  backButton.addEvent("onClick", () => Orv.page.goBack({ params: "", animation: "slideright" }));
  const titleInfo = new Orv.Label({
    id: "titleInfo",
    hAlign: "center",
    vAlign: "middle",
    color: "#FFFFFF",
    width: "100%",
    height: "100%",
    fontSize: LARGEST,
    singleLine: "true",
  });
  const rightNavLabel = new Orv.Label({ id: "rightNavLabel", color: "#ffffff", fontSize: 16, value: "" });
  const rightNavButton = fill(new Orv.Panel({ ...side, id: "rightNavButton", hAlign: "right" }), [
    rightNavLabel,
    gap(),
  ]);
  const titleControl = fill(
    new Orv.Panel({
      id: "titleControl",
      backgroundColor: "#0C8760",
      width: "100%",
      height: HEIGHT,
      vAlign: "middle",
    }),
    [backButton, titleInfo, rightNavButton],
  );
  return { titleControl, backButton, titleInfo, rightNavButton, rightNavLabel };
});

/**
 * Sets the title, which a service may have left out; with mode 1 the back button shows, any other mode leaves it as
 * it is.
 */
export function titleStyleControl(title?: string | null, mode: 1 | 5 = 1) {
  const { titleInfo, backButton } = titleBar();
  titleInfo.setFontSize(fontFor(title ?? ""));
  titleInfo.setValue(title ?? "");
  if (mode === 1) backButton.setVisibility(true);
}

/** Shows a button at the right of the title bar, in place of a former one; an empty label takes that away. */
export function setRightNavButton(label: string, onClick: () => void = () => {}) {
  const { rightNavButton, rightNavLabel } = titleBar();
  rightNavButton.setVisibility(label !== "");
  rightNavLabel.setValue(label);
  rightNavButton.addEvent("onClick", onClick);
}
