import { strFromU8, unzipSync } from "fflate";

/** A phone would stand still for more of these, or for more letters, while it lays them out. */
const MOST_PARTS = 50_000;
const MOST_LETTERS = 1_000_000;

const PART = /<(?:[\w.-]+:)?(?:p|r|tc|br|tab)[\s/>]/g;
const LINE_END = /<\/(?:[\w.-]+:)?p>|<(?:[\w.-]+:)?(?:p|br)\/>/g;
const signs: Record<string, string> = { lt: "<", gt: ">", amp: "&", quot: '"', apos: "'" };

/** The words of a text document that is too long to be drawn as it looks; nothing for all others. */
export function wordsOfLongText(bytes: Uint8Array): string | undefined {
  const parts = unzipSync(bytes, { filter: ({ name }) => name.endsWith(".xml") });
  const texts = Object.values(parts).map((part) => strFromU8(part));
  const count = texts.reduce((sum, text) => sum + (text.match(PART)?.length ?? 0), 0);
  const main = Object.keys(parts).find((name) => name.startsWith("word/document"));
  const words = strFromU8(parts[main!]!)
    .replace(LINE_END, "\n")
    .replace(/<[^>]*>/g, "")
    .replace(/&(lt|gt|amp|quot|apos);/g, (_, name) => signs[name]!);
  return count > MOST_PARTS || words.length > MOST_LETTERS ? words : undefined;
}
