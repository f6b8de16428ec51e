import { Orv, perPage, setTimeout } from "#framework";
import {
  hasUnifiedLogin,
  type OaUserInfo,
  readOaUser,
  readUamUser,
  type UamUserInfo,
  userPreference,
} from "./user.ts";

/** What the user may do with the screen, as stored at sign-in: be spared the watermark, take screenshots. */
interface ScreenRights {
  wm?: boolean;
  ss?: boolean;
}

const readRights = (): ScreenRights => userPreference().get("wmssAuth") || {};

/** Forbids screenshots of this page unless the user may take them. Call it in "onLoad": it needs a rendered page. */
export function screenShotControl() {
  if (readRights().ss) return;
  Orv.page.setForbitScreenShot(true);
  Orv.page.setForbitScreenTipsContent("根据集团信息安全要求，不允许截屏操作");
}

const COLUMNS = [10, 180];
const ROWS = [125, 275, 425, 575, 725, 875];

/** Lets the page below be seen and touched. */
const watermark = perPage(() =>
  ROWS.flatMap((top) =>
    COLUMNS.map(
      (left) =>
        new Orv.Label({
          position: "relative",
          top,
          left,
          isOnTop: true,
          width: 180,
          fontSize: 20,
          hAlign: "center",
          vAlign: "middle",
          opacity: 0.1,
          needPenetrate: "true",
        }),
    ),
  ),
);

/** Lays the signed-in person's name over the page, so that a photograph of it tells whose screen it was. */
export function addWatermark() {
  for (const label of watermark()) Orv.page.add(label);
  setTimeout(10, rotate);
  if (!readRights().wm) mast(readShownUser()?.userName ?? "");
}

/** The person under the name that colleagues know: an OA account's display name, not its sign-in name. */
export function readShownUser(): OaUserInfo | UamUserInfo | undefined {
  const unified = readUamUser();
  if (hasUnifiedLogin() && unified?.onlyUam === "1") return unified;
  const user = readOaUser();
  return user && { ...user, userName: user.userNm ?? user.userName };
}

/** Turns the names aslant, again when called again. */
export function rotate() {
  const turn = new Orv.RotateAnimation();
  turn.setFromDegrees(0);
  turn.setToDegrees(-30);
  turn.setDuration(1);
  turn.setPivotX(0);
  turn.setToPivotY(1);
  for (const label of watermark()) {
    label.clearAnimation();
    label.addAnimation(turn);
    label.startAnimation();
  }
}

export function mast(text: string) {
  for (const label of watermark()) label.setValue(text);
}
