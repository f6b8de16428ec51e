import { Orv } from "#framework";
import { column, picture, row } from "#library/looks/layout";
import { color } from "#library/looks/look";

const FOLDER = "/images/login/uamsec_images/";
const PICTURES = [
  ["aeonium-balsamiferum.jpg", "aurora-borealis.jpg", "brooklyn-bridge.jpg"],
  ["circuit-board.jpg", "golden-gate.jpg", "lambs.jpg"],
  ["manta-ray.jpg", "pint.jpg", "road.jpg"],
  ["robot.jpg", "sunset-sky.jpg", "sydney-harbour-bridge.jpg"],
];

const WIDTH = 96;
const HEIGHT = 72;

/** The twelve security pictures, of which one or none is chosen. A file's name is what the service keeps. */
export function makePictureChoice() {
  const chosen = { name: "", mark: undefined as ReturnType<typeof makeMark> | undefined };
  const preview = new Orv.Image({ width: "100%", height: 180, marginTop: 8, display: "none" });

  const clickImg = (name: string, mark: ReturnType<typeof makeMark>) => {
    const isTakenBack = chosen.name === name;
    chosen.mark?.setDisplay(false);
    chosen.name = isTakenBack ? "" : name;
    chosen.mark = isTakenBack ? undefined : mark;
    chosen.mark?.setDisplay(true);
    preview.setSrc(FOLDER + name, "fitCenter");
    preview.setDisplay(!isTakenBack);
  };

  const makeCell = (name: string) => {
    const mark = makeMark();
    const cell = { width: WIDTH, height: HEIGHT, description: name.replace(".jpg", "") };
    const shot = { src: FOLDER + name, width: WIDTH, height: HEIGHT, scaleType: "fillCenter" } as const;
    return row({ ...cell, onClick: () => clickImg(name, mark) }, new Orv.Image(shot), mark);
  };
  const makeRow = (names: string[]) =>
    row(
      { marginTop: 8 },
      ...names.flatMap((name, index) => [index > 0 && row({ height: 1 }), makeCell(name)]),
    );
  return { grid: column({}, ...PICTURES.map(makeRow)), preview, read: () => chosen.name };
}

function makeMark() {
  const place = { position: "relative", top: 0, left: 0, width: WIDTH, height: HEIGHT } as const;
  return row(
    { ...place, display: "none", description: "已选中" },
    row({ ...place, backgroundColor: color.quiet, opacity: 0.7 }),
    row({ ...place, hAlign: "center" }, picture("/images/login/save_yes.png", 28)),
  );
}
