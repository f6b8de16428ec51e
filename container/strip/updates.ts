/*
 * Offers a new version of the kind chosen, or withdraws it, through orders on one path. A further
 * choice sets the condition "installer", which decides between success and failure of an
 * installation.
 */
import { orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, choice, conditionChoice, field, group, pair } from "../phone/stripControls.ts";

/** By the kind of package, how urgent it is, and whose it is when not the client's own. */
const updates = {
  "3 2": "页面，可选",
  "3 1": "页面，强制",
  "3 0": "页面，静默",
  "1 2": "客户端，可选",
  "1 1": "客户端，强制",
  "3 2 com.quillmere.microapp.canteen": "食堂菜单，可选",
  "3 1 com.quillmere.microapp.canteen": "食堂菜单，强制",
};

export const item: StripItem = {
  title: "版本更新",
  order: 55,
  isRare: true,
  make(phone) {
    const kinds = choice(updates);
    const path = "/update";
    const offer = () => {
      // Splits the key at its spaces: "1 2" gives type "1", updateType "2" and no appId, while a
      // key with a third part names the app there.
      const [type, updateType, appId] = kinds.value.split(" ");
      const sent = { type, updateType, appId, ver: "3.2.0" };
      return orderStandIn(phone, { path, sent, words: "已提供，刷新浏览器后更新" });
    };
    const withdraw = () => orderStandIn(phone, { path, method: "DELETE", words: "已撤回" });
    return group(
      field("类型", kinds),
      pair(button("提供新版本", offer), button("撤回", withdraw)),
      conditionChoice(phone, "installer", "安装", { works: "成功", refuses: "失败" }),
    );
  },
};
