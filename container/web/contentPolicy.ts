import { scriptKey } from "./scriptKey.ts";

/**
 * What may run in the phone: its own code, that of installed packages (blob:), the database's, and in the frames of
 * web views what the container has marked. Text that got into a page as HTML by mistake runs nothing.
 */
const policy = `script-src 'self' blob: 'wasm-unsafe-eval' 'nonce-${scriptKey}'; object-src 'none'`;

let isSet = false;

/** The client brings its policy along, so that it holds whatever server it is installed on. */
export function setContentPolicy() {
  if (isSet) return;
  isSet = true;
  const element = document.createElement("meta");
  element.httpEquiv = "Content-Security-Policy";
  element.content = policy;
  document.head.append(element);
}
