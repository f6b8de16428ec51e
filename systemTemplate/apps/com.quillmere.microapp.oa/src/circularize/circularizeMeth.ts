/*
 * Binds the shared kindPage, set up with circulation, to this path and title.
 */
import { definePage } from "#library/page";
import { circulation } from "../people/circulation.ts";
import { kindPage } from "../people/sendingOn.ts";

export default definePage(
  "/circularize/circularizeMeth.html",
  { title: "选择传阅范围" },
  kindPage(circulation),
);
