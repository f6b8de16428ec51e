import { Orv, util } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { column, picture, text } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { readUamUser, type UamUserInfo } from "#library/people/user";
import type { FaceOrder, FaceResult } from "#library/portalPages";
import { cancelFace, registerFace, verifyFace } from "../common/signIn/faceRegistration.ts";
import { makeCancelButton } from "../common/signIn/screenParts.ts";
import { openUnifiedSignIn, readKeptProof, uamFaceRecognitionLogin } from "../common/signIn/unifiedSignIn.ts";

const FOLDER = "sd://com.quillmere.mobile.portal/faceImages/";
const PHOTO_WIDTH = 200;

const look = { title: "人脸验证", hasBackButton: false, isGuarded: false };

/** Has the user's face registered or compared by a photo, in place of the capture of a living face. */
export default definePage("/me/faceRecognition.html", look, (page) => {
  page.setId("_body_11");
  const user = readUamUser() ?? { userID: "", userName: "" };
  const opened: { order: FaceOrder; photo: string } = {
    order: { fromPage: "faceRecognitionLogin" },
    photo: "",
  };

  const shot = picture("/images/me/faceRecognitionBig.png", 240);
  shot.setMargin(24, 0);
  const prove = makeMainButton("识别认证", () => proveFace(opened.order, user, readPicture(opened.photo)));
  prove.setMarginTop(12);
  prove.setDisplay(false);
  const take = makeMainButton("拍摄采样", () =>
    takePhoto((path) => {
      opened.photo = path;
      shot.setSrc(path, "fitCenter");
      take.setValue("重新采样");
      prove.setDisplay(true);
    }),
  );
  const leave = () => {
    if (opened.order.fromPage === "index") openUnifiedSignIn();
    else page.goBack();
  };
  page.add(
    column(
      { isScrolling: true, padding: [0, 24], hAlign: "center", backgroundColor: color.paper },
      makeLine("拍摄您本人人脸，请确保正对手机，光线充足"),
      makeLine(`${user.userDeptName ?? ""} ${user.userName}`),
      shot,
      take,
      prove,
      makeCancelButton(leave),
    ),
  );
  page.addEvent("onPressBackKey", () => {
    leave();
    return true;
  });
  return (order) => {
    if (util.isJson(order)) opened.order = order;
    if (opened.order.fromPage === "faceRecognitionCancel") prove.setValue("人脸解约");
    if (util.hasStoragePermission()) Orv.FileUtil.deleteFile(FOLDER);
  };
});

const makeLine = (words: string) => text(words, { width: "100%", hAlign: "center", marginTop: 16 });

/** The services take small pictures only. */
function takePhoto(use: (path: string) => void) {
  const shrink = (photo: string) => {
    const path = `${FOLDER}${Date.now()}.jpg`;
    util.zipImage(photo, PHOTO_WIDTH, path);
    use(path);
  };
  util.startCamera("photo", null, null, shrink, () => {});
}

/** In the form in which the capture of a living face delivers it. */
const readPicture = (path: string) => new Orv.Base64Encrypt().codeToBase64(path);

const report = (result: FaceResult) => () => closePage<"/me/faceRecognition.html">(result);

function proveFace({ fromPage, isRegisterFaceFlag }: FaceOrder, user: UamUserInfo, image: string) {
  if (fromPage === "index") signIn(image);
  else if (fromPage === "faceRecognitionCancel") cancelFace(user, image, report({ cancelFace: "success" }));
  else if (isRegisterFaceFlag) verifyFace(image, report({ recognition: "success" }));
  else registerFace(user, image, report({ registerFace: "success" }));
}

function signIn(image: string) {
  const proof = readKeptProof();
  if (proof) uamFaceRecognitionLogin(proof, image);
  else openUnifiedSignIn();
}
