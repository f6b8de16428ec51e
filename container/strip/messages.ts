import { element } from "../device/element.ts";
import { orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, field, group, pair } from "../phone/stripControls.ts";

const message = { title: "您有一条新消息", summary: "请及时查看" };
const announcement = { title: "系统维护通知", content: "今晚 22:00 至 24:00 系统维护，请提前保存工作。" };

export const item: StripItem = {
  title: "消息与公告",
  order: 50,
  isRare: true,
  make(phone) {
    // Stays empty until the first "unfold" has brought the accounts.
    const people = element("select");
    const push = () =>
      orderStandIn(phone, {
        path: "/messages",
        sent: { account: people.value, ...message },
        words: "已推送",
      });
    // Publishing and withdrawing share this path; only the method tells them apart.
    const path = "/announcement";
    const publish = () =>
      orderStandIn(phone, { path, sent: announcement, words: "已发布，刷新浏览器后显示" });
    const withdraw = () => orderStandIn(phone, { path, method: "DELETE", words: "已撤下" });
    const controls = group(
      field("收件人", people),
      button("推送消息", push),
      pair(button("发布维护公告", publish), button("撤下", withdraw)),
    );
    controls.addEventListener("unfold", async () => {
      const known = await orderStandIn(phone, { path: "", method: "GET" });
      // Without an answer the list becomes empty instead of failing. An option shows person and
      // name, but its value is the name alone, which push sends as the account.
      const options = (known?.accounts ?? []).map(({ name, person }: Record<string, string>) =>
        element("option", { value: name }, `${person} ${name}`),
      );
      people.replaceChildren(...options);
    });
    return controls;
  },
};
