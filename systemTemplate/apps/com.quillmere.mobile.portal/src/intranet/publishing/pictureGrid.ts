/*
 * Lets somebody gather pictures in a grid and hands them to the form as one part. Every change
 * goes into `state.pictures` first, and `draw` then builds the whole grid anew from it. On
 * publishing, the form calls `prepare`, which uploads what the service doesn't have yet, and only
 * afterwards `readFields`, which needs the addresses and numbers stored by then. Pictures that
 * have arrived keep them, so a later try goes on where the last one stopped.
 */
import { Orv, toast, util } from "#framework";
import { WORKPATH } from "#library/files/files";
import { chooseOne } from "#library/looks/chooseOne";
import { ask } from "#library/looks/dialogs";
import { column, fill, picture, row, type Widget } from "#library/looks/layout";
import { color, corner, EDGE } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { endSubmission, underWay } from "#library/services/submissions";
import type { FormPart } from "./fields.ts";
import { type StoredFile, sendToService, uploadOf } from "./uploads.ts";

const MOST = 9;
const ACROSS = 3;
const SIDE = 100;
const GAP = 14;
const WIDTH = 640;
const TIMEOUT = 10;
const UPLOAD = "picture";

interface ChosenPicture {
  path: string;
  /** Where the service has it, once it has been sent. */
  stored?: StoredFile;
}

/** Sends the first picture that the service doesn't have yet, and then the others. */
function sendPictures(pictures: ChosenPicture[], onReady: () => void) {
  // Every way out passes here, so neither the mark of the submission nor the wait dialog that
  // `prepare` has set stays behind. After a failure `onReady` isn't called, and the work isn't
  // sent.
  const end = (act: () => void) => {
    endSubmission(UPLOAD, true);
    closeWaitDialog();
    act();
  };
  const next = pictures.find(({ stored }) => !stored);
  if (!next) return end(onReady);
  const read = (stored?: StoredFile) => {
    if (!stored) return end(() => toast("内网服务出现问题"));
    next.stored = stored;
    sendPictures(pictures, onReady);
  };
  const upload = uploadOf("photographs", "image", TIMEOUT);
  sendToService(upload, next.path, read, () => end(() => toast("连接内外服务超时")));
}

/** Up to nine pictures. They go to the service one after the other when the work is published. */
export function makePictureGrid(): FormPart {
  // What an earlier visit has left.
  Orv.FileUtil.deleteFile(WORKPATH);
  const state = { pictures: [] as ChosenPicture[] };
  const grid = column({ padding: EDGE });

  const makeFrame = (index: number) => ({
    width: SIDE,
    height: SIDE,
    marginLeft: index % ACROSS === 0 ? 0 : GAP,
    cornerRadius: corner.card,
    backgroundColor: color.ground,
  });
  const makePicture = (chosen: ChosenPicture, index: number) => {
    const readPaths = () => state.pictures.map(({ path }) => path);
    const look = { src: chosen.path, scaleType: "fillCenter", description: `图片 ${index + 1}` } as const;
    const cell = new Orv.Image({ ...makeFrame(index), ...look });
    cell.addEvent("onClick", () => util.browseImage(readPaths(), index));
    // Drawing again also counts again: once picture 2 is removed, picture 3 is described as 图片 2
    // and opens at its new place.
    const remove = () => {
      state.pictures = state.pictures.filter((other) => other !== chosen);
      draw();
    };
    const question = { content: "确认删除图片?", sure: "确定", isDangerous: true, onSure: remove };
    cell.addEvent("onClickHold", () => ask(question));
    return cell;
  };

  /** The picture itself stays as it is: what is sent is a smaller copy. */
  const add = (paths: string[]) => {
    // With seven pictures in the grid only the first two of the new paths are taken. One that
    // can't be made smaller is told and skipped, and the others still come in.
    for (const path of paths.slice(0, MOST - state.pictures.length)) {
      const small = `${WORKPATH}${util.uuid()}.jpg`;
      if (util.zipImage(path, WIDTH, small)) state.pictures.push({ path: small });
      else toast("无法读取这张图片");
    }
    draw();
  };
  const ways = {
    拍摄: () => util.startCamera("photo", null, null, (path) => add([path])),
    从相册选择: () => util.selectPhotos(MOST - state.pictures.length, true, add),
    取消() {},
  };
  const choose = () =>
    chooseOne({
      title: "添加图片",
      options: Object.keys(ways) as (keyof typeof ways)[],
      onChoose: (way) => ways[way](),
    });

  const makeAdding = (index: number) =>
    row(
      { ...makeFrame(index), hAlign: "center", description: "添加图片", onClick: choose },
      picture("/images/intranet/addPic.png", 40),
    );

  const draw = () => {
    const cells: Widget[] = state.pictures.map(makePicture);
    if (cells.length < MOST) cells.push(makeAdding(cells.length));
    // Four pictures and the adding cell make five cells, so rows start at 0 and 3. With nine
    // pictures the adding cell is gone and the rows start at 0, 3 and 6.
    const starts = [0, ACROSS, 2 * ACROSS].filter((start) => start < cells.length);
    grid.removeAll();
    fill(
      grid,
      starts.map((start) => row({ marginTop: start && GAP }, ...cells.slice(start, start + ACROSS))),
    );
  };
  draw();

  return {
    panel: grid,
    // Empty without pictures, which the form takes as missing; otherwise it changes with every
    // picture added or removed.
    read: () => state.pictures.map(({ path }) => path).join(),
    prepare(onReady) {
      if (!util.isNetworkAvailable()) return toast("当前网络不可用");
      showWaitDialog();
      underWay().add(UPLOAD);
      sendPictures(state.pictures, onReady);
    },
    // `picCount` holds the numbers of the files joined by commas, not how many there are.
    readFields() {
      const files = state.pictures.map(({ stored }) => stored);
      const paths = files.map((file, index) => [`relatePath-${index + 1}`, file?.address]);
      return { ...Object.fromEntries(paths), picCount: files.map((file) => file?.resId).join() };
    },
  };
}
