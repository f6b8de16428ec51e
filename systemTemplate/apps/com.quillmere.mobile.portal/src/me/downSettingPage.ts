import { Orv } from "#framework";
import { fill } from "#library/looks/layout";
import { makeGroup, makeRow, makeSettings } from "#library/looks/settingRows";
import { definePage } from "#library/page";
import { userPreference } from "#library/people/user";

const LABEL = "只有Wi-Fi允许下载";

/** Whether apps and files may be downloaded over any network. */
export default definePage("/me/downSettingPage.html", { title: "下载设置" }, (page) => {
  const isOnlyWifi = userPreference().get("isonlywifi") === "YES";
  const onlyWifi = new Orv.SwitchButton({ description: LABEL, switchStatus: isOnlyWifi });
  onlyWifi.onChange("onChange", (_former, isOn) => {
    userPreference().put("isonlywifi", isOn === "true" ? "YES" : "NO");
  });
  fill(page, [makeSettings(makeGroup([makeRow({ label: LABEL, end: onlyWifi })]))]);
});
