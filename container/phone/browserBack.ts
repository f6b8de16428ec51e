import type { Phone } from "./phone.ts";

/** So many times in a row can the browser's back button serve the app before a finger has to touch the page. */
const STEPS = 8;

/**
 * A real phone has a back key of its own, which the browser takes for itself. Entries in its history turn the
 * key into the app's; they count only after a touch, so they are laid then. From the home screen it leaves.
 */
export function hearBrowserBack(phone: Phone) {
  let steps = 0;
  const lay = () => {
    // Beside the frame of a wide window stand the phone's own keys.
    if (!phone.frame.root.classList.contains("narrow")) return;
    for (; steps < STEPS; steps++) history.pushState(null, "");
  };
  addEventListener("pointerdown", lay, true);
  addEventListener("popstate", () => {
    steps--;
    if (phone.frame.isHomeShown) history.go(-steps - 1);
    else phone.pressBack();
  });
}
