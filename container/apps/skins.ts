import type { WidgetContent } from "#framework/messages";

export type ClassFile = Record<string, Record<string, string>>;
type Skin = Map<string, Partial<WidgetContent>>;

const files = import.meta.glob<string>("../../systemTemplate/apps/*/res/skins/*/css/_orv__*", {
  eager: true,
  query: "?raw",
  import: "default",
});

/** How the style keys of a class file are called in a widget's content. */
const contentKeys: Record<string, string> = {
  "background-image": "backgroundImage",
  "background-image-press": "backgroundPress",
  "background-color": "backgroundColor",
  "padding-left": "paddingLeft",
  "padding-right": "paddingRight",
  "padding-top": "paddingTop",
  "text-align": "hAlign",
  "vertical-align": "vAlign",
  "font-size": "fontSize",
};

const STRETCH = ["stretch-top", "stretch-right", "stretch-bottom", "stretch-left"];

function toContent(style: Record<string, string>): Partial<WidgetContent> {
  const content: Record<string, unknown> = {};
  for (const [key, value] of Object.entries(style)) {
    if (!STRETCH.includes(key)) content[contentKeys[key] ?? key] = value;
  }
  const stretch = STRETCH.map((key) => Number(style[key] ?? 0));
  if (stretch.some((border) => border > 0)) content.stretch = stretch;
  return content;
}

/** The widget classes of each app's skins. */
export class Skins {
  #skins = new Map<string, Skin>();

  constructor() {
    for (const [file, text] of Object.entries(files)) {
      const [, appId, skinId] = /apps\/([^/]+)\/res\/skins\/([^/]+)\//.exec(file)!;
      this.add(appId, skinId, JSON.parse(text));
    }
  }

  add(appId: string, skinId: string, classes: ClassFile) {
    const key = `${appId}/${skinId}`;
    const skin = this.#skins.get(key) ?? new Map();
    for (const [name, style] of Object.entries(classes)) skin.set(name, toContent(style));
    this.#skins.set(key, skin);
  }

  /** An app without a skin of its own looks like another. */
  borrow(appId: string, lender: string) {
    for (const [key, skin] of [...this.#skins]) {
      if (key.startsWith(`${lender}/`)) this.#skins.set(key.replace(lender, appId), skin);
    }
  }

  removeApp(appId: string) {
    for (const key of this.#skins.keys()) if (key.startsWith(`${appId}/`)) this.#skins.delete(key);
  }

  find(appId: string, skinId: string, className: string) {
    return this.#skins.get(`${appId}/${skinId}`)?.get(className);
  }
}
