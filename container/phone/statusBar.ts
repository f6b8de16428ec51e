import type { Conditions } from "./conditions.ts";

const clock = new Intl.DateTimeFormat("zh-CN", { hour: "2-digit", minute: "2-digit", hour12: false });

/** The line above the apps: the time, and whether there is a network. */
export function makeStatusBar(conditions: Conditions) {
  const bar = document.createElement("div");
  bar.className = "status-bar";
  const time = document.createElement("span");
  const network = document.createElement("span");
  bar.append(time, network);
  const show = () => {
    time.textContent = clock.format(new Date());
    const connection = conditions.get("connection") === "wifi" ? "Wi-Fi" : "5G";
    network.textContent = conditions.get("isOnline") ? connection : "无网络";
  };
  conditions.watch(show);
  window.setInterval(show, 10_000);
  show();
  return bar;
}
