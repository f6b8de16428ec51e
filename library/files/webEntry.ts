import { Orv } from "#framework";
import { diyAlert } from "../looks/dialogs.ts";
import { showEmptyPage, showFailure } from "../looks/emptyNote.ts";
import { column } from "../looks/layout.ts";
import { color } from "../looks/look.ts";
import { closeWaitDialog, showWaitDialog } from "../looks/waiting.ts";

type WebView = InstanceType<typeof Orv.WebView>;

/** Asks for the address with which a site is entered, or says why there is none. */
export type FetchAddress = (
  onAddress: (address: string) => void,
  /** `isRefused`: the person isn't let in, so trying again is of no use. */
  onFailure: (words: string, isRefused?: boolean) => void,
) => void;

interface WebEntry {
  fetchAddress: FetchAddress;
  settings: ConstructorParameters<typeof Orv.WebView>[0] & object;
  /** Gets each new view before it loads. */
  prepare?: (view: WebView) => void;
}

const FAILED = "加载失败";

/**
 * A site that is entered with an address made for this one time, such as one with a ticket. Whatever keeps the person
 * out, a tap asks for a new one. The site can call nothing but what `prepare` has the view answer.
 */
export function makeWebEntry({ fetchAddress, settings, prepare }: WebEntry) {
  const panel = column({ height: "-1", backgroundColor: color.paper });
  const site: { view?: WebView } = {};
  const enter = () => {
    site.view = undefined;
    showWaitDialog();
    fetchAddress(show, fail);
  };
  const fail = (words: string, isRefused = false) => {
    closeWaitDialog();
    if (!isRefused) return showFailure(panel, words, enter);
    showEmptyPage(panel, words);
    diyAlert(words);
  };
  const show = (address: string) => {
    const view = new Orv.WebView({ width: "100%", height: "-1", canOpenPages: false, ...settings });
    view.onFinished(() => {
      site.view = view;
      closeWaitDialog();
    });
    // Within the site the view itself offers to load a page again.
    view.onFailure(() => (site.view ? diyAlert(FAILED) : fail(FAILED)));
    prepare?.(view);
    panel.removeAll();
    panel.add(view);
    view.setUrl(address);
  };
  // Who has gone further into the site gets back to where they came in, and only from there out of it.
  Orv.page.addEvent("onPressBackKey", () => {
    const isFurtherIn = site.view?.canGoBack() ?? false;
    if (isFurtherIn) enter();
    return isFurtherIn;
  });
  return { panel, enter };
}
