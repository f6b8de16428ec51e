import type { BridgeCall, WidgetNode } from "#framework/messages";
import type { OpenPage } from "../pages/openPage.ts";
import { plugInWidgets } from "../widgets/plugIns.ts";
import { WidgetBase } from "../widgets/widgetBase.ts";
import { type NativeClass, NativeObject } from "./native.ts";

const classes = new Map<string, NativeClass>();

/** Makes every native class that a file exports known by its name. */
export function addNativeClasses(exports: Record<string, unknown>) {
  for (const [name, value] of Object.entries(exports)) {
    if (typeof value === "function" && value.prototype instanceof NativeObject) {
      classes.set(name, value as NativeClass);
    }
  }
}

/** Native classes are named with their packages; the last word is the class here. */
export function findNativeClass(name: string) {
  const fullName = plugInWidgets.get(name) ?? name;
  return classes.get(fullName.slice(fullName.lastIndexOf(".") + 1));
}

export function makeNative(page: OpenPage, node: WidgetNode): NativeObject {
  const model = node.content.constructionInfo?.model ?? "View";
  const Class = findNativeClass(model);
  if (!Class) throw new Error(`no native class ${model}`);
  const native = new Class(page, node);
  page.natives.set(node.modelId, native);
  native.create();
  return native;
}

/** The element of a widget within others. If it can't be drawn, the page is shown all the same, with what there is of it. */
export function drawWidget(page: OpenPage, node: WidgetNode): HTMLElement {
  try {
    return (makeNative(page, node) as WidgetBase).element;
  } catch (error) {
    page.phone.log.error(`${page.path} ${node.content.constructionInfo?.model}`, error);
    const begun = page.natives.get(node.modelId) as WidgetBase | undefined;
    return begun?.element ?? document.createElement("div");
  }
}

/** Runs the method that a message names and writes its answer as text. */
export function runCall(target: NativeObject, callJson: string): string {
  const { method, value } = JSON.parse(callJson) as BridgeCall;
  const run = (target as unknown as Record<string, unknown>)[method];
  if (typeof run !== "function" || method in WidgetBase.prototype || Object.hasOwn(target, method)) {
    throw new Error(`${target.constructor.name} has no ${method}`);
  }
  return toReply(run.call(target, value));
}

function toReply(answer: unknown): string {
  if (answer === undefined || answer === null) return "";
  return typeof answer === "string" ? answer : JSON.stringify(answer);
}
