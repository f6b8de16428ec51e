import { openOaPage, writeJson } from "../pages.ts";
import type { DocBean } from "./documents.ts";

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
  if (item.sysType === "SM")
    return openOaPage("/BusinessSecret/BusinessSecretMainPage.html", { bean: item, frompage: "todo" });
  const bean = writeJson(item);
  const open = Object.hasOwn(openers, item.beanState) ? openers[item.beanState] : undefined;
  if (open) open(bean);
  else openOaPage("/todo/todoPage.html", { bean });
}
