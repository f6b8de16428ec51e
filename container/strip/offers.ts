import { element } from "../device/element.ts";
import { askStandIn, orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, choice, conditionChoice, field, group } from "../phone/stripControls.ts";

const announcement = { title: "系统维护通知", content: "今晚 22:00 至 24:00 系统维护，请提前保存工作。" };
const message = { title: "您有一条新消息", summary: "请及时查看" };

/** By the kind of package and how urgent it is. */
const updates = {
  "3 2": "页面，可选",
  "3 1": "页面，强制",
  "3 0": "页面，静默",
  "1 2": "客户端，可选",
  "1 1": "客户端，强制",
};

export const item: StripItem = {
  title: "消息、公告与更新",
  order: 50,
  isRare: true,
  make(phone) {
    // Returns a handler instead of ordering at once, so it suits only orders whose content is
    // known beforehand. Pushing and updating have their own functions because they must read their
    // selects at each click.
    const order = (path: string, method: string, sent?: object) => () =>
      orderStandIn(phone, path, method, sent);
    const people = element("select");
    const push = () => orderStandIn(phone, "/messages", "POST", { account: people.value, ...message });
    const kinds = choice(updates);
    const update = () => {
      // The key holds both values: "3 1" gives type "3" and updateType "1", as strings.
      const [type, updateType] = kinds.value.split(" ");
      return orderStandIn(phone, "/update", "POST", { type, updateType, ver: "3.2.0" });
    };
    const controls = group(
      field("收件人", people),
      button("推送消息", push),
      button("发布维护公告", order("/announcement", "POST", announcement)),
      button("撤下公告", order("/announcement", "DELETE")),
      field("更新", kinds),
      button("提供新版本", update),
      button("撤回新版本", order("/update", "DELETE")),
      conditionChoice(phone, "installer", "安装", { works: "成功", refuses: "失败" }),
    );
    controls.addEventListener("unfold", async () => {
      const { accounts } = await askStandIn(phone, "");
      const options = accounts.map(({ name, person }: Record<string, string>) =>
        element("option", { value: name }, `${person} ${name}`),
      );
      // Replaces the former options, so that unfolding again doesn't list an account twice.
      people.replaceChildren(...options);
    });
    return controls;
  },
};
