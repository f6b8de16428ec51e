/*
 * Shows the latest text that Arrivals hands over, and offers to allow notifications while the
 * browser hasn't been given an answer.
 */
import { Arrivals } from "../device/arrivals.ts";
import { element } from "../device/element.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "短信",
  order: 20,
  make(phone) {
    const latest = element("p", { role: "status" }, "还没有短信");
    phone.part(Arrivals).onText = (text) => {
      latest.textContent = text;
    };
    const controls = group(latest);
    // Browsers without notifications have no such object, and then no button appears.
    if (globalThis.Notification?.permission === "default") {
      const allow = button("允许桌面通知", async () => {
        await Notification.requestPermission();
        // The button goes whatever the answer was.
        allow.remove();
      });
      controls.append(allow);
    }
    return controls;
  },
};
