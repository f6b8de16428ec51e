import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";
import { whenNear } from "./whenNear.ts";

/** Words without looks, each text on a paper of its own. A long one is drawn as it comes near. */
export const showWords =
  (...texts: string[]): Reader =>
  async (sheet) => {
    for (const words of texts) {
      const paper = element("pre");
      sheet.append(paper);
      const parts = words.match(/.{1,20000}/gsu) ?? [];
      const drawFrom = (index: number) => {
        const part = element("span", {}, parts[index] ?? "");
        paper.append(part);
        if (index + 1 < parts.length) whenNear(part, () => drawFrom(index + 1));
      };
      drawFrom(0);
    }
    return texts.length;
  };
