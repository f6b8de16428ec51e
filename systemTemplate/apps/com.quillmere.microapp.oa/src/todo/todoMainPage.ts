import { Orv, util } from "#framework";
import { fill } from "#library/looks/layout";
import { makeTabs } from "#library/looks/tabs";
import { setRightNavButton } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import type { BackResult } from "#library/pages";
import { readUamUser } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { todoShell } from "./todoShell.ts";

/** What waits for the person: documents and, for those who have any part in it, legal reviews. */
export default definePage("/todo/todoMainPage.html", { title: "待办事件", hasWatermark: true }, (page) => {
  const mainTab = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  mainTab.addUrl("/todo/todoListPage.html");
  mainTab.addUrl("/law/lawTodoList.html");
  const tabs = makeTabs({
    names: ["OA待办", "法律合规待办"],
    onChoose(index) {
      mainTab.setSelectedIndex(index);
      if (index === 0) todoShell().offerBatches();
      else setRightNavButton("");
    },
  });
  tabs.panel.setDisplay(false);
  fill(page, [tabs.panel, mainTab]);
  const isListShown = () => String(mainTab.getSelectedIndex()) === "0";
  page.addEvent("onBack", (result: BackResult) => {
    // Who had to sign in again finds the list as they left it, and their search with it.
    if (util.isJson(result) && "from" in result) return;
    if (isListShown()) todoShell().onBackRefreshToList();
  });
  page.addEvent("onPressBackKey", () => isListShown() && todoShell().leaveBatch());
  return () => {
    if (readUamUser()) askLegalReview(() => tabs.panel.setDisplay(true));
  };
});

/** Nobody waits for the answer: without one there is no second tab. */
function askLegalReview(admit: () => void) {
  Orv.uam.getTokenQuietly((ticket) => {
    const { artifact } = util.stringToJson(ticket);
    const postData = { pageNum: "1", beanTitle: "", pageSize: 10, artifact };
    const judge = (reply: string) => {
      const data = util.stringToJson(util.stringToJson(reply)?.data);
      if (["true", "1"].includes(String(data?.isPass))) admit();
    };
    AjaxUtil.submit(methodUrl("LAWTODOLIST"), { postData }, AjaxUtil.TYPE_POST, judge);
  });
}
