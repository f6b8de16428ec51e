import type { Conditions } from "./conditions.ts";

/** By hand: the browser's formatter takes a phone 40 ms to make. */
const readClock = () => {
  const now = new Date();
  return [now.getHours(), now.getMinutes()].map((part) => String(part).padStart(2, "0")).join(":");
};

/** The line above the apps: the time, and whether there is a network. */
export function makeStatusBar(conditions: Conditions) {
  const bar = document.createElement("div");
  bar.className = "status-bar";
  const time = document.createElement("span");
  const network = document.createElement("span");
  bar.append(time, network);
  const show = () => {
    time.textContent = readClock();
    const connection = conditions.get("connection") === "wifi" ? "Wi-Fi" : "5G";
    network.textContent = conditions.get("isOnline") ? connection : "无网络";
  };
  conditions.watch(show);
  window.setInterval(show, 10_000);
  show();
  return bar;
}
