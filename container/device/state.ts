/*
 * Answers page code's questions about the device from three sources: the phone's conditions for
 * the network, its frame for sizes, and fixed values for what a browser doesn't tell. Most answers
 * are wrapped by succeeded or failed and returned at once; the permission requests also deliver an
 * event first. Identity supplies the device number, so it is the same one that the push token
 * contains.
 */
import { failed, succeeded } from "../bridge/native.ts";
import { abilities } from "./abilities.ts";
import { Identity } from "./identity.ts";

const yes = succeeded();
const no = failed("no");

/** Network, screen, time and the device itself. */
export const deviceState = abilities({
  isNetworkAvailable() {
    return this.phone.conditions.get("isOnline") ? yes : no;
  },
  isWifi() {
    const { conditions } = this.phone;
    // Being offline outweighs the connection kind, which may still say "wifi" then; getNetType
    // follows the same order and answers "none".
    return conditions.get("isOnline") && conditions.get("connection") === "wifi" ? yes : no;
  },
  getNetType() {
    const { conditions } = this.phone;
    return succeeded(conditions.get("isOnline") ? conditions.get("connection") : "none");
  },
  getWifiSSID: () => succeeded("browser"),
  getWifiBSSID: () => succeeded("02:00:00:00:00:00"),

  getScreenWidth() {
    return succeeded(this.phone.frame.screen.offsetWidth);
  },
  getScreenHeight() {
    return succeeded(this.phone.frame.screen.offsetHeight);
  },
  getScreenSize() {
    const { offsetWidth: width, offsetHeight: height } = this.phone.frame.screen;
    return succeeded(JSON.stringify({ width, height }));
  },
  // Widgets are measured in units here, so a unit is a pixel.
  dp2px: ({ dp }: { dp: unknown }) => succeeded(Number(dp)),
  px2dp: ({ px }: { px: unknown }) => succeeded(Number(px)),
  hasVirtualBottomBar: () => yes,
  getTextLength({ content, fontSize = 16, fontFamily }: Record<string, string | number | undefined>) {
    // A canvas measures text without putting it into the page. Without a family the screen's own
    // font counts, and missing content is measured as empty text, giving 0.
    const pen = document.createElement("canvas").getContext("2d")!;
    pen.font = `${fontSize}px ${fontFamily || getComputedStyle(this.phone.frame.screen).fontFamily}`;
    return String(pen.measureText(String(content ?? "")).width);
  },
  addFontFactor() {},
  canUseImmersiveStatusBar: () => no,
  hideKeyboard() {
    // An on-screen keyboard goes away when the field that it types into loses the focus.
    (document.activeElement as HTMLElement | null)?.blur();
  },

  getSysTime: ({ pattern }: { pattern: string }) => succeeded(formatTime(new Date(), pattern)),
  getCurrentLanguage: () => succeeded("zh-CN"),
  setCurrentLanguageRes() {},
  exit() {
    this.phone.leave();
    return yes;
  },

  getImei() {
    return succeeded(this.phone.part(Identity).number);
  },
  getDeviceSerial() {
    return succeeded(this.phone.part(Identity).number);
  },
  getImsi: () => succeeded(""),
  getEsn: () => succeeded(""),
  getPhoneModel: () => succeeded("Browser"),
  getSystemVersion: () => succeeded("14"),
  getOs: () => succeeded("Android"),
  // Without it no number would ever be sent to the app's icon.
  isHUAWEI: () => yes,
  setBadgeNum({ badgeNum }: { badgeNum: unknown }) {
    // Text such as "3" counts as 3. Zero, negative numbers and anything unreadable, which parses
    // to NaN, fail the comparison and remove the badge. The inner quotes make the number a CSS
    // string.
    const count = Number.parseInt(String(badgeNum), 10);
    this.phone.frame.home.style.setProperty("--badge", count > 0 ? `"${count}"` : "none");
    return yes;
  },

  hasStoragePermission: () => yes,
  requestStoragePermission() {
    this.page.deliver("onRequestStoragePermissionSuccess");
    return yes;
  },
  requestPhoneStatePermission() {
    this.page.deliver("onRequestPhoneStatePermissionSuccess");
    return yes;
  },
});

/** Patterns such as "yyyy-MM-dd HH:mm:ss". */
function formatTime(time: Date, pattern: string) {
  // Months count from 0 in JavaScript, hence the 1 added. Both HH and hh give hours from 0 to 23.
  const parts: Record<string, number> = {
    yyyy: time.getFullYear(),
    MM: time.getMonth() + 1,
    dd: time.getDate(),
    HH: time.getHours(),
    hh: time.getHours(),
    mm: time.getMinutes(),
    ss: time.getSeconds(),
  };
  // One pass replaces each name and pads it to the name's length; other characters stay. On 5
  // March 2024 at 9:07, "yyyy-MM-dd HH:mm" becomes "2024-03-05 09:07". Case matters, as MM is the
  // month and mm the minute.
  return pattern.replace(/yyyy|MM|dd|HH|hh|mm|ss/g, (name) => String(parts[name]).padStart(name.length, "0"));
}
