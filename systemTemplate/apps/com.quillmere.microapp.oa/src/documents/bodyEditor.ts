import { log, Orv, util } from "#framework";
import { reportModuleUse } from "#library/appstore/usageEvents";
import { fetchFile } from "#library/files/fetchFile";
import { type BodyFile, bodyAddress, bodyUploadAddress } from "#library/files/fileAddresses";
import { TEMPPATH } from "#library/files/files";
import { getWpsParams } from "#library/files/officeViewer";
import { makeDialog } from "#library/looks/dialogParts";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { codeOf } from "#library/services/requests";
import { signInIfLost } from "#library/services/signInAgain";
import {
  addCopy,
  type EditedCopy,
  forgetCopy,
  isChanged,
  pageCounts,
  pathOfCopy,
  readCopy,
} from "./editedCopies.ts";

interface Editing {
  body: BodyFile;
  /** The document's record, to which the changed text goes. */
  recordId: string;
  /** What the statistics service calls it. */
  module: Parameters<typeof reportModuleUse>[0];
  /** The viewer didn't open the file. */
  onRefused?: () => void;
  onSaved?: () => void;
}

/**
 * Lets the person change a document's text in the office viewer, and sends it back when they return. A changed text
 * that the service doesn't have yet stays on the phone; the person decides first what becomes of it.
 */
export function editBody(editing: Editing) {
  const copy = readCopy(editing.body.fileListId);
  if (copy && isChanged(copy)) return decide(editing, copy);
  if (copy) forgetCopy(copy);
  open(editing);
}

function decide(editing: Editing, copy: EditedCopy) {
  const discard = () => {
    forgetCopy(copy);
    open(editing);
  };
  makeDialog().show({
    message: "您上次对正文的修改还没有提交",
    answers: [
      { words: "取消", kind: "quiet" },
      { words: "放弃修改", kind: "dangerous", act: discard },
      { words: "提交修改", act: () => sendLate(editing, copy) },
    ],
  });
}

const download = (body: BodyFile, path: string, onSuccess: () => void) =>
  fetchFile({
    url: bodyAddress(body),
    path,
    onSuccess,
    onFailure: () => diyAlert("下载文件失败，请稍后再试"),
  });

function open(editing: Editing) {
  const { body, module, onRefused } = editing;
  const path = pathOfCopy(body.fileListId);
  reportModuleUse(module);
  download(body, path, () => {
    if (!addCopy(body.fileListId)) {
      Orv.FileUtil.deleteFile(path);
      return diyAlert("下载文件失败，请稍后再试！");
    }
    util.openWPS(
      getWpsParams("EditMode"),
      path,
      path,
      (_path, pages) => {
        pageCounts().put(body.fileListId, pages);
        finish(editing);
      },
      (reason) => {
        log("viewer", reason);
        onRefused?.();
      },
    );
  });
}

/** The person is back from the viewer. */
function finish(editing: Editing) {
  const copy = readCopy(editing.body.fileListId);
  if (!copy) diyAlert("请编辑文件后再保存");
  else if (isChanged(copy)) send(editing, copy);
  else forgetCopy(copy);
}

/** Somebody else may have changed the text in the meantime, and their words must not be lost for older ones. */
function sendLate(editing: Editing, copy: EditedCopy) {
  const path = `${TEMPPATH}${copy.name}`;
  download(editing.body, path, () => {
    const present = util.getFileMD5(path);
    Orv.FileUtil.deleteFile(path);
    if (present === copy.md5) send(editing, copy);
    // The answer to the first attempt was lost, not the text.
    else if (present === util.getFileMD5(copy.path)) confirm(editing, copy);
    else diyAlert("正文已被他人修改，您的修改没有提交");
  });
}

/** In seconds; a large file takes longer on a weak network, which is to move so many bytes in each of them. */
const PATIENCE = 30;
const SLOWEST = 10_000;

function send(editing: Editing, copy: EditedCopy) {
  const { body, recordId } = editing;
  const request = new Orv.Ajax();
  request.setAction(bodyUploadAddress(body));
  const fileSize: number = new Orv.File(copy.path).length();
  request.setTimeout(PATIENCE + fileSize / SLOWEST);
  const fields = {
    md5: util.getFileMD5(copy.path),
    fileListId: body.fileListId,
    type: body.type === "cz" ? "fw" : body.type,
    // The viewer may never have come back.
    pageNum: pageCounts().get(copy.id) || 1,
    fileSize,
    recordid: recordId,
  };
  for (const [name, value] of Object.entries(fields)) request.add(name, value);
  request.addFile({ name: "file", value: copy.path });
  showWaitDialog();
  request.submit(
    (reply) => {
      if (reply === "SUCCESS") return confirm(editing, copy);
      if (signInIfLost(codeOf(reply))) return closeWaitDialog();
      log("document", `not saved: ${reply}`);
      stopWaiting("保存失败，请稍后再试");
    },
    () => stopWaiting("网络错误，保存失败，请稍后再试"),
  );
}

function confirm({ onSaved }: Editing, copy: EditedCopy) {
  forgetCopy(copy);
  stopWaiting("保存成功");
  onSaved?.();
}
