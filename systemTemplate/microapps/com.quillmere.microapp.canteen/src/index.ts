import { Orv, perPage, util } from "#framework";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, fill, type Part, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { usePage } from "#library/page";
import { AjaxUtil } from "#library/services/requests";
import { servers } from "#library/services/servers";

interface Meal {
  name: string;
  time: string;
  dishes: { name: string; price: number }[];
}

interface Day {
  weekday: string;
  meals: Meal[];
}

const state = perPage(() => ({
  days: [] as Day[],
  tabs: row({ backgroundColor: color.paper, padding: [0, 8] }),
  menu: column({ isScrolling: true, paddingBottom: 12 }),
}));

/** The week's menu, with today's open. */
export default function index() {
  const { page } = Orv;
  page.setId("_canteen_1");
  page.setBackgroundColor(color.ground);
  usePage({ title: "食堂菜单" });
  fill(page, [state().tabs, state().menu]);
  page.addEvent("onLoad", loadMenu);
  page.render();
}

function loadMenu() {
  showWaitDialog();
  const address = `${servers().portalApiUrl}/micro/microapp/canteen/menu`;
  AjaxUtil.submit(address, {}, AjaxUtil.TYPE_GET, showWeek, offerRetry);
}

const offerRetry = () => say("菜单加载失败，点击重试", loadMenu);

function showWeek(reply: string) {
  const days: Day[] | undefined = util.stringToJson(reply)?.days;
  if (!Array.isArray(days)) return offerRetry();
  if (days.length === 0) return say("本周暂无菜单");
  state().days = days;
  const weekday = new Date().getDay();
  showDay(weekday >= 1 && weekday <= days.length ? weekday - 1 : 0);
}

function showDay(index: number) {
  closeWaitDialog();
  const { days, tabs, menu } = state();
  tabs.removeAll();
  for (const [position, { weekday }] of days.entries())
    tabs.add(makeTab(weekday, position, position === index));
  menu.removeAll();
  for (const meal of days[index].meals) menu.add(makeMeal(meal));
  menu.scrollToY("0", 1);
}

function makeTab(weekday: string, index: number, isChosen: boolean) {
  const wordColor = isChosen ? color.chosenTab : color.quiet;
  const mark = { width: 24, height: 3, cornerRadius: 2, marginTop: 8 };
  return column(
    { height: rowHeight.one, hAlign: "center", vAlign: "bottom", onClick: () => showDay(index) },
    text(weekday, { color: wordColor, fontBold: isChosen }),
    row({ ...mark, backgroundColor: isChosen ? color.chosenTab : color.paper }),
  );
}

const makeDish = ({ name, price }: Meal["dishes"][number]) =>
  row({ height: 32 }, text(name, { width: "100%" }), text(`${price}元`, { color: color.green }));

const makeMeal = ({ name, time, dishes }: Meal) =>
  makeCard(
    row({ height: 36 }, text(name, { ...font.title, width: "100%" }), text(time, font.note)),
    ...dishes.map(makeDish),
  );

function say(words: string, onClick?: () => void) {
  closeWaitDialog();
  showEmptyPage(state().menu, words, onClick);
}

const makeCard = (...parts: Part[]) =>
  column(
    {
      width: "-1",
      backgroundColor: color.paper,
      cornerRadius: corner.card,
      margin: [0, 12],
      marginTop: 12,
      padding: [8, 12],
    },
    ...parts,
  );
