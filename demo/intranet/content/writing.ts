import { randomOf } from "../pictures/parts.ts";
import { type Item, picturesOf } from "../store.ts";
import { captions } from "./captions.ts";
import { ownTexts } from "./ownTexts.ts";
import { topics } from "./topics.ts";

/**
 * An article's lines as the service keeps them: "img:", "center:", "bold:", "big:", "boldBig:", "file:" and
 * "video:" lead what isn't a plain paragraph.
 */
export function writeBody(item: Item): string[] {
  const { id, lead, scenes, files, hasVideo, channel } = item;
  const pictures = picturesOf(item).map((address, place) => {
    const caption = isPhotograph(channel) || !scenes[place] ? [] : [`center:${captions[scenes[place]]}`];
    return [`img:${address}`, ...caption];
  });
  const own = item.body ?? ownTexts[id];
  const [first = "", ...others] = own ?? [lead, ...writeParagraphs(item)];
  const [opening = [], ...further] = pictures;
  return [
    ...(own ? [...opening, first] : [first, ...opening]),
    ...(isPhotograph(channel) ? [] : others),
    ...further.flat(),
    ...files.map((name, place) => `file:${fileAddress(id, name, place)}:${name}`),
    ...(hasVideo ? [`video:${item.video ?? `/upload/${id}.webm`}`] : []),
  ].filter(Boolean);
}

const isPhotograph = (channel: string) => channel === "PHOTOGRAPHY_WORKS";

export const fileAddress = (id: number, name: string, place = 0) =>
  `/upload/${id}${place ? `-${place + 1}` : ""}.${name.split(".").at(-1)}`;

/** The same sentences for the same item, and others for its neighbours. */
function writeParagraphs({ id, topic }: Item): string[] {
  const random = randomOf(id);
  const { facts, deeds, outlook } = topics[topic];
  const number = (_: string, low: string, high: string) =>
    String(Number(low) + Math.floor(random() * (Number(high) - Number(low) + 1)));
  const take = (sentences: string[], count: number) => {
    const start = Math.floor(random() * sentences.length);
    const chosen = [...sentences.slice(start), ...sentences.slice(0, start)].slice(0, count);
    return chosen.join("").replace(/\{(\d+)-(\d+)\}/g, number);
  };
  return [take(facts, 2), take(deeds, 2), take(outlook, 1)];
}
