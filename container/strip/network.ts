import type { StripItem } from "../phone/strip.ts";
import { conditionChoice, group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "网络",
  order: 10,
  make(phone) {
    const { conditions } = phone;
    const label = document.createElement("label");
    const box = document.createElement("input");
    box.type = "checkbox";
    const show = () => {
      box.checked = conditions.get("isOnline");
    };
    box.onchange = () => conditions.set("isOnline", box.checked);
    conditions.watch(show);
    show();
    label.append(box, " 已连接");
    return group(label, conditionChoice(phone, "connection", "连接", { wifi: "Wi-Fi", mobile: "移动网络" }));
  },
};
