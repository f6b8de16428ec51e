import { Orv, util } from "#framework";
import { column, type Part, row, text } from "#library/looks/layout";
import { color, corner, EDGE, font } from "#library/looks/look";

/** What a manual consists of, from top to bottom. Its pictures are numbered through. */
export type Block =
  | { step: string }
  /** One picture in the middle, or two side by side. */
  | { pictures: [string] | [string, string] }
  /** A large one without a number. */
  | { scene: string }
  | { heading: string }
  | { note: string };

const ONE = 200;
const OF_TWO = 158;
const GAP = 12;
const SCENE = 311;

const addressOf = (name: string) => `/images/manual/${name}`;

/** A manual as a page that scrolls. A tap shows its pictures as large as the screen. */
export function makeManual(blocks: Block[]) {
  const names = blocks.flatMap((block) => ("pictures" in block ? block.pictures : []));
  const makePicture = (name: string, width: number, marginLeft: number) => {
    const place = names.indexOf(name);
    const caption = `图${place + 1}`;
    const enlarge = () => util.browseImage(names.map(addressOf), place);
    return column(
      { width, hAlign: "center", marginLeft, description: `放大${caption}`, onClick: enlarge },
      makeImage(name, width, (width * 16) / 9),
      text(caption, { ...font.note, marginTop: 4 }),
    );
  };
  const draw = (block: Block): Part => {
    if ("step" in block) return text(block.step, { width: "100%", marginTop: 16 });
    if ("heading" in block) return text(block.heading, { ...font.title, width: "100%", marginTop: 24 });
    if ("note" in block) return text(block.note, { ...font.note, width: "100%", marginTop: 8 });
    if ("scene" in block) return makeImage(block.scene, SCENE, SCENE);
    const [one, other] = block.pictures;
    return row(
      { hAlign: "center", vAlign: "top", marginTop: 12 },
      makePicture(one, other ? OF_TWO : ONE, 0),
      other && makePicture(other, OF_TWO, GAP),
    );
  };
  return column(
    { isScrolling: true, padding: [0, EDGE], paddingBottom: 24, backgroundColor: color.paper },
    ...blocks.map(draw),
  );
}

const makeImage = (name: string, width: number, height: number) =>
  new Orv.Image({
    src: addressOf(name),
    width,
    height,
    scaleType: "fitCenter",
    cornerRadius: corner.card,
    borderColor: color.line,
    borderWidth: 1,
  });
