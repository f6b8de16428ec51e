import { element } from "../device/element.ts";
import { orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, choice, field, group, pair } from "../phone/stripControls.ts";

const ways = {
  silent: "不回应",
  slow: "很慢",
  error: "错误状态",
  html: "返回网页",
  brokenJson: "数据不完整",
  emptyJson: "数据为空",
};

export const item: StripItem = {
  title: "服务异常",
  order: 60,
  isRare: true,
  make(phone) {
    const operations = element("select");
    const way = choice(ways);
    const path = "/misbehave";
    const start = () => {
      // The option for all operations has an empty value, which becomes undefined here. A select
      // without options has an empty value too, so starting before the list has come also means
      // all.
      const sent = { how: way.value, operation: operations.value || undefined };
      return orderStandIn(phone, { path, sent, words: "所选接口现在异常" });
    };
    const end = () => orderStandIn(phone, { path, method: "DELETE", words: "所有接口已恢复正常" });
    const controls = group(
      field("接口", operations),
      field("表现", way),
      pair(button("开始", start), button("全部恢复", end)),
    );
    controls.addEventListener("unfold", async () => {
      const known: { operations: string[] } | undefined = await orderStandIn(phone, {
        path: "",
        method: "GET",
      });
      const options = (known?.operations ?? []).map((name) => element("option", {}, name));
      // The option for all comes first and is there even when no list was received. The others
      // have no value of their own, so their text serves as one.
      operations.replaceChildren(element("option", { value: "" }, "全部"), ...options);
    });
    return controls;
  },
};
