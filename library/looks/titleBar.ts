import { Orv, perPage } from "#framework";
import { leavePage } from "../pages.ts";
import { staysForAnswer } from "../services/submissions.ts";
import { picture, row, text } from "./layout.ts";
import { color, EDGE, font } from "./look.ts";

export const TITLE_BAR_HEIGHT = 50;
const TITLE_WIDTH = 160;
const LARGEST = font.barTitle.fontSize;
const SMALLEST = 15;

/** A longer title is written smaller, so that it can be read whole. */
const fontFor = (title: string) =>
  Math.min(LARGEST, Math.max(SMALLEST, Math.floor(TITLE_WIDTH / title.length)));

/** The widgets of the page's title bar, for pages that change more than its words. */
export const titleBar = perPage(() => {
  const side = { width: 100, height: "100%", visibility: "false" } as const;
  const white = { ...font.body, color: color.onColor };
  const backButton = row(
    {
      ...side,
      id: "backButton",
      paddingLeft: 12,
      onClick: () => staysForAnswer() || leavePage(),
    },
    picture("/images/widgets/nav/common_back.png", 16),
    text("返回", white),
  );
  const titleInfo = text("", {
    ...font.barTitle,
    id: "titleInfo",
    width: "100%",
    hAlign: "center",
    singleLine: true,
  });
  const rightNavLabel = text("", { ...white, id: "rightNavLabel" });
  const rightNavButton = row(
    { ...side, id: "rightNavButton", hAlign: "right", paddingRight: EDGE },
    rightNavLabel,
  );
  const titleControl = row(
    { id: "titleControl", backgroundColor: color.green, height: TITLE_BAR_HEIGHT },
    backButton,
    titleInfo,
    rightNavButton,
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

/**
 * Shows a button at the right of the title bar, in place of a former one; an empty label takes that away. The bar isn't
 * covered while the page waits, but one deed has to end before the next one.
 */
export function setRightNavButton(label: string, onClick: () => void = () => {}) {
  const { rightNavButton, rightNavLabel } = titleBar();
  rightNavButton.setVisibility(label !== "");
  rightNavLabel.setValue(label);
  rightNavButton.addEvent("onClick", () => {
    if (!staysForAnswer()) onClick();
  });
}

/** What the title bar's back button and the back key do instead of only closing the page. */
export function onLeave(leave: () => void) {
  const press = () => {
    if (!staysForAnswer()) leave();
    return true;
  };
  titleBar().backButton.addEvent("onClick", press);
  Orv.page.addEvent("onPressBackKey", press);
}
