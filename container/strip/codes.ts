import { element } from "../device/element.ts";
import { orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, choice, field, group } from "../phone/stripControls.ts";

/**
 * Both the key of the option and the value that the handlers below compare with.
 */
const OWN_TEXT = "text";

export const item: StripItem = {
  title: "镜头前的二维码",
  order: 40,
  isRare: true,
  make(phone) {
    const kinds = choice({
      oa: "OA 电脑登录",
      unified: "统一账号登录",
      intranet: "内网登录",
      contract: "合同",
      [OWN_TEXT]: "自定义内容",
    });
    const text = element("input", { placeholder: "二维码内容", hidden: true });
    kinds.onchange = () => {
      text.hidden = kinds.value !== OWN_TEXT;
    };
    const make = () => orderStandIn(phone, { path: "/desktop-code", sent: { kind: kinds.value } });
    const show = async () => {
      // Own text needs no order. An order without a result and an empty text both end at the next
      // line, so the code in view stays as it was.
      const code = kinds.value === OWN_TEXT ? { text: text.value } : await make();
      if (!code?.text) return;
      phone.conditions.set("codeInView", code.text);
      // An open scanner has taken it already.
      if (phone.conditions.get("codeInView")) phone.notices.toast("已放到镜头前，打开扫一扫即可读取");
    };
    return group(field("类型", kinds), text, button("放到镜头前", show));
  },
};
