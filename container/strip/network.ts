import type { StripItem } from "../phone/strip.ts";
import { group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "网络",
  order: 10,
  make({ conditions }) {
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
    return group(label);
  },
};
