import { element } from "../device/element.ts";
import type { ConditionValues } from "./conditions.ts";
import type { Phone } from "./phone.ts";

type Choices = Record<string, string>;

export const choice = (choices: Choices) =>
  element(
    "select",
    {},
    ...Object.entries(choices).map(([value, words]) => element("option", { value }, words)),
  );

export const field = (name: string, control: HTMLElement) =>
  element("label", { className: "field" }, name, control);

export const button = (words: string, press: () => unknown) =>
  element("button", { type: "button", onclick: press }, words);

/** Two buttons in a line: what the first one does, the second undoes. */
export const pair = (...buttons: [HTMLElement, HTMLElement]) =>
  element("div", { className: "pair" }, ...buttons);

export const group = (...controls: HTMLElement[]) => element("div", {}, ...controls);

/** A list that sets one of the phone's conditions, and follows it when a test does. */
export function conditionChoice<K extends keyof ConditionValues>(
  { conditions }: Phone,
  key: K,
  name: string,
  choices: Record<ConditionValues[K] & string, string>,
) {
  const list = choice(choices);
  const show = () => {
    list.value = String(conditions.get(key));
  };
  list.onchange = () => conditions.set(key, list.value as ConditionValues[K]);
  conditions.watch(show);
  show();
  return field(name, list);
}
