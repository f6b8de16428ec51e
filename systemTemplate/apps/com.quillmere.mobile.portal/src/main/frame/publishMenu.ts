/*
 * Builds the menu of things to publish: a column of entries inside a full-height shade that starts
 * hidden. The shade's own display is the one record of whether the menu is open, so show writes it
 * and isOpen reads it. A tap on an entry closes the menu and then opens that entry's page.
 */
import { column, picture, row, text } from "#library/looks/layout";
import { color, corner, EDGE, rowHeight } from "#library/looks/look";
import { openPortalPage } from "#library/pages";

const entries = [
  { name: "文学作品", icon: "/images/intranet/xiezuo.png", page: "/intranet/sendLiteraryWorks.html" },
  { name: "视频作品", icon: "/images/intranet/shipinRed.png", page: "/intranet/sendMicroVideo.html" },
  { name: "摄影作品", icon: "/images/intranet/photoRed.png", page: "/intranet/sendPhotos.html" },
  { name: "员工风采", icon: "/images/intranet/staffRed.png", page: "/intranet/sendStaffStory.html" },
] as const;

const makeEntry = (name: string, icon: string, onClick: () => void) =>
  row(
    { height: rowHeight.one, padding: [0, EDGE], onClick },
    picture(icon, 22),
    text(name, { marginLeft: 12 }),
  );

/**
 * What staff can post to their community, below the button that opens it. It lies over the tab alone, so the
 * tab bar stays within reach; a touch beside it closes it.
 */
export function makePublishMenu() {
  // The shade is declared further down, which works because show isn't called before
  // makePublishMenu has built it.
  const show = (isOpen: boolean) => shade.setDisplay(isOpen);
  const rows = entries.map(({ name, icon, page }) =>
    makeEntry(name, icon, () => {
      // Closed first, so that the menu isn't still open when somebody returns from the page.
      show(false);
      openPortalPage(page, { params: "mainPage" });
    }),
  );
  const menu = column(
    {
      marginTop: 8,
      marginRight: 8,
      width: 140,
      backgroundColor: color.paper,
      borderColor: color.line,
      cornerRadius: corner.card,
    },
    ...rows,
  );
  const over = { position: "relative", top: 0, left: 0, isOnTop: true, height: "100%" } as const;
  const look = { ...over, hAlign: "right", vAlign: "top", display: "none" } as const;
  const shade = row({ ...look, onClick: () => show(false) }, menu);
  return { panel: shade, show, isOpen: () => shade.getDisplay() };
}
