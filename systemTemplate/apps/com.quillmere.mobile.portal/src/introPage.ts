import { Orv } from "#framework";
import { usePage } from "#library/page";
import { screenShotControl } from "#library/screenRights";
import { openSignInPage } from "#library/signInAgain";
import { userPreference } from "#library/user";

const SLIDES = [
  { backgroundImage: "/images/intro/intro1.jpg", words: "公文待办，随手处理" },
  { backgroundImage: "/images/intro/intro2.jpg", words: "重要消息，及时送达" },
  { backgroundImage: "/images/intro/intro3.jpg", words: "集团资讯，一手掌握" },
];

/** The introduction that a new phone shows once. */
export default function introPage() {
  const { page } = Orv;
  page.setId("_body_2");
  usePage();
  const slides = new Orv.SlidePage({ enableScroll: "true", tipVisible: "false", enableLoop: "false" });
  for (const [index, { backgroundImage, words }] of SLIDES.entries()) {
    const look = { layout: "VBox", hAlign: "center", vAlign: "bottom" } as const;
    const slide = new Orv.Panel({ width: "100%", height: "100%", backgroundImage, ...look });
    slide.add(new Orv.Label({ value: words, color: "#FFFFFF", fontSize: 24 }));
    const foot = new Orv.Panel({ width: "100%", height: 170, ...look });
    slide.add(foot);
    if (index === SLIDES.length - 1) foot.add(makeStartButton());
    // For whoever doesn't think of swiping, or can't.
    else slide.addEvent("onClick", () => slides.setSelectedIndex(index + 1));
    slides.add(slide);
  }
  page.add(slides);
  page.addEvent("onLoad", screenShotControl);
  page.render();
}

function makeStartButton() {
  const button = new Orv.Panel({
    width: 160,
    height: 44,
    marginBottom: 56,
    hAlign: "center",
    vAlign: "middle",
    borderColor: "#FFFFFF",
    borderWidth: 1,
    cornerRadius: 22,
  });
  button.add(new Orv.Label({ value: "马上体验", color: "#FFFFFF", fontSize: 18 }));
  button.addEvent("onClick", goToNext);
  return button;
}

function goToNext() {
  userPreference().put("isintro", "NO");
  openSignInPage({ isReplacing: true });
}
