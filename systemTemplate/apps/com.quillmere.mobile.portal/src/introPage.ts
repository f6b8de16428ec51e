/*
 * Shows three pictures to swipe or tap through, the last of which carries the button that leads
 * on. That button notes in the person's preferences that the introduction is over, then opens the
 * sign-in page in place of this one.
 */
import { Orv } from "#framework";
import { column, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { userPreference } from "#library/people/user";
import { openSignInPage } from "#library/services/signInAgain";

const SLIDES = [
  { backgroundImage: "/images/intro/intro1.jpg", words: "公文待办，随手处理" },
  { backgroundImage: "/images/intro/intro2.jpg", words: "重要消息，及时送达" },
  { backgroundImage: "/images/intro/intro3.jpg", words: "集团资讯，一手掌握" },
];

/** The introduction that a new phone shows once. */
export default definePage("/introPage.html", {}, (page) => {
  page.setId("_body_2");
  const slides = new Orv.SlidePage({ enableScroll: "true", tipVisible: "false", enableLoop: "false" });
  for (const [index, { backgroundImage, words }] of SLIDES.entries()) {
    // With three slides, taps lead from 0 to 1 and from 1 to 2. The last slide has no handler of
    // its own, so there only the button reacts.
    const isLast = index === SLIDES.length - 1;
    // For whoever doesn't think of swiping, or can't.
    const goOn = () => slides.setSelectedIndex(index + 1);
    // The lower column keeps its height of 170 even without a button, so the words stand equally
    // high on each slide.
    slides.add(
      column(
        {
          height: "100%",
          backgroundImage,
          hAlign: "center",
          vAlign: "bottom",
          onClick: isLast ? undefined : goOn,
        },
        text(words, { ...font.figure, color: color.onColor }),
        column({ height: 170, hAlign: "center", vAlign: "bottom" }, isLast && makeStartButton()),
      ),
    );
  }
  page.add(slides);
});

/**
 * A `const` below the builder that calls it, so the builder must not run before this module has
 * been evaluated to here.
 */
const makeStartButton = () =>
  row(
    {
      width: 160,
      height: 44,
      marginBottom: 56,
      hAlign: "center",
      backgroundColor: color.red,
      borderColor: color.onColor,
      cornerRadius: 22,
      onClick: goToNext,
    },
    text("马上体验", { ...font.body, color: color.onColor }),
  );

function goToNext() {
  userPreference().put("isintro", "NO");
  openSignInPage({ isReplacing: true });
}
