import { Orv } from "#framework";
import { column } from "../looks/layout.ts";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "../looks/waiting.ts";
import { codeOf } from "../services/requests.ts";
import { afterSigningIn, signInIfLost } from "../services/signInAgain.ts";

/** The width in which a document is laid out; the screen shows it smaller. */
const PAPER = 640;

interface DocumentView {
  /** Nothing can be copied. */
  isUncopied?: boolean;
  /** What is said when it can't be loaded. */
  failure: string;
}

/**
 * A document as the web page that the OA service makes of it. It's shown as a text: nothing can be laid over a page
 * that comes straight from another site.
 */
export function makeDocumentView({ isUncopied, failure }: DocumentView) {
  const shown: { reader?: string } = {};
  const view = new Orv.WebView({ width: "100%", height: "-1", enableScale: "true", description: "文档" });
  view.addEvent("onFinished", () => {
    if (shown.reader !== undefined) view.execute(`viewDocument(${JSON.stringify(shown.reader)}, ${PAPER})`);
    if (isUncopied) view.execute("forbidCopying()");
    closeWaitDialog();
  });
  view.addEvent("onFailured", () => stopWaiting(failure));
  /** The reader's name lies over the document; without any it's shown as it comes. */
  const show = (address: string, reader?: string) => {
    shown.reader = reader;
    showWaitDialog();
    const request = new Orv.Ajax();
    request.setAction(address);
    request.setRepeatable(true);
    request.submit(
      (reply) => {
        const code = codeOf(reply);
        if (code === undefined) return view.setLoadData(withAddress(reply, address));
        if (!signInIfLost(code)) return stopWaiting(failure);
        closeWaitDialog();
        afterSigningIn(() => show(address, reader));
      },
      () => stopWaiting(failure),
    );
  };
  return { panel: column({ height: "-1" }, view), show };
}

/** Its pictures lie beside the page. */
const withAddress = (html: string, address: string) =>
  html.replace(/^(\s*<!doctype[^>]*>)?/i, `$1<base href="${address.replaceAll("&", "&amp;")}">`);
