import { Component } from "./component.ts";
import { newNativeObject } from "./render.ts";

/** The base of objects that aren't seen: the native twin is made at once, so every call reaches it. */
export class NativeService extends Component {
  /** Belongs at the end of `init`: what is set by then crosses with the object. */
  protected createTwin(model: string) {
    this.construct({ type: "notui", model });
    this.isRender = true;
    newNativeObject(this);
  }
}
