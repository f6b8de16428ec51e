import { Orv } from "#framework";
import { fill } from "#library/layout";
import { hasUnifiedLogin, userPreference } from "#library/user";

/** Each way to sign in has a tip of its own, shown once on this phone. */
const tips = {
  oa: { key: "istip", picture: "/images/main/tip.png", words: "扫码登录、应用商店，都在页面上方" },
  unified: { key: "isSSOtip", picture: "/images/main/UAMtip.png", words: "内网资讯，就在下方正中" },
};

const makeWords = (value: string, fontSize: number) =>
  new Orv.Label({ value, fontSize, color: "#FFFFFF", marginTop: 10 });

/** Lies over the whole page until it's tapped away. */
export function makeFirstTip() {
  const { key, picture, words } = hasUnifiedLogin() ? tips.unified : tips.oa;
  const panel = new Orv.Panel({
    position: "relative",
    isOnTop: true,
    top: 0,
    left: 0,
    layout: "VBox",
    width: "100%",
    height: "100%",
    hAlign: "center",
    vAlign: "middle",
    display: "none",
    backgroundColor: "#00000080",
    backgroundImage: picture,
  });
  // The picture has a hand in its middle.
  const hand = new Orv.Panel({ width: 1, height: 220 });
  fill(panel, [hand, makeWords(words, 18), makeWords("轻触屏幕，开始使用", 14)]);
  const hide = () => panel.setDisplay(false);
  panel.addEvent("onClick", hide);
  return {
    panel,
    hide,
    isShown: () => panel.getDisplay(),
    showOnce() {
      if (userPreference().get(key)) return;
      userPreference().put(key, "NO");
      panel.setDisplay(true);
    },
  };
}
