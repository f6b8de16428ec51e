import { Orv, system } from "#framework";
import { CACHEPATH } from "#library/files/files";
import { diyAlert } from "#library/looks/dialogs";
import { fill } from "#library/looks/layout";
import { makeGroup, makeRow, makeSettings, makeValue } from "#library/looks/settingRows";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";

/** What the person can set, besides their ways to sign in. */
export default definePage("/me/settingsPage.html", { title: "设置" }, (page) => {
  const size = makeValue();
  const showSize = () => size.setValue(`${measureCache()}M`);
  const clean = () => {
    const folder = new Orv.File(CACHEPATH);
    const isClean = !folder.exists() || folder.deleteFile();
    if (isClean) system.clearCache();
    diyAlert(isClean ? "清除成功" : "清除失败");
    showSize();
  };
  const openDownloads = () => openPortalPage("/me/downSettingPage.html");
  const openQuietTime = () => openPortalPage("/me/noDisturbSettingPage.html");
  const openVersions = () => openPortalPage("/me/versionHistory.html");
  fill(page, [
    makeSettings(
      makeGroup([
        makeRow({ label: "下载设置", isLink: true, onClick: openDownloads }),
        makeRow({ label: "消息免打扰时间设置", isLink: true, onClick: openQuietTime }),
        makeRow({ label: "功能介绍", isLink: true, onClick: openVersions }),
        makeRow({ label: "清除缓存", end: size, onClick: clean }),
      ]),
    ),
  ]);
  return showSize;
});

/** The size of what lies directly in the cache folder, which is made where it's missing. */
function measureCache(): string {
  const folder = new Orv.File(CACHEPATH);
  if (!folder.exists()) folder.mkdirs();
  const bytes = (folder.listFiles() ?? []).reduce((sum, file) => sum + file.length(), 0);
  return (bytes / 1024 / 1024).toFixed(2);
}
