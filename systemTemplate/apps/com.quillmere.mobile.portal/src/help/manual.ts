import { Orv } from "#framework";
import { column, type Part, row, text } from "#library/layout";
import { color, corner, EDGE, font } from "#library/look";

/** What a manual consists of, from top to bottom. Its pictures are numbered through. */
export type Block =
  | { step: string }
  /** One picture in the middle, or two side by side. */
  | { pictures: [string] | [string, string] }
  /** A large one without a number. */
  | { scene: string }
  | { heading: string }
  | { note: string };

const WIDTH = 158;
const GAP = 12;
const SCENE = 311;

/** A manual as a page that scrolls. */
export function makeManual(blocks: Block[]) {
  const state = { pictures: 0 };
  const draw = (block: Block): Part => {
    if ("step" in block) return text(block.step, { width: "100%", marginTop: 16 });
    if ("heading" in block) return text(block.heading, { ...font.title, width: "100%", marginTop: 24 });
    if ("note" in block) return text(block.note, { ...font.note, width: "100%", marginTop: 8 });
    if ("scene" in block) return makeImage(block.scene, SCENE, SCENE);
    const cells = block.pictures.map((name, index) => {
      state.pictures += 1;
      return makePicture(name, `图${state.pictures}`, index > 0);
    });
    return row({ hAlign: "center", vAlign: "top", marginTop: 12 }, ...cells);
  };
  return column(
    { isScrolling: true, padding: [0, EDGE], paddingBottom: 24, backgroundColor: color.paper },
    ...blocks.map(draw),
  );
}

const makeImage = (name: string, width: number, height: number) =>
  new Orv.Image({
    src: `/images/manual/${name}`,
    width,
    height,
    scaleType: "fitCenter",
    cornerRadius: corner.card,
    borderColor: color.line,
    borderWidth: 1,
  });

const makePicture = (name: string, caption: string, isSecond: boolean) =>
  column(
    { width: WIDTH, hAlign: "center", marginLeft: isSecond ? GAP : 0 },
    makeImage(name, WIDTH, (WIDTH * 16) / 9),
    text(caption, { ...font.note, marginTop: 4 }),
  );
