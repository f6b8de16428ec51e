import { orvBridge } from "./bridge.ts";
import { type Component, setRendered } from "./component.ts";
import { page } from "./context.ts";

/** Hands the page's tree to the container, once. */
export function render() {
  if (page.isRender) return;
  setRendered(page);
  orvBridge.createPage(JSON.stringify(page));
}

/** Hands a dialog to the container; the caller has marked it as rendered. */
export function newRender(object: Component) {
  orvBridge.createUIModel(JSON.stringify(object));
}

/** Makes the native twin of an object that isn't seen. */
export function newNativeObject(object: Component) {
  orvBridge.createNativeObject(JSON.stringify(object));
}
