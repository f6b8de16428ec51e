import { Orv, toast, util } from "#framework";
import { closeWaitDialog, showWaitDialog, stopWaiting } from "#library/looks/waiting";
import { openPortalPage } from "#library/pages";
import type { UamUserInfo } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { askFaceService, FACE_SERVICE_DOWN } from "./faceCheck.ts";
import { missingUser } from "./unifiedSignIn.ts";

/** Each of these waits for its service, says what went wrong, and runs `done` when all went well. */
type Done = () => void;

function change(operation: "REGISTERFACE" | "REGISTERCANCEL", fields: Record<string, unknown>, done: Done) {
  showWaitDialog();
  askFaceService(
    operation,
    fields,
    ({ isAccepted, words }) => {
      if (!isAccepted) return stopWaiting(words);
      closeWaitDialog();
      toast(words);
      done();
    },
    () => stopWaiting(FACE_SERVICE_DOWN),
  );
}

export function registerFace({ pid, empname, userPhone }: UamUserInfo, img: string, done: Done) {
  change("REGISTERFACE", { cidn: pid, img, name: empname, phone: userPhone }, done);
}

/** Only the person with the registered face can give the registration up. */
export function cancelFace(user: UamUserInfo, image: string, done: Done) {
  verifyFace(image, () => change("REGISTERCANCEL", { cidn: user.pid }, done));
}

/** Has the unified authentication compare the picture with the registered face. */
export function verifyFace(image: string, done: Done) {
  const judge = (text: string) => {
    const reply = util.stringToJson(text) || {};
    if (reply.resultCode === "200") {
      closeWaitDialog();
      return openPortalPage("/uam/uamActivation.html", reply, { animation: "slidedown" });
    }
    if (reply.resultCode !== "0000") return stopWaiting(reply.resultDesc || "人脸验证失败，请重试");
    if (!reply.primaryInfo) return stopWaiting(missingUser());
    closeWaitDialog();
    done();
  };
  showWaitDialog();
  AjaxUtil.submit(
    Orv.uam.getIfUrl("FACERECOGNITION"),
    { userName: Orv.uam.getLoginInfoCache()?.pracct, image, type: "1" },
    AjaxUtil.TYPE_POST,
    judge,
    () => stopWaiting("统一认证系统提示：网络错误!"),
  );
}
