import type { OpenPage } from "../pages/openPage.ts";
import type { Phone } from "../phone/phone.ts";
import { FileStore } from "../storage/fileStore.ts";
import { element } from "./element.ts";
import { Pictures } from "./pictures.ts";
import { Prompt } from "./prompt.ts";

interface Wanted {
  accept: string;
  capture?: string;
  /** How many files at most; one unless told otherwise. */
  most?: number;
  /** What the button says when the browser wants a tap before it opens its own dialog. */
  words: string;
  /** Where the file goes; otherwise among the phone's pictures. */
  savePath?: string;
}

/** Lets the person choose files with the browser's own dialog; none when they give up. */
export function pickFiles(page: OpenPage, { words, accept, capture, most = 1 }: Wanted): Promise<File[]> {
  return new Promise((resolve) => {
    const input = element("input", { type: "file", accept, multiple: most > 1, hidden: true });
    if (capture) input.setAttribute("capture", capture);
    const end = () => {
      prompt.close();
      input.remove();
      resolve([...(input.files ?? [])]);
    };
    const prompt = new Prompt(page, "sheet", end);
    input.onchange = end;
    input.oncancel = end;
    page.phone.frame.overlay.append(input);
    if (navigator.userActivation.isActive) return input.click();
    const open = element("button", { className: "main", onclick: () => input.click() }, words);
    prompt.show(open, element("button", { onclick: () => prompt.pressBack() }, "取消"));
  });
}

/** Picked files are copies for the app at hand; they are cleared away at the next start. */
export const pickedFolder = (phone: Phone) => `sd://${phone.apps.entryAppId}/picked/`;

/** Puts chosen files on the phone and answers their paths. The browser's dialog lets people choose too many. */
export async function pickToPhone(page: OpenPage, wanted: Wanted): Promise<string[]> {
  const { most = 1 } = wanted;
  const chosen = await pickFiles(page, wanted);
  if (chosen.length > most) page.phone.notices.toast(`最多可选${most}张`);
  const store = page.phone.part(FileStore);
  const paths: string[] = [];
  // One after the other: many photographs decoded at once would be too much for a small phone.
  for (const [index, file] of chosen.slice(0, most).entries()) {
    const [, ending = "jpg"] = /\.(\w+)$/.exec(file.name) ?? [];
    const path = wanted.savePath || `${pickedFolder(page.phone)}${Date.now()}${index || ""}.${ending}`;
    store.write(path, new Uint8Array(await file.arrayBuffer()), file.type);
    if (wanted.accept !== "image/*" || (await page.phone.part(Pictures).prepare(path))) {
      paths.push(path);
      continue;
    }
    store.remove(path);
    page.phone.notices.toast("无法识别这张图片");
  }
  return paths;
}
