import { definePage } from "#library/page";
import { unitPage } from "../people/unitPage.ts";

/** The unit that handles an incoming document. */
export default definePage("/todo/deptNameSWTree.html", { title: "选择单位" }, unitPage("ZB"));
