import { Orv, perPage, setTimeout, toast } from "#framework";
import { closeProgressDialog, setProgress, showProgressDialog, UNSEEN_TIME } from "../looks/waiting.ts";
import { codeOf } from "../services/requests.ts";
import { afterSigningIn, signInIfLost } from "../services/signInAgain.ts";
import { downloadFile } from "./download.ts";
import { extensionOf } from "./files.ts";

interface WantedFile {
  url: string;
  /** Where it goes on the phone. */
  path: string;
  /** Hears that no other file is on its way. */
  onStart?: () => void;
  onSuccess: (path: string) => void;
  onFailure: () => void;
}

const loading = perPage(() => ({ isRunning: false }));

/**
 * Fetches a file of a document while the person watches its progress. Who puts that away goes on reading, and gets no
 * second file until this one is there.
 */
export function fetchFile(wanted: WantedFile) {
  const { url, path, onStart, onSuccess, onFailure } = wanted;
  const state = loading();
  if (state.isRunning) return toast("正在下载附件，请稍候...");
  state.isRunning = true;
  onStart?.();
  const progress = { fraction: 0, arrived: 0, isShown: false, isOver: false };
  setTimeout(UNSEEN_TIME, () => {
    if (progress.isOver) return;
    progress.isShown = true;
    showProgressDialog("正在下载...", undefined, "后台下载");
    setProgress(progress.fraction, progress.arrived);
  });
  const finish = (act: () => void) => () => {
    state.isRunning = false;
    progress.isOver = true;
    if (progress.isShown) closeProgressDialog();
    act();
  };
  const drop = (act: () => void) => {
    Orv.FileUtil.deleteFile(path);
    act();
  };
  const judge = () => {
    const refusal = refusalIn(path);
    if (refusal === undefined) onSuccess(path);
    else drop(() => (signInIfLost(refusal) ? afterSigningIn(() => fetchFile(wanted)) : onFailure()));
  };
  downloadFile({
    url,
    path,
    onProgress(fraction, arrived) {
      Object.assign(progress, { fraction, arrived });
      if (progress.isShown) setProgress(fraction, arrived);
    },
    onSuccess: finish(judge),
    onFailure: finish(() => drop(onFailure)),
  });
}

const webPages = ["htm", "html", "mht", "mhtm", "mhtml", "xml", "txt", "log", "asp"];
const LONGEST_REFUSAL = 100_000;
const WEB_PAGE = /^\s*(<\?xml[^>]*>\s*|<!--(?:(?!-->).)*-->\s*)*<(!doctype html|html)/is;

/**
 * Some servers report a failure as a web page, and gateways as a record with a code, under the name of the file. Office
 * programs write web pages, too.
 */
function refusalIn(path: string): string | undefined {
  if (webPages.includes(extensionOf(path)) || new Orv.File(path).length() > LONGEST_REFUSAL) return undefined;
  const content = Orv.FileUtil.readFile(path) ?? "";
  const isErrorPage = WEB_PAGE.test(content) && !content.includes("urn:schemas-microsoft-com:office");
  return isErrorPage ? "web page" : codeOf(content);
}
