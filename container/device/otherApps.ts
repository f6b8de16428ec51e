import { failed, succeeded } from "../bridge/native.ts";
import { isWebAddress } from "../storage/webAddress.ts";
import { abilities } from "./abilities.ts";
import { addressOf, handOver } from "./handOver.ts";

interface Call {
  phoneNumber?: string;
}

interface Sms {
  phone?: string | null;
  content?: string;
}

/** The viewer of this phone stands for the office app that documents are opened with. */
const OFFICE_APP = "com.kingsoft.moffice_pro";

const call = ({ phoneNumber }: Call) => ({
  title: phoneNumber || "拨号",
  href: addressOf("tel", phoneNumber),
  action: "呼叫",
});

const sms = ({ phone, content }: Sms) => ({
  title: phone || "新建短信",
  text: content,
  href: addressOf("sms", phone, { body: content }),
  action: "发短信",
});

/** Telephone, messages, the browser and other programs. */
export const otherApps = abilities({
  tel(value: Call) {
    handOver(this.page, call(value));
  },
  openSystemDial(value: Call) {
    handOver(this.page, call(value));
  },
  openSystemSms(value: Sms) {
    handOver(this.page, sms(value));
  },
  /** No browser sends messages by itself, so the person does. */
  sendSms(value: Sms) {
    handOver(this.page, sms(value));
  },
  browser({ url }: { url: string }) {
    if (!isWebAddress(url)) return this.phone.notices.toast("无法打开该地址");
    // Without a tap just before, the browser would keep the new window from opening.
    if (navigator.userActivation.isActive) window.open(url, "_blank", "noopener,noreferrer");
    else handOver(this.page, { title: "在浏览器中打开", text: url, href: url, action: "打开" });
  },

  copyToClipboard({ text }: { text: string }) {
    this.phone.contextValues.set(CLIPBOARD, text);
    navigator.clipboard?.writeText(text).catch(() => {});
    return succeeded();
  },
  getClipboardContent() {
    return succeeded(this.phone.contextValues.get(CLIPBOARD) ?? "");
  },

  openInstalledApp({ packageName }: { packageName: string }) {
    this.phone.notices.toast("未安装该应用");
    this.phone.log.write("info", "apps", `not installed: ${packageName}`);
  },
  isAppInstalled: ({ packageName }: { packageName: string }) =>
    packageName === OFFICE_APP ? succeeded() : failed("not installed"),
  getAppVersion: () => "",
  install({ file, appInstallId }: { file: string; appInstallId: number }) {
    const isInstalled = this.phone.conditions.get("installer") === "works";
    this.page.deliver((isInstalled ? "installSuccess" : "installFailure") + appInstallId, [""]);
    // The system ends an app that it replaces.
    if (!isInstalled || !file.startsWith(`sd://${this.phone.apps.entryAppId}/update/`)) return;
    this.phone.leave();
    this.phone.notices.toast("新版本已安装，请重新打开");
  },
});

const CLIPBOARD = "container.clipboard";
