/*
 * Builds the main page's title bar directly from Orv widgets: a side panel, the title label and
 * another side panel. Buttons are created hidden, one for each action passed in, and stay in their
 * side for good. The returned object is the handle to the bar: setTitle changes words and colour,
 * showButtons picks what each side displays.
 */
import { Orv } from "#framework";
import { fill } from "#library/layout";
import type { TitleAction } from "./mainShell.ts";

const PORTAL_GREEN = "#0C8760";

interface Look {
  icon: string;
  name: string;
  hasCaption?: boolean;
}

/**
 * The keys mainSite and branchSite name the site being shown, but the words name the destination,
 * so branchSite reads "切换到主站".
 */
const looks: Record<TitleAction, Look> = {
  scan: { icon: "/images/main/saoyisao.png", name: "扫一扫", hasCaption: true },
  appStore: { icon: "/images/main/appstore.png", name: "应用商店", hasCaption: true },
  mainSite: { icon: "/images/intranet/zhuzhan.png", name: "切换到分站" },
  branchSite: { icon: "/images/intranet/fenzhan.png", name: "切换到主站" },
  searchIntranet: { icon: "/images/intranet/sousuokuang.png", name: "搜索" },
  publish: { icon: "/images/intranet/release.png", name: "发布作品" },
};

function makeButton({ icon, name, hasCaption }: Look, onClick: () => void) {
  const button = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
    display: "none",
    description: name,
  });
  button.add(new Orv.Image({ src: icon, width: 22, height: 22, scaleType: "fitCenter" }));
  // Buttons without a caption show just their icon; their name is still there as the panel's
  // description.
  if (hasCaption) button.add(new Orv.Label({ value: name, color: "#FFFFFF", fontSize: 10, marginTop: 1 }));
  button.addEvent("onClick", onClick);
  return button;
}

/** One side of the bar: all buttons that may stand there, of which at most one is shown. */
function makeSide(actions: Partial<Record<TitleAction, () => void>>) {
  const panel = new Orv.Panel({ width: 64, height: "100%" });
  // Adds each button to the panel and keeps it with its action's name, by which show finds it
  // later.
  const buttons = Object.entries(actions).map(([name, act]) => {
    const button = makeButton(looks[name as TitleAction], act);
    panel.add(button);
    return { name, button };
  });
  const show = (wanted?: TitleAction) => {
    // Touches all buttons, so the one shown before is hidden in the same pass. An undefined wanted
    // hides them all.
    for (const { name, button } of buttons) button.setDisplay(name === wanted);
  };
  return { panel, show };
}

interface Actions {
  left: Partial<Record<TitleAction, () => void>>;
  right: Partial<Record<TitleAction, () => void>>;
}

/** The title bar of the main page, whose buttons follow what is shown below it. */
export function makeHomeTitleBar(actions: Actions) {
  const left = makeSide(actions.left);
  const right = makeSide(actions.right);
  const title = new Orv.Label({
    width: "100%",
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
    color: "#FFFFFF",
    fontSize: 22,
    singleLine: "true",
  });
  const panel = new Orv.Panel({ width: "100%", height: 50, backgroundColor: PORTAL_GREEN, vAlign: "middle" });
  fill(panel, [left.panel, title, right.panel]);
  return {
    panel,
    // The colour isn't remembered between calls: leaving it out brings back PORTAL_GREEN.
    setTitle(text: string, color = PORTAL_GREEN) {
      title.setValue(text);
      panel.setBackgroundColor(color);
    },
    showButtons(leftAction?: TitleAction, rightAction?: TitleAction) {
      left.show(leftAction);
      right.show(rightAction);
    },
  };
}
