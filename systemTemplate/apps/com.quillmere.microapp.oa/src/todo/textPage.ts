/*
 * Sets up the shared text page for handling documents.
 */
import { makeTextPage } from "../documents/textPage.ts";

export default makeTextPage("/todo/textPage.html", { failure: "OA文档转换服务出错", isForHandling: true });
