import { Orv, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { setSwitch, type UamUserInfo, userPreference } from "#library/people/user";
import { methodUrl } from "#library/services/servers";
import type { UnifiedProof } from "./unifiedOaAccount.ts";
import { uamFaceRecognitionLogin } from "./unifiedSignIn.ts";

export const FACE_SERVICE_DOWN = "连接智能识别服务超时";

interface FaceReply {
  isAccepted: boolean;
  words: string;
  body?: { register?: string };
}

const STRANGE_REPLY = "智能识别服务返回异常，请稍后再试";

/** Sends a request to the face service, which registers the faces that the unified authentication compares. */
export function askFaceService(
  operation: "WHETHERREGISTER" | "REGISTERFACE" | "REGISTERCANCEL",
  fields: Record<string, unknown>,
  answer: (reply: FaceReply) => void,
  fail: () => void,
) {
  const request = new Orv.Ajax();
  request.setTimeout(10);
  request.setAction(methodUrl(operation));
  request.addHeader("Content-Type", "application/json");
  request.addHeader("x-lqt-token", userPreference().get("x-lqt-UAMtoken"));
  request.setPostData(JSON.stringify(fields));
  request.submit((text) => {
    const { code, msg, body } = util.stringToJson(text) || {};
    answer({ isAccepted: code === "00000", words: msg || STRANGE_REPLY, body });
  }, fail);
}

/** Whether the person has a registered face; "refused" and "unreachable" leave that open. */
export type FaceState = "registered" | "unregistered" | "refused" | "unreachable";

const states: Record<string, FaceState> = { "1": "registered", "0": "unregistered" };

export function fetchFaceState(user: UamUserInfo, answer: (state: FaceState, words: string) => void) {
  askFaceService(
    "WHETHERREGISTER",
    { cidn: user.pid },
    ({ isAccepted, words, body }) => {
      const state = states[String(body?.register)];
      if (isAccepted && state) answer(state, words);
      else answer("refused", isAccepted ? STRANGE_REPLY : words);
    },
    () => answer("unreachable", FACE_SERVICE_DOWN),
  );
}

/** The capture takes all its settings as texts. */
const captureSettings = {
  alive_level: "2",
  alive_motion_num: "1",
  alive_switch: "1",
  voice_switch: "0",
  show_prepare_switch: "0",
  forwardAnimate: "1",
  fixed_alive_motion_switch: "1",
  allow_bow_switch: "1",
  use_white_background: "1",
  single_alive_motion_time: "10",
};

/** Takes a picture of the person in front of the phone, and sees to it that it is a living one. */
export function captureFace(use: (image: string) => void, fail: () => void) {
  util.faceRecognition(
    captureSettings,
    (text: string) => {
      const image = util.stringToJson(text)?.images?.[0];
      if (image) use(image);
      else fail();
    },
    fail,
  );
}

/**
 * Signs in the unified user of this phone by face. `onFailure` runs when they have been told why it can't be;
 * without it they stay on the page.
 */
export function signInByFace(user: UamUserInfo, proof: UnifiedProof, onFailure?: () => void) {
  const stop = (words: string) => {
    toast(words);
    onFailure?.();
  };
  const failCapture = () => {
    if (onFailure) stop("活体检测失败");
    else diyAlert("活体检测失败，请使用用户名、密码进行登录");
  };
  fetchFaceState(user, (state, words) => {
    // Signing out has ended the session without which the face service refuses to tell: the sign-in itself will.
    if (state === "registered" || state === "refused")
      return captureFace((image) => uamFaceRecognitionLogin(proof, image), failCapture);
    if (state === "unregistered") setSwitch(user.userID, "faceRecognitionSwitch", false);
    stop(words);
  });
}
