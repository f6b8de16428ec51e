import { Orv } from "#framework";
import { fill } from "#library/layout";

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
    const cell = new Orv.Panel({ width: WIDTH, height: HEIGHT, description: name.replace(".jpg", "") });
    cell.addEvent("onClick", () => clickImg(name, mark));
    return fill(cell, [
      new Orv.Image({ src: FOLDER + name, width: WIDTH, height: HEIGHT, scaleType: "fillCenter" }),
      mark,
    ]);
  };
  const makeRow = (names: string[]) => {
    const row = new Orv.Panel({ width: "100%", marginTop: 8 });
    const gap = () => new Orv.Panel({ width: "100%", height: 1 });
    return fill(
      row,
      names.flatMap((name, index) => (index > 0 ? [gap(), makeCell(name)] : [makeCell(name)])),
    );
  };
  const grid = fill(new Orv.Panel({ layout: "VBox", width: "100%" }), PICTURES.map(makeRow));
  return { grid, preview, read: () => chosen.name };
}

function makeMark() {
  const place = { position: "relative", top: 0, left: 0, width: WIDTH, height: HEIGHT } as const;
  const veil = new Orv.Panel({ ...place, backgroundColor: "#666666", opacity: 0.7 });
  const tick = new Orv.Panel({ ...place, hAlign: "center", vAlign: "middle" });
  tick.add(new Orv.Image({ src: "/images/login/save_yes.png", width: 28, height: 28 }));
  return fill(new Orv.Panel({ ...place, display: "none", description: "已选中" }), [veil, tick]);
}
