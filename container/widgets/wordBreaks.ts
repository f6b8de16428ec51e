const opening = "（《〈“‘「『【(";

/** Where a line may end: between two words, but not before a comma or after an opening bracket. */
const mayBreak = new RegExp(`[^${opening}]\\|(?=[\\p{L}\\p{N}${opening}])`, "u");

/** The words of a text, each with the marks that have to stay beside it. */
export function splitIntoWords(text: string): string[] {
  const words: string[] = [];
  for (const { segment } of new Intl.Segmenter("zh", { granularity: "word" }).segment(text)) {
    const last = words.at(-1);
    if (last !== undefined && !mayBreak.test(`${last}|${segment}`)) words[words.length - 1] = last + segment;
    else words.push(segment);
  }
  return words;
}
