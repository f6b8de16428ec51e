import { Orv } from "#framework";
import { hasUnifiedLogin, userPreference } from "#library/user";

/** Each way to sign in has a tip of its own, shown once on this phone. */
const tips = {
  oa: { key: "istip", picture: "/images/main/tip.png" },
  unified: { key: "isSSOtip", picture: "/images/main/UAMtip.png" },
};

/** Lies over the whole page until it's tapped away. */
export function makeFirstTip() {
  const { key, picture } = hasUnifiedLogin() ? tips.unified : tips.oa;
  const panel = new Orv.Panel({
    position: "relative",
    isOnTop: true,
    top: 0,
    left: 0,
    width: "100%",
    height: "100%",
    display: "none",
    backgroundImage: picture,
    description: "知道了",
  });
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
