import * as pdfjs from "pdfjs-dist";
import workerUrl from "pdfjs-dist/build/pdf.worker.min.mjs?url";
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

/** Pages are drawn when they come near, and twice as fine as they're shown, so that they can be enlarged. */
export async function readPdf(data: Uint8Array<ArrayBuffer>): Promise<Reader> {
  const pdf = await pdfjs.getDocument({
    data,
    worker,
    useWorkerFetch: false,
    BinaryDataFactory: PackagedFiles,
    isEvalSupported: false,
    enableXfa: false,
  }).promise;
  return async (sheet, closed) => {
    const width = sheet.parentElement!.clientWidth;
    const drawing = new IntersectionObserver(
      (entries) => {
        for (const { isIntersecting, target } of entries) {
          if (!isIntersecting) continue;
          drawing.unobserve(target);
          draw(pdf, target as HTMLCanvasElement, width).catch((error) => {
            if (!pdf.loadingTask.destroyed) throw error;
          });
        }
      },
      { root: sheet.parentElement, rootMargin: "800px" },
    );
    // Most documents have pages of one size; a different one is put right when it is drawn.
    const first = (await pdf.getPage(1)).getViewport({ scale: 1 });
    for (let number = 1; number <= pdf.numPages; number++) {
      const canvas = element("canvas", { ariaLabel: `第 ${number} 页` });
      canvas.dataset.number = String(number);
      canvas.style.cssText = `width:${width}px;aspect-ratio:${first.width}/${first.height}`;
      sheet.append(canvas);
      drawing.observe(canvas);
    }
    // The shared worker would keep every document that was ever read.
    closed.then(() => pdf.loadingTask.destroy());
    return pdf.numPages;
  };
}

async function draw(pdf: pdfjs.PDFDocumentProxy, canvas: HTMLCanvasElement, width: number) {
  const page = await pdf.getPage(Number(canvas.dataset.number));
  const natural = page.getViewport({ scale: 1 });
  const scale = (width / natural.width) * Math.max(2, window.devicePixelRatio);
  const viewport = page.getViewport({ scale });
  canvas.width = viewport.width;
  canvas.height = viewport.height;
  canvas.style.aspectRatio = `${viewport.width}/${viewport.height}`;
  const { items } = await page.getTextContent();
  await useOwnFont(canvas, items.map((item) => ("str" in item ? item.str : "")).join(""));
  await page.render({ canvas, viewport }).promise;
}

const OWN_FONT = '"Noto Sans SC"';

/** Where a document brings no font, the phone's own comes before the system's, which may know no Chinese. */
async function useOwnFont(canvas: HTMLCanvasElement, text: string) {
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
