export * from "./animation.ts";
export * from "./controls.ts";
export * from "./label.ts";
export * from "./panel.ts";
export * from "./view.ts";
