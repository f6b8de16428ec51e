import { Orv, util } from "#framework";
import { fill } from "#library/layout";
import { usePage } from "#library/page";
import { closePage, type FaceOrder, type FaceResult } from "#library/pages";
import { readUamUser, type UamUserInfo } from "#library/user";
import { cancelFace, registerFace, verifyFace } from "../common/signIn/faceRegistration.ts";
import { makeCancelButton, makeMainButton } from "../common/signIn/screenParts.ts";
import { openUnifiedSignIn, readKeptProof, uamFaceRecognitionLogin } from "../common/signIn/unifiedSignIn.ts";

const FOLDER = "sd://com.quillmere.mobile.portal/faceImages/";
const PHOTO_WIDTH = 200;

/** Has the user's face registered or compared by a photo, in place of the capture of a living face. */
export default function faceRecognition() {
  const { page } = Orv;
  page.setId("_body_11");
  usePage({ title: "人脸验证", hasBackButton: false, isGuarded: false });
  const user = readUamUser() ?? { userID: "", userName: "" };
  const opened: { order: FaceOrder; photo: string } = {
    order: { fromPage: "faceRecognitionLogin" },
    photo: "",
  };

  const picture = new Orv.Image({ src: "/images/me/faceRecognitionBig.png", width: 240, height: 240 });
  picture.setMargin(24, 0);
  const prove = makeMainButton("识别认证", () => proveFace(opened.order, user, readPicture(opened.photo)));
  prove.setMarginTop(12);
  prove.setDisplay(false);
  const take = makeMainButton("拍摄采样", () =>
    takePhoto((path) => {
      opened.photo = path;
      picture.setSrc(path, "fitCenter");
      take.setValue("重新采样");
      prove.setDisplay(true);
    }),
  );
  const leave = () => {
    if (opened.order.fromPage === "index") openUnifiedSignIn();
    else page.goBack();
  };
  const look = { layout: "VBox", width: "100%", height: "-1", hAlign: "center", overflow: "y" } as const;
  const column = new Orv.Panel({ ...look, paddingLeft: 24, paddingRight: 24, backgroundColor: "#FFFFFF" });
  const hint = makeLine("拍摄您本人人脸，请确保正对手机，光线充足");
  const name = makeLine(`${user.userDeptName ?? ""} ${user.userName}`);
  page.add(fill(column, [hint, name, picture, take, prove, makeCancelButton(leave)]));
  page.addEvent("onLoad", (params?: FaceOrder) => {
    if (params && util.isJson(params)) opened.order = params;
    if (opened.order.fromPage === "faceRecognitionCancel") prove.setValue("人脸解约");
    if (util.hasStoragePermission()) Orv.FileUtil.deleteFile(FOLDER);
  });
  page.addEvent("onPressBackKey", () => {
    leave();
    return true;
  });
  page.render();
}

const makeLine = (value: string) =>
  new Orv.Label({ value, width: "100%", fontSize: 15, hAlign: "center", marginTop: 16 });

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
