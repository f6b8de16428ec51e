/*
 * Sets up the shared text page, not meant for handling.
 */
import { makeTextPage } from "../documents/textPage.ts";

export default makeTextPage("/todo/textPageOld.html", { failure: "加载失败", isForHandling: false });
