import { randomOf } from "../pictures/parts.ts";
import { fileAddressOf, type Item, picturesOf, videoOf } from "../store.ts";
import { captions } from "./captions.ts";
import { ownTexts } from "./ownTexts.ts";
import { topics } from "./topics.ts";

/**
 * An article's lines as the service keeps them: "img:", "center:", "bold:", "big:", "boldBig:", "file:" and
 * "video:" lead what isn't a plain paragraph.
 */
export function writeBody(item: Item): string[] {
  const { id, lead, files, channel } = item;
  // A film that is all there is to see shows its cover by itself.
  const shown = channel === "MICRO_VIDEO_WORKS" ? [] : picturesOf(item);
  const pictures = shown.map((address, place) => [`img:${address}`, ...captionOf(item, place)]);
  const own = item.body ?? ownTexts[id];
  // Photographs and short films speak for themselves.
  const isShort = channel === "PHOTOGRAPHY_WORKS" || channel === "MICRO_VIDEO_WORKS";
  const [first = "", ...others] = own ?? [lead, ...(isShort ? [] : writeParagraphs(item))];
  const [opening = [], ...further] = pictures;
  return [
    ...(own ? [...opening, first] : [first, ...opening]),
    ...others,
    ...further.flat(),
    ...files.map((name, place) => `file:${fileAddressOf(item, place)}:${name}`),
    ...(videoOf(item) ? [`video:${videoOf(item)}`] : []),
  ].filter(Boolean);
}

function captionOf({ channel, scenes, source }: Item, place: number): string[] {
  if (!scenes[place] || channel === "PHOTOGRAPHY_WORKS") return [];
  const isPortrait = channel === "STAFF_PRESENCE" && place === 0;
  return [`center:${isPortrait ? source : captions[scenes[place]]}`];
}

/** The same sentences for the same item, and others for its neighbours. */
function writeParagraphs({ id, topic }: Item): string[] {
  const random = randomOf(id);
  const { facts, deeds, outlook } = topics[topic];
  const number = (_: string, low: string, high: string) =>
    String(Number(low) + Math.floor(random() * (Number(high) - Number(low) + 1)));
  const take = (sentences: string[], count: number) => {
    const start = Math.floor(random() * sentences.length);
    const isChosen = (_: string, place: number) =>
      (place - start + sentences.length) % sentences.length < count;
    return sentences
      .filter(isChosen)
      .join("")
      .replace(/\{(\d+)-(\d+)\}/g, number);
  };
  return [take(facts, 2), take(deeds, 2), take(outlook, 1)];
}
