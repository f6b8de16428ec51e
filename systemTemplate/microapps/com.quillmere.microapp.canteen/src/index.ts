import { Orv, perPage, util } from "#framework";
import { showEmptyPage } from "#library/emptyNote";
import { usePage } from "#library/page";
import { AjaxUtil } from "#library/requests";
import { servers } from "#library/servers";
import { closeWaitDialog, showWaitDialog } from "#library/waiting";

interface Meal {
  name: string;
  time: string;
  dishes: { name: string; price: number }[];
}

interface Day {
  weekday: string;
  meals: Meal[];
}

const GREEN = "#0C8760";

const state = perPage(() => ({
  days: [] as Day[],
  tabs: new Orv.Panel({ width: "100%", backgroundColor: "#ffffff", paddingLeft: 8, paddingRight: 8 }),
  menu: new Orv.Panel({ layout: "VBox", width: "100%", height: "-1", overflow: "y", paddingTop: 4 }),
}));

/** The week's menu, with today's open. */
export default function index() {
  const { page } = Orv;
  page.setId("_canteen_1");
  page.setBackgroundColor("#f2f4f5");
  usePage({ title: "食堂菜单" });
  page.add(state().tabs);
  page.add(state().menu);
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
  const tab = new Orv.Panel({ layout: "VBox", width: "-1", height: 46, hAlign: "center", vAlign: "middle" });
  const color = isChosen ? GREEN : "#666666";
  tab.add(
    new Orv.Label({ value: weekday, color, fontBold: isChosen, fontSize: 16, height: 30, vAlign: "middle" }),
  );
  tab.add(
    new Orv.Panel({ width: 24, height: 3, cornerRadius: 2, backgroundColor: isChosen ? GREEN : "#ffffff" }),
  );
  tab.addEvent("onClick", () => showDay(index));
  return tab;
}

function makeMeal({ name, time, dishes }: Meal) {
  const card = makeCard();
  const head = makeRow(34);
  head.add(new Orv.Label({ value: name, fontSize: 17, fontBold: true, width: "-1" }));
  head.add(new Orv.Label({ value: time, fontSize: 13, color: "#767676" }));
  card.add(head);
  for (const dish of dishes) {
    const row = makeRow(32);
    row.add(new Orv.Label({ value: dish.name, fontSize: 15, color: "#333333", width: "-1" }));
    row.add(new Orv.Label({ value: `${dish.price}元`, fontSize: 15, color: GREEN }));
    card.add(row);
  }
  return card;
}

function say(words: string, onClick?: () => void) {
  closeWaitDialog();
  showEmptyPage(state().menu, words, onClick);
}

const makeCard = () =>
  new Orv.Panel({
    layout: "VBox",
    width: "-1",
    backgroundColor: "#ffffff",
    cornerRadius: 8,
    marginTop: 8,
    marginLeft: 12,
    marginRight: 12,
    paddingTop: 8,
    paddingBottom: 8,
    paddingLeft: 14,
    paddingRight: 14,
  });

const makeRow = (height: number) => new Orv.Panel({ width: "100%", height, vAlign: "middle" });
