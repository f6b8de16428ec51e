import { column, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { hasUnifiedLogin, userPreference } from "#library/people/user";

/** Each way to sign in has a tip of its own, shown once on this phone. */
const tips = {
  oa: { key: "istip", picture: "/images/main/tip.png", words: "扫码登录、应用商店，都在页面上方" },
  unified: { key: "isSSOtip", picture: "/images/main/UAMtip.png", words: "内网资讯，就在下方正中" },
};

/** Lies over the whole page until it's tapped away. */
export function makeFirstTip() {
  const { key, picture, words } = hasUnifiedLogin() ? tips.unified : tips.oa;
  const hide = () => panel.setDisplay(false);
  const over = { position: "relative", isOnTop: true, top: 0, left: 0, height: "100%" } as const;
  const middle = { hAlign: "center", vAlign: "middle", display: "none" } as const;
  const white = { color: color.onColor, marginTop: 12 };
  const panel = column(
    { ...over, ...middle, backgroundColor: color.veil, backgroundImage: picture, onClick: hide },
    // The picture has a hand in its middle.
    row({ height: 220 }),
    text(words, { ...font.title, ...white }),
    text("轻触屏幕，开始使用", { ...font.note, ...white }),
  );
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
