import { Orv, setTimeout, system, toast } from "#framework";
import { chooseDepartment } from "#library/looks/chooseOne";
import { ask, diyAlert } from "#library/looks/dialogs";
import { picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import {
  makeArrow,
  makeDeedRow,
  makeGroup,
  makeRow,
  makeSettings,
  makeValue,
} from "#library/looks/settingRows";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { onTold, openPortalPage } from "#library/pages";
import { readAvatarPath } from "#library/people/avatar";
import {
  hasUnifiedLogin,
  readOaUser,
  readSignedInUser,
  readUamUser,
  userPreference,
} from "#library/people/user";
import type { PortalPages } from "#library/portalPages";
import { portalConst } from "#library/services/usageLog";
import { clientUpdate, updateResults } from "../common/updateUtil.ts";
import { makeQuickSignInSwitches } from "./account/quickSignInSwitches.ts";
import { signOut } from "./account/signOut.ts";

/** The pages that take nothing with them. */
type PlainPage = {
  [Url in keyof PortalPages]: undefined extends PortalPages[Url] ? Url : never;
}[keyof PortalPages];

const makeLink = (label: string, url: PlainPage) =>
  makeRow({ label, isLink: true, onClick: () => openPortalPage(url) });

/** The "me" tab: who is signed in, how they sign in the next time, and the way out. */
export default function meTabPage() {
  const { page } = Orv;
  const user = readSignedInUser() ?? { userID: "", userName: "" };
  const isUnified = hasUnifiedLogin();
  const isOfSavingsBank = isUnified && user.isBank === "6";
  const { fingerprint, noLogin } = makeQuickSignInSwitches(user);
  const tab = makeSettings(
    makeGroup([
      makeHeader(user.userName || "用户名"),
      (isUnified || readUamUser()) && makeLink("我的内网", "/intranet/mineIntranet.html"),
      makeRow({ label: "手机号", end: makeValue(user.userPhone) }),
    ]),
    makeGroup([
      makeLink("设置", "/me/settingsPage.html"),
      !isOfSavingsBank && makeRow({ label: "指纹/面容登录设置", end: fingerprint }),
      makeRow({ label: "免登录设置", end: noLogin }),
      isUnified && !isOfSavingsBank && makeLink("智能识别登录设置", "/me/faceRecognitionSetting.html"),
      !isUnified && makeRow({ label: "切换岗位/部门", isLink: true, onClick: switchDept }),
    ]),
    makeGroup([
      makeLink("应用二维码", "/me/qCode.html"),
      makeRow({ label: "版本号", end: makeValue(getVersion()), onClick: checkForUpdate }),
      makeLink("联系我们", "/me/contactUs.html"),
    ]),
    makeGroup([makeDeedRow("退出登录", askToSignOut)]),
    makeFooter(),
  );
  page.add(tab);
  page.render();
}

function makeHeader(name: string) {
  const face = "/images/me/default_avatar.png";
  const avatar = picture(face, 40, { cornerRadius: 20, preLoadImg: face, loadErrorImg: face });
  const show = () => avatar.setSrc(readAvatarPath() ?? face, "fillCenter");
  show();
  onTold("updateAvatar", show);
  return row(
    {
      height: rowHeight.two,
      padding: [0, EDGE],
      description: "头像设置",
      onClick: () => openPortalPage("/me/avatarSettingPage.html"),
    },
    avatar,
    text(name, { ...font.title, width: "100%", marginLeft: 12 }),
    makeArrow(),
  );
}

const askToSignOut = () => ask({ content: "是否确认退出", onSure: signOut });

const makeFooter = () =>
  row(
    { height: 40, hAlign: "center", vAlign: "top" },
    text("Powered by 中国澄岭·移动应用平台 ", { ...font.caption, color: color.quiet }),
  );

const editions: Record<string, string> = { enterprise: "(企业版)", iosAppStore: "(AppStore)" };

function getVersion(): string {
  const isKnown = Orv.Portal.getAppConfig(Orv.getCurrentAppId())?.appVersion;
  return isKnown ? portalConst.PORLTAL_VERSION + (editions[portalConst.PORLTAL_SOURCE] ?? "") : "unknown";
}

/** Puts another of the person's posts into the stored record, where all pages and requests read it. */
function switchDept() {
  const user = readOaUser();
  if (String(user?.isMoreDept) !== "true") return toast("您是单一岗位用户");
  const posts: { deptName: string; deptId: string }[] | undefined = userPreference().get(
    `${user!.userID}_deptsArr`,
  );
  if (!posts) return;
  chooseDepartment(posts, ({ deptId, deptName }) => {
    const post = { userDeptID: deptId, userDeptKey: deptId, deptId, deptName, userDeptName: deptName };
    userPreference().put("userinfo", JSON.stringify({ ...readOaUser(), ...post }));
    toast(`已为您切换到 ${deptName}`);
  });
}

const TIME_TO_READ = 2000;

function checkForUpdate() {
  const isAwaited = showWaitDialog();
  const answers: Partial<Record<number, () => void>> = {
    [updateResults.installed]() {
      diyAlert("更新成功，即将退出澜启通APP,请重新进行登录");
      setTimeout(TIME_TO_READ, system.exit);
    },
    [updateResults.none]: () => diyAlert("已是最新版本"),
    [updateResults.failed]: () => diyAlert("更新失败"),
  };
  const report = (result: number) => {
    if (!isAwaited() && result !== updateResults.installed) return;
    closeWaitDialog();
    answers[result]?.();
  };
  clientUpdate(report, closeWaitDialog);
}
