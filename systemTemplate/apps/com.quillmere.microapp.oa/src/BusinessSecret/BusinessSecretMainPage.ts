import { Orv } from "#framework";
import { ask } from "#library/looks/dialogs";
import { fill } from "#library/looks/layout";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { closePage, leavePage } from "#library/pages";
import { readLoginFields, readOaUser } from "#library/people/user";
import { askOa, OA_SILENT } from "#library/services/askOa";
import { SHANGMIADDRESS } from "#library/services/servers";
import { signInAgain } from "#library/services/signInAgain";

type Order = OaPages["/BusinessSecret/BusinessSecretMainPage.html"];

/** Shows the system for commercial secrets, or one document in it. That system is a web site of its own. */
export default definePage("/BusinessSecret/BusinessSecretMainPage.html", {}, (page) => {
  const bar = new Orv.Panel({
    width: "100%",
    height: 40,
    display: "none",
    backgroundImage: "/images/main/background.png",
  });
  const view = new Orv.WebView({
    width: "100%",
    height: "-1",
    enableScale: "true",
    canOpenPages: "false",
    description: "商密公文",
  });
  fill(page, [bar, view]);

  const opened: { order?: Order } = {};
  /** The page has no title bar, so its questions show the way out. */
  const fail = (content: string) =>
    ask({ content, cancel: "返回", sure: "重试", onCancel: leavePage, onSure: load });
  const load = () => {
    const { userName, userDeptID } = readOaUser() ?? {};
    const fields = { ...readLoginFields(), userName, userDeptId: userDeptID };
    const show = ({ secretToken, address }: any) => {
      if (!secretToken) return fail("获取商密系统token失败");
      const place = findAddress(opened.order!, address);
      // Nobody else gets the token.
      if (/^https?:\/\//i.test(place)) view.setUrl(place + secretToken);
      else fail("获取商密公文系统地址失败");
    };
    askOa("TARNOA_POST_SHANGMI", fields, show, () => fail(OA_SILENT));
  };

  const deeds: Record<string, () => void> = {
    1: () => closePage<"/todo/todoMainPage.html">({ needReload: 1 }, "/todo/todoMainPage.html"),
    2: leavePage,
    3: () => bar.setDisplay(true),
    4: () => bar.setDisplay(false),
    5: () => signInAgain("因您长时间未操作，需要重新进行身份认证"),
  };
  view.answer("MobileBusinessSecretRefresh", (flag: unknown) => {
    if (Object.hasOwn(deeds, String(flag))) deeds[String(flag)]!();
  });
  // Whoever has signed in meanwhile needs a token of their own.
  page.addEvent("onBack", load);
  return (order) => {
    opened.order = order;
    load();
  };
});

/** The address up to the token. */
const findAddress = (order: Order, address = "") =>
  order.frompage === "todo" ? `${order.bean.url ?? ""}&token=` : `${address}${SHANGMIADDRESS}`;
