import type { FrameMessage } from "./frame.web.ts";
import { scriptKey } from "./scriptKey.ts";
import type { WebCall } from "./webCall.ts";

type Hear = (message: FrameMessage) => void;

/**
 * The one way between a frame and the container. Whatever comes from another window isn't heard, nor a page that the
 * frame has been led to from the one that the app has shown.
 */
export class Channel {
  readonly #receive = ({ source, origin, data }: MessageEvent) => {
    if (source !== this.frame.contentWindow || !data || typeof data !== "object") return;
    if (this.address === "*" ? data.key === scriptKey : origin === this.address) this.hear(data);
  };

  constructor(
    private readonly frame: HTMLIFrameElement,
    /** The only address that may get calls; a page that the container has prepared has none. */
    private readonly address: string,
    private readonly hear: Hear,
  ) {
    window.addEventListener("message", this.#receive);
  }

  call(call: WebCall) {
    this.frame.contentWindow?.postMessage(call, this.address);
  }

  close() {
    window.removeEventListener("message", this.#receive);
  }
}
