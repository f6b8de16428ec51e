/*
 * Builds the main page's title bar as a row of left side, title and right side. Each side makes
 * its buttons once from the actions it's given, all hidden, and showing one merely switches
 * displays. The caller places the panel, then drives it with setTitle and showButtons, which don't
 * affect each other.
 */
import { column, picture, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import type { TitleAction } from "../mainShell.ts";

interface Look {
  icon: string;
  name: string;
  hasCaption?: boolean;
}

/**
 * The two site entries are keyed by the site somebody is on, while their names say where a tap
 * leads: mainSite reads "切换到分站".
 */
const looks: Record<TitleAction, Look> = {
  scan: { icon: "/images/main/saoyisao.png", name: "扫一扫", hasCaption: true },
  appStore: { icon: "/images/main/appstore.png", name: "应用商店", hasCaption: true },
  mainSite: { icon: "/images/intranet/zhuzhan.png", name: "切换到分站" },
  branchSite: { icon: "/images/intranet/fenzhan.png", name: "切换到主站" },
  searchIntranet: { icon: "/images/intranet/sousuokuang.png", name: "搜索" },
  publish: { icon: "/images/intranet/release.png", name: "发布作品" },
};

const makeButton = ({ icon, name, hasCaption }: Look, onClick: () => void) =>
  column(
    { height: "100%", hAlign: "center", vAlign: "middle", display: "none", description: name, onClick },
    picture(icon, 22),
    hasCaption && text(name, { ...font.caption, color: color.onColor }),
  );

/** One side of the bar: all buttons that may stand there, of which at most one is shown. */
function makeSide(actions: Partial<Record<TitleAction, () => void>>) {
  const buttons = Object.entries(actions).map(([name, act]) => ({
    name,
    button: makeButton(looks[name as TitleAction], act),
  }));
  const panel = row({ width: 64, height: "100%" }, ...buttons.map(({ button }) => button));
  // Without an argument no name matches, so the side goes blank. The same happens for an action
  // this side wasn't given.
  const show = (wanted?: TitleAction) => {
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
  const title = text("", { ...font.barTitle, width: "100%", hAlign: "center", singleLine: true });
  const panel = row({ height: 50, backgroundColor: color.green }, left.panel, title, right.panel);
  return {
    panel,
    // A call without ground turns the bar green again, so a special colour has to be passed with
    // each title.
    setTitle(words: string, ground: string = color.green) {
      title.setValue(words);
      panel.setBackgroundColor(ground);
    },
    showButtons(leftAction?: TitleAction, rightAction?: TitleAction) {
      left.show(leftAction);
      right.show(rightAction);
    },
  };
}
