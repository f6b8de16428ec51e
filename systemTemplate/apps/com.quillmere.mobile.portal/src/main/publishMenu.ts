/*
 * Builds a pop-up menu whose rows lead to the pages for posting works. The white box stands at the
 * right of a shade that fills its parent, starts hidden and catches touches beside the box.
 * Whether the menu is open is kept nowhere but in the shade's display, which show sets and isOpen
 * reads, so the two can't disagree.
 */
import { Orv } from "#framework";
import { fill } from "#library/layout";
import { openPortalPage } from "#library/pages";

/**
 * "as const" keeps each path as a literal type instead of a plain string.
 */
const entries = [
  { name: "文学作品", icon: "/images/intranet/xiezuo.png", page: "/intranet/sendLiteraryWorks.html" },
  { name: "视频作品", icon: "/images/intranet/shipinRed.png", page: "/intranet/sendMicroVideo.html" },
  { name: "摄影作品", icon: "/images/intranet/photoRed.png", page: "/intranet/sendPhotos.html" },
  { name: "员工风采", icon: "/images/intranet/staffRed.png", page: "/intranet/sendStaffStory.html" },
] as const;

function makeEntry(name: string, icon: string, onClick: () => void) {
  const row = new Orv.Panel({ width: "100%", height: 46, vAlign: "middle", paddingLeft: 16 });
  row.add(new Orv.Image({ src: icon, width: 22, height: 22, scaleType: "fitCenter" }));
  row.add(new Orv.Label({ value: name, fontSize: 16, marginLeft: 12 }));
  row.addEvent("onClick", onClick);
  return row;
}

/**
 * What staff can post to their community, below the button that opens it. It lies over the tab alone, so the
 * tab bar stays within reach; a touch beside it closes it.
 */
export function makePublishMenu() {
  const menu = new Orv.Panel({
    layout: "VBox",
    marginTop: 6,
    marginRight: 8,
    width: 140,
    backgroundColor: "#FFFFFF",
    borderColor: "#E0E0E0",
    cornerRadius: 8,
  });
  const shade = new Orv.Panel({
    position: "relative",
    top: 0,
    left: 0,
    isOnTop: true,
    width: "100%",
    height: "100%",
    hAlign: "right",
    display: "none",
  });
  shade.add(menu);
  const show = (isOpen: boolean) => shade.setDisplay(isOpen);
  const rows = entries.map(({ name, icon, page }) =>
    makeEntry(name, icon, () => {
      // Closed before the page opens, or the menu would still lie over the tab on return.
      show(false);
      openPortalPage(page, { params: "mainPage" });
    }),
  );
  fill(menu, rows);
  shade.addEvent("onClick", () => show(false));
  return { panel: shade, show, isOpen: () => shade.getDisplay() };
}
