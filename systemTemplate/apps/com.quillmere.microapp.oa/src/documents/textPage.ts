/*
 * Shows the text of a document as a web page and, where allowed, lets the person edit it. An order
 * is read into a bean, which yields either a body or the first suitable uploaded file, and the
 * address of that goes to the view. Editing needs a body, and a save runs the same showing again.
 */
import { setTimeout, util } from "#framework";
import { reportModuleUse } from "#library/appstore/usageEvents";
import { makeDocumentView } from "#library/files/documentView";
import {
  asWebPage,
  type BodyFile,
  bodyAddress,
  deliveredTexts,
  fileAddress,
} from "#library/files/fileAddresses";
import { filterOtext } from "#library/files/files";
import { bindWPSService, installNativeWPS, isWPSInstalled } from "#library/files/officeViewer";
import { diyAlert } from "#library/looks/dialogs";
import { setRightNavButton } from "#library/looks/titleBar";
import type { TextBean, TextOrder } from "#library/oaPages";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { readOaUser, userPreference } from "#library/people/user";
import { recordsOf } from "#library/services/askOa";
import { editBody } from "./bodyEditor.ts";

/**
 * Goes out with both usage reports, the one for reading and the one for editing.
 */
const releasedate = "2023-05-22 20:00:00";

interface TextPage {
  /** What is said when the service has no web page of the text. */
  failure: string;
  /** For documents that wait for the person, who may then change the text. */
  isForHandling: boolean;
}

/** The text of a document as a web page, or the first text of another office that the service can show so. */
export const makeTextPage = (
  url: "/todo/textPage.html" | "/todo/textPageOld.html",
  { failure, isForHandling }: TextPage,
) =>
  definePage(url, { title: "" }, (page) => {
    // Made once for the page; each order that arrives is shown in the same view.
    const view = makeDocumentView({ isUncopied: true, failure });
    page.add(view.panel);
    return (order) => {
      reportModuleUse({
        appid: "com.quillmere.oa.microapp.textopenandroidwps",
        appname: "移动OA阅读正文-WPS-Android",
        appdesc: "澜启通内OA阅读正文功能-WPS-Android",
        releasedate,
      });
      const bean = readBean(order);
      const body = bodyOf(order, bean, isForHandling);
      // The uploaded files count only when there is no body, that is, when the bean has no
      // fileListId.
      const address = body ? bodyAddress(body, "web page") : findText(bean, order.tbType === "Y");
      if (!address) return diyAlert("OA不提供此正文内容的转换服务，请在PC端阅读。");
      const user = readOaUser();
      // A function because it runs again after a save, when the text has to be loaded anew.
      const show = () => view.show(address, user?.userName || user?.userNm || "");
      // Strictly true: a 1 or "true" from the service offers no editing.
      if (body && isForHandling && bean.showEdit === true) offerEditing(order, bean, body, show);
      show();
    };
  });

/**
 * The bean may come as an object or as JSON text. The blank one stands in for a missing bean and
 * has no fileListId.
 */
const readBean = ({ bean }: TextOrder): TextBean =>
  (typeof bean === "string" ? readJson<TextBean>(bean) : bean) ?? { beanId: "", beanState: "" };

function bodyOf(
  { tbType, masterBusinessId }: TextOrder,
  { beanId, beanState, fileListId }: TextBean,
  isForHandling: boolean,
): BodyFile | undefined {
  if (!fileListId) return undefined;
  const isElsewhere = tbType === "Y";
  // With tbType "Y", masterBusinessId "m1" and beanId "d1" the baseId is "m1"; without a
  // masterBusinessId it stays "d1".
  return {
    baseId: (isElsewhere && masterBusinessId) || beanId,
    // Handled faxes lie among the outgoing documents.
    type: beanState === "cz" && !isForHandling ? "fw" : beanState,
    fileListId,
    isElsewhere,
  };
}

function findText({ uploadFileList }: TextBean, isElsewhere: boolean) {
  const texts = recordsOf(util.stringToJson(uploadFileList));
  const text = texts.find(({ fileExt }) => filterOtext(fileExt));
  const table = { ...deliveredTexts, isElsewhere, department: "deptId" } as const;
  // Undefined when no file passes the filter, which leads the caller to its alert.
  return text && asWebPage(fileAddress(table, text.filelistId, text.fileName));
}

/** The edition of the public app store has no editing. */
function offerEditing(order: TextOrder, bean: TextBean, body: BodyFile, onSaved: () => void) {
  if (userPreference().get("portalSource") === "iosAppStore") return;
  setRightNavButton("编辑正文", () => {
    // Asked at each tap, so an installation since the page opened counts. Installing doesn't go on
    // to the editor: the person taps again.
    if (!isWPSInstalled()) return installNativeWPS("下载", () => {});
    editBody({
      body,
      recordId: (body.isElsewhere && order.masterBusinessId) || (bean.recordid ?? ""),
      module: {
        appid: "com.quillmere.oa.microapp.texteditandroidwps",
        appname: "移动OA编辑正文-WPS-Android",
        appdesc: "澜启通内OA编辑正文功能-WPS-Android",
        releasedate,
      },
      onSaved,
    });
  });
  setTimeout(100, () => isWPSInstalled() && bindWPSService());
}
