import { fileNameOf } from "../../storage/fileStore.ts";

const readers: Record<string, () => Promise<unknown>> = {
  pdf: () => import("./pdf.ts"),
  doc: () => import("./word.ts"),
  docx: () => import("./word.ts"),
  xls: () => import("./spreadsheet.ts"),
  xlsx: () => import("./spreadsheet.ts"),
  pptx: () => import("./slides.ts"),
};

/** Loads what will show a file while that is still on its way. Its name may be wrong, so this only saves time. */
export function prepareFor(path: string) {
  const extension = fileNameOf(path).split(".").at(-1)!.toLowerCase();
  if (!Object.hasOwn(readers, extension)) return;
  Promise.all([import("./documentScreen.ts"), readers[extension]!()]).catch(() => {});
}
