/** The namespace `Orv` (alias `$M`) that page code works with. */
export { getScreenSize, openInstalledApp } from "./core/basics.ts";
export { Component, get, OrvObject as Object } from "./core/component.ts";
export {
  components,
  events,
  formKeyValue,
  getObjectUUId,
  page,
  SlidePageId,
  SlidePageIdOnMsgReceive,
} from "./core/context.ts";
export { contextData, getContextValue, setContextValue } from "./core/contextData.ts";
export { addEvent, callback, SlidePageSelectedIndex, sleep } from "./core/events.ts";
export { includeFile, Page } from "./core/page.ts";
export { apply, applyIf, clone } from "./core/records.ts";
export { newNativeObject, newRender, render } from "./core/render.ts";
export * from "./services/index.ts";
export * from "./widgets/index.ts";

export const isAndroid = true;
export const isIOS = false;
