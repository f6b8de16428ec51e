/** The namespace `system` (alias `System`): the application itself and what it has cached. */
import type { Handler } from "./core/events.ts";
import { ask, expectAnswers, expectIfGiven, isTrue, tell } from "./services/capability.ts";

export const canUseImmersiveStatusBar = () => isTrue("canUseImmersiveStatusBar");

export function hideKeyboard() {
  tell("hideKeyboard");
}

/** Ends the application. */
export const exit = () => ask("exit");

/** Forgets the kept copy of a picture, or of all pictures when none is named. */
export function clearCache(src?: string | null, cb?: Handler | null) {
  expectIfGiven({ clearCache: cb });
  return ask("clearCache", src ? { src } : {});
}
export function clearAllCache(cb?: Handler | null) {
  expectAnswers({ clearCache: cb });
  return ask("clearCache", { src: {} });
}
export function clearAllCookie() {
  tell("clearAllCookie");
}
