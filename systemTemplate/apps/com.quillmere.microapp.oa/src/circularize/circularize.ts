/*
 * Binds the shared targetPage, set up with circulation, to this path, untitled.
 */
import { definePage } from "#library/page";
import { circulation } from "../people/circulation.ts";
import { targetPage } from "../people/sendingOn.ts";

export default definePage("/circularize/circularize.html", { title: "" }, targetPage(circulation));
