/** A part of an article's text. */
export type Block =
  | { kind: "plain" | "heading" | "large" | "largeHeading" | "caption"; words: string }
  | { kind: "picture"; path: string }
  | { kind: "film"; path: string }
  | { kind: "file"; path: string; name: string };

const styles = { "bold:": "heading", "big:": "large", "boldBig:": "largeHeading" } as const;

/** A whole address has colons of its own, before its path. */
const FILE = /^((?:https?:\/\/[^/]*)?[^:]*):?(.*)$/s;

/** A line of an article as the service keeps it: what leads it says what it is, and a colon follows. */
export function readLine(line: string, hasStyles = true): Block {
  if (line.startsWith("img")) return { kind: "picture", path: line.slice(4) };
  if (line.startsWith("video")) return { kind: "film", path: line.slice(6) };
  if (line.startsWith("file")) {
    const [, path = "", name = ""] = FILE.exec(line.slice(5)) ?? [];
    return { kind: "file", path, name: name || path.slice(path.lastIndexOf("/") + 1) };
  }
  if (line.startsWith("center")) return { kind: "caption", words: line.slice(7) };
  const style = hasStyles && Object.entries(styles).find(([start]) => line.startsWith(start));
  const [lead, kind] = style || ["", "plain"];
  return { kind, words: line.slice(lead.length) } as Block;
}
