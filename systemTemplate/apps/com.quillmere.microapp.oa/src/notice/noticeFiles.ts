import { util } from "#framework";

/** "[撤离路线.pdf] 86KB": the file's name stands in the brackets, and may have some of its own. */
const nameIn = (label: string) => /^.(.*)\]/s.exec(label)?.[1] ?? label;

/** A notice names its attachments as lists of an id, the words to show and, not always, the file's name. */
export function readNoticeFiles(entries: unknown) {
  const lists = util.stringToJson(entries);
  if (!Array.isArray(lists)) return [];
  return lists.filter(Array.isArray).map(([affixId, words, fileName]) => {
    const label = String(words ?? fileName ?? "");
    return { affixId, label, fileName: String(fileName || `${affixId}${nameIn(label)}`) };
  });
}
