import type { Scene } from "../pictures/scenes.ts";
import type { Item } from "../store.ts";
import type { Topic } from "./topics.ts";

interface Frame {
  /** The first id; the others follow. */
  from: number;
  channel: string;
  list?: string;
  site?: string;
  organisation?: string;
  /** They take turns. */
  departments?: string;
}

/**
 * Content as a table, newest first: days ago | topic | scenes | extras | title | first sentence. Extras are flags
 * (top, hot, new, closed), "video", names of files, and "by:" with a source or a
 * person, "in:" with a department, "of:" with the code of their organisation, "kind:" of a video.
 */
export function readTable(
  { from, site = "3", organisation = "集团本部", ...frame }: Frame,
  table: string,
): Item[] {
  const departments = (frame.departments ?? "办公室 市场部 人力资源部").split(" ");
  const lines = table.trim().split("\n");
  return lines.map((line, index) => {
    const [daysAgo, topic, scenes, extras, title, lead] = line.split("|").map((cell) => cell.trim());
    const words = extras!.split(" ").filter(Boolean);
    const named = (name: string) => words.find((word) => word.startsWith(`${name}:`))?.slice(name.length + 1);
    const id = from + index;
    return {
      id,
      site,
      channel: frame.channel,
      list: frame.list,
      title: title!,
      lead: lead || `${title}。`,
      daysAgo: Number(daysAgo),
      time: `${String(8 + (id % 10)).padStart(2, "0")}:${String((id * 17) % 60).padStart(2, "0")}:00`,
      organisation,
      department: named("in") ?? departments[index % departments.length]!,
      source: named("by"),
      orgCode: named("of"),
      videoKind: named("kind"),
      topic: topic as Topic,
      scenes: scenes!.split(" ").filter(Boolean) as Scene[],
      files: words.filter((word) => word.includes(".")),
      hasVideo: words.includes("video"),
      flags: words,
      likes: id === 101 ? 12 : (id * 37) % 58,
      views: 60 + ((id * 131) % 900),
    };
  });
}
