/**
 * Recognises web archives and takes the HTML page out of them. The first part whose head names
 * text/html is chosen, its transfer encoding is undone, and its bytes are then read in the charset
 * that the head gives, or else as utf-8.
 */
const LINE_END = /\r?\n/;

export const isWebArchive = (text: string) =>
  /^mime-version:/im.test(text.slice(0, 2000)) && /^content-type:\s*(multipart|text\/html)/im.test(text);

/** The page in a web archive, as which office programs save texts, too: a mail that begins with the page. */
export function pageInArchive(bytes: Uint8Array): string {
  // This decoding keeps one character for each byte, with the byte in its low eight bits: 0xE4
  // becomes U+F7E4, and `& 0xff` below gives 0xE4 back.
  const text = new TextDecoder("x-user-defined").decode(bytes);
  const boundary = /boundary="?([^"\r\n;]+)/i.exec(text)?.[1];
  const parts = boundary ? text.split(`--${boundary}`) : [text];
  const page = parts.find((part) => /content-type:\s*text\/html/i.test(headOf(part)));
  if (page === undefined) throw new Error("不支持的文档格式");
  const head = headOf(page);
  const charset = /charset="?([\w-]+)/i.exec(head)?.[1] ?? "utf-8";
  const letters = decode(page.slice(head.length), /transfer-encoding:\s*([\w-]+)/i.exec(head)?.[1]);
  return new TextDecoder(charset).decode(Uint8Array.from(letters, (letter) => letter.charCodeAt(0) & 0xff));
}

/** An empty line ends it. */
const headOf = (part: string) => /^\s*(?:\S.*\r?\n)+/.exec(part)?.[0] ?? "";

function decode(body: string, encoding = ""): string {
  if (encoding.toLowerCase() === "base64") return atob(body.replace(/\s/g, ""));
  if (encoding.toLowerCase() !== "quoted-printable") return body;
  // Lines that end in "=" are joined to the next before the escapes are read.
  return body
    .split(LINE_END)
    .map((line) => (line.endsWith("=") ? line.slice(0, -1) : `${line}\n`))
    .join("")
    .replace(/=([\da-f]{2})/gi, (_, byte) => String.fromCharCode(Number.parseInt(byte, 16)));
}
