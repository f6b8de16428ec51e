import { log, Orv, toast, util } from "#framework";
import { reportModuleUse } from "../appstore/usageEvents.ts";
import { ask, diyAlert } from "../looks/dialogs.ts";
import type { FilePages } from "../oaPages.ts";
import { openOaPage, openPortalPage } from "../pages.ts";
import { profile } from "../profile.ts";
import { fetchFile } from "./fetchFile.ts";
import { asWebPage } from "./fileAddresses.ts";
import { filterImg, filterOtext, isArchive, isViewable, safeName, TEMPPATH } from "./files.ts";
import { getWpsParams } from "./officeViewer.ts";

/** A file as its list names it; the extension stands without a dot. */
export interface NamedFile {
  fileName: string;
  fileExt: string;
}

/** What is asked before a file opens, with the word that agrees. */
export interface OpeningQuestion {
  content: string;
  sure: string;
}

const usualQuestion: OpeningQuestion = { content: "确定要打开此文件?", sure: "确认" };

/** Opens a file that comes with a document, after a question. What a phone can't show is refused in words. */
export function openAttachment(file: NamedFile, address: string, question = usualQuestion) {
  if (Orv.getClientConfig().viewType === "online") return openOnline(file, address);
  const { asksFirst } = profile().files;
  if (asksFirst) return ask({ ...question, onSure: () => isShowable(file) && show(file, address) });
  if (isShowable(file)) ask({ ...question, onSure: () => show(file, address) });
}

function isShowable({ fileExt }: NamedFile): boolean {
  const { opensPictures, refersTo } = profile().files;
  const extension = fileExt.toLowerCase();
  if (isViewable(extension) || (opensPictures && filterImg(extension))) return true;
  const what = opensPictures && isArchive(extension) ? "压缩包" : fileExt;
  diyAlert(`移动端不能查看${what}文件，${refersTo}`);
  return false;
}

function show({ fileName, fileExt }: NamedFile, address: string) {
  if (filterImg(fileExt.toLowerCase())) openOaPage("/todo/AttachmentPreview.html", { fileUrl: address });
  else showFile(fileName, address);
}

interface Showing {
  /** The file's name on the phone. */
  localName?: string;
  /** What is said when it can't be had. */
  failure?: string;
  /** Whose name lies over it; that of the OA account when missing. */
  reader?: string;
}

/** Fetches a file and shows it in the office viewer, without a question. Nothing of it stays on the phone. */
export function showFile(
  fileName: string,
  address: string,
  { localName = safeName(fileName), failure = profile().files.failure, reader }: Showing = {},
) {
  const { isReported } = profile().files;
  if (isReported) {
    reportModuleUse({
      appid: "com.quillmere.oa.microapp.attachmentandyozo",
      appname: "移动OA文档预览-永中-Android",
      appdesc: "澜启通内OA文档预览功能-永中-Android",
      releasedate: "2023-06-06 20:00:00",
    });
  }
  fetchFile({
    url: address,
    path: TEMPPATH + localName,
    // What a viewer couldn't open, or never came back from, is still there.
    onStart: () => Orv.FileUtil.deleteFile(TEMPPATH),
    onFailure: () => toast(failure),
    onSuccess: (path) =>
      util.openWPS(
        getWpsParams("ReadOnly", reader),
        path,
        path,
        () => Orv.FileUtil.deleteFile(path),
        (reason) => {
          log("viewer", reason);
          toast("打开永中office预览服务失败");
        },
      ),
  });
}

/** The other way to show files: as web pages, which the service makes of them. */
function openOnline({ fileName: title, fileExt }: NamedFile, address: string) {
  const page = { title, url: asWebPage(address) };
  const open = (url: keyof FilePages) =>
    profile().name === "oa" ? openOaPage(url, page) : openPortalPage(url, page);
  if (filterOtext(fileExt)) open("/common/commonBrowser.html");
  else if (filterImg(fileExt)) open("/common/commonBrowserImg.html");
  else diyAlert("移动OA暂不支持查看此格式文件，请在PC端查看");
}
