/*
 * Shows two conditions, isOnline and connection, as a single choice, and writes a choice back to
 * both.
 */
import type { StripItem } from "../phone/strip.ts";
import { choice, field, group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "网络",
  order: 10,
  make({ conditions }) {
    const connections = choice({ wifi: "Wi-Fi", mobile: "移动网络", none: "无网络" });
    const show = () => {
      // Being offline hides the kind of connection.
      connections.value = conditions.get("isOnline") ? conditions.get("connection") : "none";
    };
    connections.onchange = () => {
      const { value } = connections;
      // "none" leaves the connection as it was, so the former kind shows again once isOnline is
      // true.
      if (value === "wifi" || value === "mobile") conditions.set("connection", value);
      conditions.set("isOnline", value !== "none");
    };
    conditions.watch(show);
    show();
    return group(field("连接", connections));
  },
};
