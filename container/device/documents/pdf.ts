import * as pdfjs from "pdfjs-dist";
import workerUrl from "pdfjs-dist/build/pdf.worker.min.mjs?url";
import { hasChineseFont } from "../../style/font.ts";
import { element } from "../element.ts";
import type { Reader } from "./kinds.ts";

pdfjs.GlobalWorkerOptions.workerSrc = workerUrl;

/** Chinese character tables, fonts and decoders, which only some documents need. */
const files = import.meta.glob<string>(
  [
    "../../../node_modules/pdfjs-dist/cmaps/*GB*.bcmap",
    "../../../node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}",
    "../../../node_modules/pdfjs-dist/wasm/*.wasm",
  ],
  { exhaustive: true, query: "?url&no-inline", import: "default" },
);
const loaders = new Map(
  Object.entries(files).map(([path, load]) => [path.slice(path.lastIndexOf("/") + 1), load]),
);

class PackagedFiles {
  async fetch({ filename }: { filename: string }) {
    const address = await loaders.get(filename)?.();
    if (!address) throw new Error(`no file ${filename}`);
    return new Uint8Array(await (await fetch(address)).arrayBuffer());
  }
}

/** One for all documents, since it takes long to start. */
const worker = new pdfjs.PDFWorker();

export async function readPdf(data: Uint8Array<ArrayBuffer>): Promise<Reader> {
  const pdf = await pdfjs.getDocument({
    data,
    worker,
    useWorkerFetch: false,
    BinaryDataFactory: PackagedFiles,
    isEvalSupported: false,
    enableXfa: false,
    // A damaged document would fill the log.
    verbosity: pdfjs.VerbosityLevel.ERRORS,
  }).promise;
  return async (sheet, closed) => {
    const width = sheet.parentElement!.clientWidth;
    const pages = new DrawnPages(pdf, width, sheet.parentElement!);
    // Most documents have pages of one size; a different one is put right when it is drawn.
    const first = (await pdf.getPage(1)).getViewport({ scale: 1 });
    for (let number = 1; number <= pdf.numPages; number++) {
      const canvas = element("canvas", { width: 0, height: 0, ariaLabel: `第 ${number} 页` });
      canvas.dataset.number = String(number);
      canvas.style.cssText = `width:${width}px;aspect-ratio:${first.width}/${first.height}`;
      sheet.append(canvas);
      pages.watch(canvas);
    }
    closed.then(() => {
      pages.leave();
      // The shared worker would keep every document that was ever read.
      pdf.loadingTask.destroy();
    });
    return pdf.numPages;
  };
}

/** Only pages near the screen are drawn, one after the other: a phone has no room for a hundred. */
class DrawnPages {
  #near = new Set<HTMLCanvasElement>();
  #drawn = new WeakSet<HTMLCanvasElement>();
  #watcher: IntersectionObserver;
  #isDrawing = false;
  #current?: { canvas: HTMLCanvasElement; task: pdfjs.RenderTask };

  constructor(
    private readonly pdf: pdfjs.PDFDocumentProxy,
    private readonly width: number,
    private readonly scroller: HTMLElement,
  ) {
    this.#watcher = new IntersectionObserver((entries) => this.#follow(entries), {
      root: scroller,
      rootMargin: "800px",
    });
  }

  watch(canvas: HTMLCanvasElement) {
    this.#watcher.observe(canvas);
  }

  leave() {
    this.#watcher.disconnect();
    for (const canvas of this.#near) this.#clear(canvas);
  }

  #follow(entries: IntersectionObserverEntry[]) {
    for (const { isIntersecting, target } of entries) {
      if (isIntersecting) this.#near.add(target as HTMLCanvasElement);
      else this.#clear(target as HTMLCanvasElement);
    }
    void this.#drawAll();
  }

  #clear(canvas: HTMLCanvasElement) {
    this.#near.delete(canvas);
    if (this.#current?.canvas === canvas) this.#current.task.cancel();
    this.#drawn.delete(canvas);
    canvas.width = 0;
    canvas.height = 0;
  }

  async #drawAll() {
    if (this.#isDrawing) return;
    this.#isDrawing = true;
    for (let next = this.#findNext(); next; next = this.#findNext()) {
      this.#drawn.add(next);
      // A page that was scrolled past is given up, and a damaged one stays empty among the others.
      await this.#draw(next).catch(() => {});
      this.#current = undefined;
    }
    this.#isDrawing = false;
  }

  /** The one that is most in sight. */
  #findNext(): HTMLCanvasElement | undefined {
    const { top, bottom } = this.scroller.getBoundingClientRect();
    const distance = (canvas: HTMLCanvasElement) => {
      const place = canvas.getBoundingClientRect();
      return Math.abs(place.top + place.bottom - top - bottom);
    };
    return [...this.#near]
      .filter((canvas) => !this.#drawn.has(canvas))
      .sort((one, other) => distance(one) - distance(other))[0];
  }

  /** Twice as fine as it's shown, so that it can be enlarged. */
  async #draw(canvas: HTMLCanvasElement) {
    const page = await this.pdf.getPage(Number(canvas.dataset.number));
    const natural = page.getViewport({ scale: 1 });
    const scale = (this.width / natural.width) * Math.max(2, window.devicePixelRatio);
    const viewport = page.getViewport({ scale });
    if (!hasChineseFont()) await useOwnFont(canvas, page);
    if (!this.#near.has(canvas)) return;
    canvas.width = viewport.width;
    canvas.height = viewport.height;
    canvas.style.aspectRatio = `${viewport.width}/${viewport.height}`;
    const task = page.render({ canvas, viewport });
    this.#current = { canvas, task };
    await task.promise;
    page.cleanup();
  }
}

const OWN_FONT = '"Noto Sans SC"';

/** Where a document brings no font, the phone's own comes before the system's, which knows no Chinese. */
async function useOwnFont(canvas: HTMLCanvasElement, page: pdfjs.PDFPageProxy) {
  const { items } = await page.getTextContent();
  const text = items.map((item) => ("str" in item ? item.str : "")).join("");
  await document.fonts.load(`16px ${OWN_FONT}`, text);
  const pen = canvas.getContext("2d")!;
  const { get, set } = Object.getOwnPropertyDescriptor(CanvasRenderingContext2D.prototype, "font")!;
  Object.defineProperty(pen, "font", {
    get,
    set(font: string) {
      set!.call(pen, font.replace(/(?:sans-)?serif$|monospace$/, `${OWN_FONT}, $&`));
    },
  });
}
