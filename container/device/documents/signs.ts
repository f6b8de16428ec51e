/** Office programs take bullets and ticks from fonts of signs, which phones don't have. */
const signs: Record<number, string> = {
  82: "☑",
  108: "●",
  110: "■",
  111: "□",
  117: "◆",
  118: "❖",
  161: "○",
  167: "▪",
  168: "□",
  183: "•",
  216: "➢",
  224: "→",
  251: "✗",
  252: "✓",
  253: "☒",
  254: "☑",
};

/** These signs have letters of their own, in an order of the font's. */
export const withCommonSigns = (text: string) =>
  text.replace(/[\uf020-\uf0ff]/g, (sign) => signs[sign.charCodeAt(0) - 0xf000] ?? "•");
