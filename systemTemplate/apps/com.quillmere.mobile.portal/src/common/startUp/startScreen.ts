import { Orv, perPage, setTimeout, util } from "#framework";
import { color } from "#library/looks/look";

/** A start that takes longer than this shows that it goes on. */
const PATIENCE = 1500;
/** Small enough to disappear behind the dialogs. */
const BUSY_SIZE = 20;

const isPad = () => /[Pp]ad/.test(util.getPhoneModel());

/** The white page with the two logos. It has no flow, so nothing on it moves once it is seen. */
export const startScreen = perPage(() => {
  const area = new Orv.Panel({ width: "100%", height: "100%", backgroundColor: color.paper });
  const placed = { position: "relative", top: 0, left: 0, visibility: "hidden" } as const;
  const upper = new Orv.Image({ src: "/images/index/index-2.png", ...placed });
  const lower = new Orv.Image({ src: "/images/index/index-1.png", ...placed });
  const busy = new Orv.Progress({ width: BUSY_SIZE, height: BUSY_SIZE, ...placed });
  for (const part of [upper, lower, busy]) area.add(part);

  const place = (widget: InstanceType<typeof Orv.View>, left: number, top: number) => {
    widget.setLeft(left);
    widget.setTop(top);
  };

  function initIndexImg() {
    const screen = Orv.getScreenSize();
    const width = Math.ceil(util.px2dp(area.getWidth() || screen?.width));
    const height = Math.ceil(util.px2dp(area.getHeight() || screen?.height));
    const scale = isPad() ? 1.5 : 1;
    const size = (share: number, ratio: number) => {
      const full = Math.ceil(width * share);
      return { width: Math.ceil(full / scale), height: Math.ceil(Math.ceil(full * ratio) / scale) };
    };
    const sizes = [size(37 / 75, 7 / 37), size(274 / 750, 76 / 274)] as const;
    for (const [index, logo] of [upper, lower].entries()) {
      logo.setWidth(sizes[index].width);
      logo.setHeight(sizes[index].height);
      logo.setVisibility(true);
    }
    const [first, second] = sizes;
    const middle = Math.ceil((height - first.height) / 2);
    place(upper, Math.ceil((width - first.width) / 2), middle);
    const foot = Math.ceil(((height * 58) / 750) * scale);
    place(lower, Math.ceil((width - second.width) / 2), height - second.height - foot);
    place(busy, Math.ceil((width - BUSY_SIZE) / 2), middle + first.height + 12);
  }

  const state = { isWaiting: false };
  return {
    area,
    initIndexImg,
    /** From now on the phone works and the user waits. */
    startWaiting() {
      state.isWaiting = true;
      setTimeout(PATIENCE, () => busy.setVisibility(state.isWaiting));
    },
    stopWaiting() {
      state.isWaiting = false;
      busy.setVisibility(false);
    },
  };
});
