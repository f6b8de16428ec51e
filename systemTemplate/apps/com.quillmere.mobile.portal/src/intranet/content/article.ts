import { Orv, util } from "#framework";
import { column, type Part, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";
import { makeFilm } from "./film.ts";
import { type Block, readLine } from "./lines.ts";
import { ARTICLE_WIDTH, PAGE_WIDTH, PICTURE_WIDTH } from "./measures.ts";
import { openIntranetFile } from "./openFile.ts";

/** Something of the intranet to be read, whichever of its services it comes from. */
export interface Article {
  title?: string;
  subtitle?: string;
  date?: string;
  /** The organisation and the person that have published it. */
  issuers: (string | undefined)[];
  /** The text, line by line. */
  lines: unknown;
  /** The film of the row that led here; the text may name the same one. */
  film?: string;
  /** What films show before they play. */
  poster?: string;
  /** Pictures reach from edge to edge. */
  hasWidePictures?: boolean;
  /** It comes from a service without styles, whose moving pictures belong to the text. */
  isPlain?: boolean;
}

const wide = { width: ARTICLE_WIDTH } as const;
const centred = { ...wide, hAlign: "center" } as const;
const headline = { ...centred, keepsWords: true } as const;

const styles = {
  plain: font.paragraph,
  heading: { ...font.paragraph, fontBold: true },
  large: font.largeParagraph,
  largeHeading: { ...font.largeParagraph, fontBold: true },
  caption: { ...font.note, ...centred },
} as const;

const isHeading = (block?: Block) => block?.kind === "heading" || block?.kind === "largeHeading";

/** What belongs together stands closer. */
function gapBetween(before: Block | undefined, block: Block): number {
  const isFileList = before?.kind === "file" && block.kind === "file";
  const isCaption = before?.kind === "picture" && block.kind === "caption";
  if (isHeading(before) || isFileList || isCaption) return 8;
  return "words" in block && !isHeading(block) ? 16 : 24;
}

const makeHead = ({ title, subtitle, date, issuers }: Omit<Article, "lines">): Part[] => [
  title && text(title, { ...font.articleTitle, ...headline }),
  subtitle && text(subtitle, { ...font.title, ...headline, marginTop: 8 }),
  date && text(date, { ...font.note, ...centred, marginTop: 12 }),
  text(issuers.filter(Boolean).join("　"), { ...font.note, ...centred, marginTop: 4, marginBottom: 4 }),
];

function makeFileRow(path: string, name: string, marginTop: number) {
  const dot = name.lastIndexOf(".");
  const file = { fileName: name.slice(0, Math.max(dot, 0)), fileExt: name.slice(dot + 1) };
  return row(
    {
      ...wide,
      minHeight: rowHeight.tap,
      padding: [8, 12],
      marginTop,
      cornerRadius: corner.card,
      backgroundColor: color.ground,
      onClick: () => openIntranetFile(file, getIntranetSourceUrl(path)),
    },
    text(name, { ...font.note, color: color.file, width: "100%" }),
  );
}

/** Stands in for a picture that is on its way or can't be had. */
const NO_PICTURE = "/images/intranet/picture.png";

/** A tap shows the article's pictures over the whole screen, this one first. */
function makePicture(src: string, pictures: string[], isWide: boolean, marginTop: number) {
  const width = isWide ? PAGE_WIDTH : PICTURE_WIDTH;
  const place = pictures.indexOf(src);
  const image = new Orv.Image({
    src,
    width,
    scaleType: "fitCenter",
    preLoadImg: NO_PICTURE,
    loadErrorImg: NO_PICTURE,
    cornerRadius: isWide ? 0 : corner.card,
  });
  const enlarge = () => util.browseImage(pictures, place);
  return column({ width, marginTop, description: `放大图片${place + 1}`, onClick: enlarge }, image);
}

const isStill = (block: Block) => block.kind !== "picture" || !block.path.includes(".gif");

/** All that an article shows, from its title to its films. These come last, and of those in the text only one. */
export function makeArticle({ lines, film, poster, ...others }: Article): Part[] {
  const { hasWidePictures = false, isPlain = false, ...head } = others;
  const texts = Array.isArray(lines)
    ? lines.map((line) => String(line ?? "")).filter((line) => line.trim())
    : [];
  const blocks = texts.map((line) => readLine(line, !isPlain)).filter((block) => isPlain || isStill(block));
  const shown = blocks.filter(({ kind }) => kind !== "film");
  const pictures = shown.flatMap((block) =>
    block.kind === "picture" ? getIntranetSourceUrl(block.path) : [],
  );
  const draw = (block: Block, index: number): Part => {
    const marginTop = gapBetween(shown[index - 1], block);
    if ("words" in block) return text(block.words, { ...wide, ...styles[block.kind], marginTop });
    if (block.kind === "file") return makeFileRow(block.path, block.name, marginTop);
    return makePicture(getIntranetSourceUrl(block.path), pictures, hasWidePictures, marginTop);
  };
  const own = blocks.findLast((block) => block.kind === "film")?.path;
  const films = [film === own ? undefined : film, own];
  return [
    ...makeHead(head),
    ...shown.map(draw),
    ...films.map((path) => path && makeFilm(getIntranetSourceUrl(path), getIntranetSourceUrl(poster))),
  ];
}
