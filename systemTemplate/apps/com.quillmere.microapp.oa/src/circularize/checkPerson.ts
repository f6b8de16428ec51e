/*
 * Binds the shared confirmPage, set up with circulation, to this path, untitled.
 */
import { definePage } from "#library/page";
import { circulation } from "../people/circulation.ts";
import { confirmPage } from "../people/sendingOn.ts";

export default definePage("/circularize/checkPerson.html", { title: "" }, confirmPage(circulation));
