import { toast, util } from "#framework";
import { COVERPATH } from "#library/files/files";
import { makePictureUpload } from "#library/files/pictureUpload";
import { makeWordButton } from "#library/looks/buttons";
import { column, picture, text } from "#library/looks/layout";
import { color, corner } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { type FormPart, fieldRow } from "./fields.ts";
import { readStored, type StoredFile, sendToService, uploadOf, type WorkKind } from "./uploads.ts";

const NO_COVER = "/images/me/default_avatar.png";

/** Under which names a file's address and number are sent. */
type Names = readonly [address: string, id: string];

/** What a form has of a file once the service has it. */
const readingOf = (state: { stored?: StoredFile }, [address, id]: Names) => ({
  read: () => state.stored?.address,
  readFields: () => ({ [address]: state.stored?.address, [id]: state.stored?.resId }),
});

/** A picture that stands for the work. It's sent as soon as it's chosen; another one takes its place when it has arrived. */
export function makeCover(caption: string, kind: WorkKind, names: Names): FormPart {
  const state: { stored?: StoredFile } = {};
  const cover = picture(NO_COVER, 60, { cornerRadius: corner.card, loadErrorImg: NO_COVER });
  const { fromAlbum, fromCamera } = makePictureUpload({
    folder: COVERPATH,
    request: () => uploadOf(kind, "image"),
    isAccepted: (reply) => readStored(reply) !== undefined,
    onDone(path, reply) {
      state.stored = readStored(reply);
      cover.setSrc(path, "fillCenter");
    },
  });
  const ways = column(
    { width: "-1", hAlign: "right" },
    makeWordButton("从相册选一张", fromAlbum),
    makeWordButton("拍一张照片", fromCamera),
  );
  return { panel: fieldRow(caption, cover, ways), ...readingOf(state, names) };
}

/** Films are large. */
const FILM_TIMEOUT = 180;

/** A film, which is sent as soon as it's chosen. */
export function makeFilm(caption: string, names: Names): FormPart {
  const state: { stored?: StoredFile } = {};
  const note = text("", { width: "-1", color: color.quiet });
  const send = (path: string) => {
    if (!util.isNetworkAvailable()) return toast("当前网络不可用");
    showWaitDialog();
    const finish = (words: string) => {
      closeWaitDialog();
      toast(words);
    };
    const read = (stored?: StoredFile) => {
      if (!stored) return finish("上传失败！");
      state.stored = stored;
      note.setValue("已上传");
      finish("上传成功！");
    };
    sendToService(uploadOf("film", "media", FILM_TIMEOUT), path, read, () => finish("上传失败"));
  };
  const choose = makeWordButton("从相册选择视频", () => util.selectCameraVideo(send));
  return { panel: fieldRow(caption, note, choose), ...readingOf(state, names) };
}
