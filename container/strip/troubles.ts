import { element } from "../device/element.ts";
import { askStandIn, orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, choice, field, group } from "../phone/stripControls.ts";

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
    const start = () =>
      orderStandIn(phone, "/misbehave", "POST", {
        how: way.value,
        operation: operations.value || undefined,
      });
    const controls = group(
      field("接口", operations),
      field("表现", way),
      button("开始", start),
      button("全部恢复正常", () => orderStandIn(phone, "/misbehave", "DELETE")),
    );
    controls.addEventListener("unfold", async () => {
      const known: { operations: string[] } = await askStandIn(phone, "");
      const options = known.operations.map((name) => element("option", {}, name));
      operations.replaceChildren(element("option", { value: "" }, "全部"), ...options);
    });
    return controls;
  },
};
