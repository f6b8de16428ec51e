import { Orv, util } from "#framework";
import { AVTIMGPATH, HEADIMGPATH } from "#library/files/files";
import { makePictureUpload } from "#library/files/pictureUpload";
import { makeMainButton, makeQuietButton } from "#library/looks/buttons";
import { column, fill, picture, row } from "#library/looks/layout";
import { color, corner } from "#library/looks/look";
import { onLeave } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { readAvatarOwner, readAvatarPath, storeAvatarPath } from "#library/people/avatar";
import { LOGINTYPE_OA, readLoginType, userPreference } from "#library/people/user";
import { methodUrl } from "#library/services/servers";

const NOBODY = "/images/me/camera.png";
const SIDE = 300;

/** The person's picture, and two ways to another one. */
export default definePage("/me/avatarSettingPage.html", { title: "设置头像" }, (page) => {
  const avatar = picture(readAvatarPath() ?? NOBODY, SIDE, {
    cornerRadius: corner.card,
    preLoadImg: NOBODY,
    loadErrorImg: NOBODY,
  });
  const { fromAlbum, fromCamera } = makePictureUpload({
    folder: HEADIMGPATH,
    request: () => ({
      address: methodUrl("APPMGR_POST_SETAVATAR"),
      headers: { "x-lqt-token": userPreference().get(tokenKey()) },
      fields: { userId: readAvatarOwner(), fileName: `${util.uuid()}.jpg` },
    }),
    isAccepted: ({ code }) => String(code) === "1001",
    onDone(path) {
      avatar.setSrc(path, "fitCenter");
      const kept = `${AVTIMGPATH}${util.uuid()}.jpg`;
      // The former picture goes only when the new one is in its place.
      if (Orv.FileUtil.copyFile(path, kept)) storeAvatarPath(kept);
    },
  });
  page.setBackgroundColor(color.ground);
  fill(page, [
    column(
      { isScrolling: true, hAlign: "center", paddingTop: 24 },
      avatar,
      row({ width: SIDE, marginTop: 24 }, makeMainButton("从相册选一张", fromAlbum)),
      row({ width: SIDE, marginTop: 12 }, makeQuietButton("拍一张照片", fromCamera)),
    ),
  ]);
  onLeave(() => closePage<"/me/avatarSettingPage.html">("AVATAR"));
});

const tokenKey = () => (readLoginType() === LOGINTYPE_OA ? "x-lqt-OAtoken" : "x-lqt-UAMtoken");
