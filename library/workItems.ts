import { openOaPage } from "./pages.ts";

/** One row of an OA work list, as far as every list and message has it. */
export interface DocBean {
  beanId: string;
  beanWriteId: string;
  /** The kind of the document; it decides which page shows it. */
  beanState: string;
  beanType: string;
  beanTitle?: string;
  [field: string]: unknown;
}

/** The kinds with a page of their own; all others open in the to-do page. */
const openers: Record<string, (bean: string) => void> = {
  ht: (bean) => openOaPage("/todo/contract.html", { bean, fromPage: "todo" }),
  lw: (bean) => openOaPage("/todo/receipt.html", { bean, fromPage: "todo" }),
  USE: (bean) => openOaPage("/hvrbSeal/todoAskUseSealPage.html", { bean }),
  MAKE: (bean) => openOaPage("/hvrbSeal/todoRCAndDBSealPage.html", { bean }),
  DESTROY: (bean) => openOaPage("/hvrbSeal/todoRCAndDBSealPage.html", { bean }),
};

/** Opens a document that waits for the user, from a work list or from a message. */
export function openWorkItem(item: DocBean) {
  const bean = JSON.stringify(item);
  const open = Object.hasOwn(openers, item.beanState) ? openers[item.beanState] : undefined;
  if (open) open(bean);
  else openOaPage("/todo/todoPage.html", { bean });
}
