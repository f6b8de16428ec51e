import type { Phone } from "../phone/phone.ts";
import { FileStore } from "../storage/fileStore.ts";
import { fromBase64 } from "./base64.ts";
import { element } from "./element.ts";

/** As many as are chosen at once, so that the first one is still there when a page begins with it. */
const KEPT = 9;
const LARGEST = 2048;
const QUALITY = 0.82;

/**
 * Pictures that are ready to be drawn. A browser decodes them only with time, but page code wants a finished
 * file at once; so they are decoded when they arrive on the phone, by a camera, an album or a download.
 */
export class Pictures {
  readonly #files: FileStore;
  /** By the file's content, so a copy is ready, too. The latest is the last; older ones make room. */
  readonly #ready = new Map<Blob, HTMLCanvasElement>();

  constructor(private readonly phone: Phone) {
    this.#files = phone.part(FileStore);
  }

  /** Decodes the file if it is a picture; answers whether it is one. */
  async prepare(path: string): Promise<boolean> {
    const content = this.#files.content(path);
    const picture = content && (await createImageBitmap(content).catch(() => undefined));
    if (!picture) return false;
    this.#keep(content, draw(picture, LARGEST));
    picture.close();
    return true;
  }

  /** Writes the picture, not wider than the width. One that was never prepared is copied as it is. */
  shrink(from: string, width: number, to: string): boolean {
    const content = this.#files.content(from);
    const picture = content && this.#ready.get(content);
    if (!picture) {
      this.phone.log.write("warn", "pictures", `copied without compression: ${from}`);
      return from === to ? this.#files.has(from) : this.#files.copy(from, to);
    }
    return this.write(to, draw(picture, width || LARGEST));
  }

  write(path: string, picture: HTMLCanvasElement): boolean {
    const [, text] = picture.toDataURL("image/jpeg", QUALITY).split(",");
    const content = new Blob([fromBase64(text)]);
    this.#keep(content, picture);
    return this.#files.write(path, content, "image/jpeg");
  }

  #keep(content: Blob, picture: HTMLCanvasElement) {
    this.#ready.set(content, picture);
    for (const oldest of this.#ready.keys()) {
      if (this.#ready.size <= KEPT) break;
      this.#ready.delete(oldest);
    }
  }
}

/** On white, because JPEG pictures can't be seen through. */
function draw(picture: ImageBitmap | HTMLCanvasElement, widest: number) {
  const scale = Math.min(1, widest / picture.width);
  const canvas = element("canvas", {
    width: Math.max(1, Math.round(picture.width * scale)),
    height: Math.max(1, Math.round(picture.height * scale)),
  });
  const pen = canvas.getContext("2d")!;
  pen.fillStyle = "#ffffff";
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.imageSmoothingQuality = "high";
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas;
}
