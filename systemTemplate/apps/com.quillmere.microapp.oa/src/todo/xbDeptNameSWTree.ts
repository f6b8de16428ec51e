import { definePage } from "#library/page";
import { unitPage } from "../people/unitPage.ts";

/** The units that help with an incoming document. */
export default definePage("/todo/xbDeptNameSWTree.html", { title: "选择单位" }, unitPage("XB"));
