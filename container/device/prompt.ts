import type { OpenPage } from "../pages/openPage.ts";
import type { Layer } from "../phone/layers.ts";
import { element } from "./element.ts";

/** Something of the phone's own over a page: a question, a picker or a viewer. The back key gives it up. */
export class Prompt implements Layer {
  readonly element = document.createElement("div");

  constructor(
    readonly page: OpenPage,
    kind: string,
    private readonly giveUp: () => void = () => {},
  ) {
    this.element.className = `prompt ${kind}`;
  }

  show(...content: (Node | string)[]) {
    this.element.replaceChildren(element("section", {}, ...content));
    this.page.phone.layers.open(this);
    return this;
  }

  get isOpen() {
    return this.element.isConnected && this.page.phone.layers.isOpen(this);
  }

  close() {
    this.page.phone.layers.close(this);
  }

  pressBack() {
    this.close();
    this.giveUp();
  }
}
