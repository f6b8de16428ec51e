import { setTimeout, toast } from "#framework";
import { column, picture, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { makeGestureBody, makeGesturePad } from "./gesturePad.ts";
import { saveGesture } from "./ownGesture.ts";

const FEWEST_POINTS = 4;
const TOO_SHORT = `手势密码不能少于${FEWEST_POINTS}个点`;
const FIRST = "绘制解锁图案";
const AGAIN = "再次绘制解锁图案";
const DIFFERENT = "两次绘制不一致，请重新绘制";

const GREY_DOT = "/images/me/circle_gray.png";
const GREEN_DOT = "/images/me/circle_green.png";

/** The nine points in small, with those of the last pattern in green. */
function makeMiniature() {
  const dots = Array.from({ length: 9 }, () => picture(GREY_DOT, 10));
  for (const dot of dots) dot.setMargin(3, 3);
  const rows = [0, 3, 6].map((first) => row({ width: "-2" }, ...dots.slice(first, first + 3)));
  const show = (pattern: string) => {
    for (const [index, dot] of dots.entries())
      dot.setSrc(pattern.includes(`${index}`) ? GREEN_DOT : GREY_DOT);
  };
  return { panel: column({ width: "-2", marginTop: 16 }, ...rows), show };
}

interface NewGesture {
  title: string;
  purpose: string;
  /** Says from the beginning how many points it takes, to people who do this for the first time. */
  hasRule?: boolean;
  /** Said when the same pattern has been drawn twice. */
  doneWords: string;
  /** Runs then, at once. */
  onDone?: () => void;
  leave: () => void;
}

/** Time to read that it's done. */
const NEXT_STEP = 500;

/** A page on which a new pattern is drawn twice. */
export const defineNewGesturePage = (
  url: "/me/writeGesturePage.html" | "/me/updateGesturePage.html",
  { title, purpose, hasRule, doneWords, onDone, leave }: NewGesture,
) =>
  definePage(url, { title }, (page) => {
    const miniature = makeMiniature();
    const notice = text(FIRST, { marginTop: 12 });
    const rule = text(TOO_SHORT, { ...font.note, color: color.red, marginTop: 8 });
    rule.setVisibility(hasRule ?? false);
    const state = { first: "", isDone: false };

    const say = (words: string) => {
      notice.setValue(words);
      notice.setColor(words === DIFFERENT ? color.red : color.ink);
    };
    /** The next pattern is a first one again. */
    const startOver = (words: string) => {
      state.first = "";
      miniature.show("");
      say(words);
    };
    const finish = (pattern: string) => {
      state.isDone = true;
      saveGesture(pattern);
      onDone?.();
      toast(doneWords);
      setTimeout(NEXT_STEP, leave);
    };
    const take = (pattern: string) => {
      if (state.isDone) return;
      if (pattern.length < FEWEST_POINTS) {
        toast(TOO_SHORT);
        return startOver(FIRST);
      }
      if (state.first && pattern !== state.first) return startOver(DIFFERENT);
      miniature.show(pattern);
      if (state.first) return finish(pattern);
      state.first = pattern;
      say(AGAIN);
      rule.setVisibility(false);
    };
    page.add(makeGestureBody(purpose, miniature.panel, notice, rule, makeGesturePad(take)));
  });
