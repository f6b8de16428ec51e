import { Orv } from "#framework";
import { fill } from "#library/dialogParts";
import { openPortalPage } from "#library/pages";

const entries = [
  { name: "文学作品", icon: "/images/intranet/xiezuo.png", page: "/intranet/sendLiteraryWorks.html" },
  { name: "视频作品", icon: "/images/intranet/shipinRed.png", page: "/intranet/sendMicroVideo.html" },
  { name: "摄影作品", icon: "/images/intranet/photoRed.png", page: "/intranet/sendPhotos.html" },
  { name: "员工风采", icon: "/images/intranet/staffRed.png", page: "/intranet/sendStaffStory.html" },
] as const;

const WIDTH = 140;
const ROW_HEIGHT = 46;
const PAGE_WIDTH = 360;
const TITLE_BAR = 50;

function makeEntry(name: string, icon: string, onClick: () => void) {
  const row = new Orv.Panel({ width: "100%", height: ROW_HEIGHT, vAlign: "middle", paddingLeft: 16 });
  row.add(new Orv.Image({ src: icon, width: 22, height: 22, scaleType: "fitCenter" }));
  row.add(new Orv.Label({ value: name, fontSize: 16, marginLeft: 12 }));
  row.addEvent("onClick", onClick);
  return row;
}

/** What staff can post to their community, below the button that opens it. A touch beside it closes it. */
export function makePublishMenu() {
  const state = { isOpen: false };
  const show = (isOpen: boolean) => {
    state.isOpen = isOpen;
    shade.setDisplay(isOpen);
    menu.setDisplay(isOpen);
  };
  const placed = { position: "relative", isOnTop: true, display: "none" } as const;
  const shade = new Orv.Panel({ ...placed, top: TITLE_BAR, left: 0, width: "100%", height: "100%" });
  shade.addEvent("onClick", () => show(false));
  const menu = new Orv.Panel({
    ...placed,
    layout: "VBox",
    top: TITLE_BAR + 6,
    left: PAGE_WIDTH - WIDTH - 8,
    width: WIDTH,
    backgroundColor: "#FFFFFF",
    borderColor: "#E0E0E0",
    cornerRadius: 8,
  });
  const rows = entries.map(({ name, icon, page }) =>
    makeEntry(name, icon, () => {
      show(false);
      openPortalPage(page, { params: "mainPage" });
    }),
  );
  fill(menu, rows);
  return { parts: [shade, menu], isOpen: () => state.isOpen, show };
}
