import { Orv, util } from "#framework";
import { column, fill, row, text } from "#library/layout";
import { color, font } from "#library/look";
import { definePage } from "#library/page";
import { AjaxUtil } from "#library/requests";
import { methodUrl } from "#library/servers";
import { readUamUser } from "#library/user";
import { todoShell } from "./todoShell.ts";

function makeTab(caption: string, onClick: () => void) {
  const label = text(caption, { ...font.body, color: color.otherTab });
  const bar = row({ width: 24, height: 3, cornerRadius: 2, marginTop: 8, backgroundColor: color.chosenTab });
  const panel = column({ height: "100%", hAlign: "center", vAlign: "bottom", onClick }, label, bar);
  const mark = (isChosen: boolean) => {
    label.setColor(isChosen ? color.chosenTab : color.otherTab);
    bar.setVisibility(isChosen);
  };
  return { panel, mark };
}

/** What waits for the person: documents and, for those who have any part in it, legal reviews. */
export default definePage("/todo/todoMainPage.html", { title: "待办事件", hasWatermark: true }, (page) => {
  const mainTab = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  mainTab.addUrl("/todo/todoListPage.html");
  mainTab.addUrl("/law/lawTodoList.html");
  const select = (chosen: number) => {
    mainTab.setSelectedIndex(chosen);
    for (const [index, tab] of tabs.entries()) tab.mark(index === chosen);
  };
  const tabs = ["OA待办", "法律合规待办"].map((caption, index) => makeTab(caption, () => select(index)));
  const tablebel = column(
    { display: "none", backgroundColor: color.paper },
    row({ height: 45 }, ...tabs.map(({ panel }) => panel)),
    row({ height: 1, backgroundColor: color.line }),
  );
  select(0);
  fill(page, [tablebel, mainTab]);
  page.addEvent("onBack", () => {
    if (String(mainTab.getSelectedIndex()) === "0") todoShell().onBackRefreshToList();
  });
  return () => {
    if (readUamUser()) askLegalReview(() => tablebel.setDisplay(true));
  };
});

/** Nobody waits for the answer: without one there is no second tab. */
function askLegalReview(admit: () => void) {
  Orv.uam.getTokenQuietly((ticket) => {
    const { artifact } = util.stringToJson(ticket);
    const postData = { pageNum: "1", beanTitle: "", pageSize: 10, artifact };
    const judge = (reply: string) => {
      if (["true", "1"].includes(String(util.stringToJson(reply)?.data?.isPass))) admit();
    };
    AjaxUtil.submit(methodUrl("LAWTODOLIST"), { postData }, AjaxUtil.TYPE_POST, judge);
  });
}
