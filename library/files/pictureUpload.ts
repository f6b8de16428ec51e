import { Orv, toast, util } from "#framework";
import { closeWaitDialog, showWaitDialog } from "../looks/waiting.ts";
import { codeOf } from "../services/requests.ts";
import { renewToken } from "../services/serviceTokens.ts";
import { endSubmission, underWay } from "../services/submissions.ts";

/** Where a file goes, and what goes with it. */
export interface Upload {
  address: string;
  fields: Record<string, unknown>;
  headers?: Record<string, string>;
  /** In seconds. */
  timeout?: number;
}

interface PictureUpload {
  /** Where on the phone the compressed picture lies until it's cropped. */
  folder: string;
  /** Read when the picture goes out. */
  request: () => Upload;
  /** Whether the service has taken the picture. */
  isAccepted: (reply: any) => boolean;
  onDone: (path: string, reply: any) => void;
}

const WIDTH = 480;
const SIDE = 300;
const UPLOAD = "picture";

/** Takes a picture or chooses one, lets the person crop it to a square, and sends that. */
export function makePictureUpload(upload: PictureUpload) {
  const crop = (path: string) => {
    const small = `${upload.folder}${util.uuid()}.jpg`;
    if (!util.zipImage(path, WIDTH, small)) return toast("无法读取这张图片");
    util.cropImage(small, SIDE, SIDE, (square: string) => {
      Orv.FileUtil.deleteFile(small);
      send(upload, square);
    });
  };
  return {
    fromAlbum: () => util.selectCameraPhoto(crop),
    fromCamera: () => util.startCamera("photo", null, null, crop),
  };
}

/** Sends a file of the phone as the part `name` of a form. */
export function sendFile(
  { address, fields, headers = {}, timeout }: Upload,
  file: { name: string; value: string },
  onReply: (text: string) => void,
  onFailure: () => void,
) {
  const request = new Orv.Ajax();
  request.setAction(address);
  request.setSecured(false);
  if (timeout) request.setTimeout(timeout);
  for (const [name, value] of Object.entries(headers)) request.addHeader(name, value);
  for (const [name, value] of Object.entries(fields)) request.add(name, value);
  request.addFile(file);
  request.submit(onReply, onFailure);
}

/** The gateway's answers to an outdated token, which is renewed once. */
const OUTDATED = ["403", "500"];

function send(upload: PictureUpload, path: string, isSecondTry = false) {
  if (!util.isNetworkAvailable()) return toast("当前网络不可用");
  const request = upload.request();
  showWaitDialog();
  underWay().add(UPLOAD);
  const finish = (words: string) => {
    endSubmission(UPLOAD, true);
    closeWaitDialog();
    toast(words);
  };
  sendFile(
    request,
    { name: "icon", value: path },
    (text) => {
      const reply = util.stringToJson(text);
      if (util.isJson(reply) && upload.isAccepted(reply)) {
        finish("上传成功！");
        upload.onDone(path, reply);
      } else if (request.headers?.["x-lqt-token"] && !isSecondTry && OUTDATED.includes(codeOf(text) ?? ""))
        renewToken((refusal) => (refusal === undefined ? send(upload, path, true) : finish("上传失败！")));
      else finish("上传失败！");
    },
    () => finish("上传失败，后台出现错误"),
  );
}
