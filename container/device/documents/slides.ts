/*
 * Shows a presentation as a column of boxes, one for each slide, that are filled as they come near
 * the screen. The returned reader first makes sure that the main part holds a default text style,
 * then loads the file into one viewer that the boxes share. That viewer lives until the document
 * is closed.
 */
import { strFromU8, strToU8, unzipSync, zipSync } from "fflate";
import { init } from "pptx-preview";
import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";
import { whenNear } from "./whenNear.ts";

/** Slides are drawn when they come near. */
export async function readSlides(bytes: Uint8Array<ArrayBuffer>): Promise<Reader> {
  return async (sheet, closed) => {
    const width = sheet.parentElement!.clientWidth;
    const viewer = init(element("div"), { width });
    const { slides, width: ownWidth, height } = await viewer.load(withTextStyle(bytes).buffer);
    for (const index of slides.keys()) {
      const place = element("div", { className: "slide", ariaLabel: `第 ${index + 1} 页` });
      // The box gets its full height before anything is drawn in it. Without that, the empty boxes
      // would lie close together and many would count as near at once.
      place.style.cssText = `width:${width}px;aspect-ratio:${ownWidth}/${height}`;
      sheet.append(place);
      whenNear(place, () => {
        // The viewer draws into its current wrapper, so this must be set before the slide is
        // drawn.
        viewer.htmlRender.wrapper = place;
        viewer.htmlRender.renderSlide(index);
      });
    }
    closed.then(() => viewer.destroy());
    return slides.length;
  };
}

const MAIN_PART = "ppt/presentation.xml";

/** The viewer needs a style that some programs leave out. */
function withTextStyle(bytes: Uint8Array<ArrayBuffer>): Uint8Array<ArrayBuffer> {
  const main = strFromU8(unzipSync(bytes, { filter: ({ name }) => name === MAIN_PART })[MAIN_PART]!);
  if (main.includes("<p:defaultTextStyle")) return bytes;
  const style = "<p:defaultTextStyle><a:defPPr/></p:defaultTextStyle>";
  // `$&` puts the matched closing tag back, so the style lands right before it.
  const changed = strToU8(main.replace("</p:presentation>", `${style}$&`));
  return zipSync({ ...unzipSync(bytes), [MAIN_PART]: changed }, { level: 0 }) as Uint8Array<ArrayBuffer>;
}
