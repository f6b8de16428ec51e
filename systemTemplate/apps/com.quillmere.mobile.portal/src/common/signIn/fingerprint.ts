import { toast, util } from "#framework";

/** For people who wonder why they can't sign in this way. */
export const FINGERPRINT_HELP =
  "温馨提示：\n1.用户首次使用请前往“我的”-“指纹/面容登录设置”进行操作\n2.请确认手机系统具备指纹功能且该功能已经打开";

interface Person {
  department?: string;
  userName: string;
}

type OnFailure = (code?: unknown) => void;

/** The prompt stays open after a finger that doesn't match: `onFailure` hears of each one, and success may still follow. */
export function askFingerprint(
  { department = "", userName }: Person,
  onSuccess: () => void,
  onFailure: OnFailure,
) {
  util.openTouchID(`请认证指纹：${department} ${userName}`, onSuccess, onFailure);
}

const TRIES = 3;
/** The user gave the prompt up, or the phone can't read fingerprints; any other code is one failed try. */
const FINAL_CODES = ["0", "100"];

/** Asks for a fingerprint in place of a sign-in page: exactly one of the two handlers runs, the second after three tries. */
export function askFingerprintToSignIn(person: Person, onSuccess: () => void, onRefusal: () => void) {
  const state = { tries: 0, isOver: false };
  const end = (act: () => void) => {
    if (state.isOver) return;
    state.isOver = true;
    act();
  };
  const countFailure: OnFailure = (code) => {
    if (state.isOver) return;
    state.tries += 1;
    if (!FINAL_CODES.includes(String(code)) && state.tries < TRIES)
      return toast(`认证失败，还可以尝试${TRIES - state.tries}次`);
    toast("身份认证失败，请使用用户名密码进行登录！");
    end(onRefusal);
  };
  askFingerprint(person, () => end(onSuccess), countFailure);
}
