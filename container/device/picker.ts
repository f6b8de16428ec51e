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

/** A shorter wait needs no words. */
const UNSEEN_TIME = 300;

/** Says how far the phone has come with chosen files; the back key gives the rest up. */
function tellReading(page: OpenPage, count: number) {
  const state = { isGivenUp: false };
  const words = element("p", { role: "status" });
  const prompt = new Prompt(page, "sheet", () => {
    state.isGivenUp = true;
  });
  const timer = window.setTimeout(() => prompt.show(words), UNSEEN_TIME);
  return {
    isGivenUp: () => state.isGivenUp,
    begin(index: number) {
      words.textContent = count > 1 ? `正在读取（${index + 1}/${count}）` : "正在读取…";
    },
    end() {
      window.clearTimeout(timer);
      prompt.close();
    },
  };
}

/** Puts chosen files on the phone and answers their paths. The browser's dialog lets people choose too many. */
export async function pickToPhone(page: OpenPage, wanted: Wanted): Promise<string[]> {
  const { most = 1 } = wanted;
  const chosen = await pickFiles(page, wanted);
  if (chosen.length > most) page.phone.notices.toast(`最多可选${most}张`);
  const files = chosen.slice(0, most);
  const reading = tellReading(page, files.length);
  const paths: string[] = [];
  // One after the other: many photographs decoded at once would be too much for a small phone.
  for (const [index, file] of files.entries()) {
    reading.begin(index);
    const path = await putOnPhone(page.phone, file, index, wanted);
    if (reading.isGivenUp()) return [];
    if (path) paths.push(path);
    else page.phone.notices.toast("无法识别这张图片");
  }
  reading.end();
  return paths;
}

/** Nothing when it should have been a picture and isn't. */
async function putOnPhone(phone: Phone, file: File, index: number, { savePath, accept }: Wanted) {
  const store = phone.part(FileStore);
  const [, ending = "jpg"] = /\.(\w+)$/.exec(file.name) ?? [];
  const path = savePath || `${pickedFolder(phone)}${Date.now()}${index || ""}.${ending}`;
  store.write(path, new Uint8Array(await file.arrayBuffer()), file.type);
  if (accept !== "image/*" || (await phone.part(Pictures).prepare(path))) return path;
  store.remove(path);
  return undefined;
}
