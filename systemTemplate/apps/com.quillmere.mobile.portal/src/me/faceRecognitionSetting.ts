import { Orv, toast } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { makeGroup, makeRow, makeSettings } from "#library/looks/settingRows";
import { titleBar } from "#library/looks/titleBar";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { isSwitchedOn, readUamUser, setSwitch } from "#library/people/user";
import type { FaceResult } from "#library/portalPages";
import { captureFace, type FaceState, fetchFaceState } from "../common/signIn/faceCheck.ts";
import { cancelFace, registerFace, verifyFace } from "../common/signIn/faceRegistration.ts";

/** Where a unified user registers their face and chooses to sign in with it. */
export default definePage("/me/faceRecognitionSetting.html", { title: "智能识别登录设置" }, (page) => {
  page.setId("_body_10");
  const user = readUamUser() ?? { userID: "", userName: "" };
  const face = { state: "unregistered" as FaceState, words: "", hasTurnedOn: false };
  const toggle = new Orv.SwitchButton({ description: "人脸登录", switchStatus: "false" });

  const choose = (isOn: boolean) => {
    setSwitch(user.userID, "faceRecognitionSwitch", isOn);
    toggle.setSwitchStatus(isOn);
  };
  const turnOn = () => {
    choose(true);
    Object.assign(face, { state: "registered", hasTurnedOn: true });
  };
  const forget = () => {
    choose(false);
    Object.assign(face, { state: "unregistered", words: "该客户与当前系统已解约！" });
  };
  const capture = (use: (image: string) => void) => captureFace(use, () => diyAlert("活体检测失败"));

  toggle.onChange("onChange", (_former, isOn) => {
    if (isOn !== "true") {
      choose(false);
      return toast("已关闭智能识别认证");
    }
    // It shows on only when all has gone well.
    toggle.setSwitchStatus(false);
    if (face.state === "registered") capture((image) => verifyFace(image, turnOn));
    else if (face.state === "unregistered") capture((image) => registerFace(user, image, turnOn));
    else diyAlert(face.words);
  });
  const cancel = () => {
    if (face.state === "registered") capture((image) => cancelFace(user, image, forget));
    else diyAlert(face.words);
  };
  const leave = () => closePage<"/me/faceRecognitionSetting.html">({ openFaceRecognition: face.hasTurnedOn });

  titleBar().backButton.addEvent("onClick", leave);
  page.add(
    makeSettings(
      makeGroup([
        makeRow({ label: "人脸登录", end: toggle }),
        makeRow({ label: "人脸解约", isLink: true, onClick: cancel }),
      ]),
    ),
  );
  page.addEvent("onBack", ({ registerFace, recognition, cancelFace }: FaceResult) => {
    if (registerFace || recognition) turnOn();
    if (cancelFace) forget();
  });
  page.addEvent("onPressBackKey", () => {
    leave();
    return true;
  });
  return () => {
    showWaitDialog();
    fetchFaceState(user, (state, words) => {
      closeWaitDialog();
      Object.assign(face, { state, words });
      toggle.setSwitchStatus(state === "registered" && isSwitchedOn(user.userID, "faceRecognitionSwitch"));
      if (state === "unreachable") diyAlert(words);
    });
  };
});
