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
    network.textContent = conditions.get("isOnline") ? "5G" : "无网络";
  };
  conditions.watch(show);
  window.setInterval(show, 10_000);
  show();
  return bar;
}
