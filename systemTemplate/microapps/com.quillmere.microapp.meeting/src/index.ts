import { Orv, perPage, util } from "#framework";
import { showEmptyPage } from "#library/emptyNote";
import { usePage } from "#library/page";
import { AjaxUtil } from "#library/requests";
import { servers } from "#library/servers";
import { closeWaitDialog, showWaitDialog } from "#library/waiting";

interface Room {
  name: string;
  floor: string;
  seats: number;
  /** From one full hour to another, and who has booked it. */
  busy: [from: number, to: number, who: string][];
}

const FIRST_HOUR = 8;
const LAST_HOUR = 18;
const FREE = "#D5EDE3";
const BUSY = "#E9A35B";

const list = perPage(
  () => new Orv.Panel({ layout: "VBox", width: "100%", height: "-1", overflow: "y", paddingTop: 4 }),
);

/** Which meeting rooms are taken today, and when. */
export default function index() {
  const { page } = Orv;
  page.setId("_meeting_1");
  page.setBackgroundColor("#f2f4f5");
  usePage({ title: "会议室" });
  page.add(list());
  page.addEvent("onLoad", loadRooms);
  page.render();
}

function loadRooms() {
  showWaitDialog();
  const address = `${servers().portalApiUrl}/micro/microapp/meeting/rooms`;
  AjaxUtil.submit(address, {}, AjaxUtil.TYPE_GET, showRooms, offerRetry);
}

const offerRetry = () => say("加载失败，点击重试", loadRooms);

function showRooms(reply: string) {
  const rooms: Room[] | undefined = util.stringToJson(reply)?.rooms;
  if (!Array.isArray(rooms)) return offerRetry();
  if (rooms.length === 0) return say("暂无会议室");
  closeWaitDialog();
  list().removeAll();
  for (const room of rooms) list().add(makeRoom(room));
}

function makeRoom({ name, floor, seats, busy }: Room) {
  const card = new Orv.Panel({
    layout: "VBox",
    width: "-1",
    backgroundColor: "#ffffff",
    cornerRadius: 8,
    marginTop: 8,
    marginLeft: 12,
    marginRight: 12,
    paddingTop: 10,
    paddingBottom: 12,
    paddingLeft: 14,
    paddingRight: 14,
  });
  const head = new Orv.Panel({ width: "100%", height: 30, vAlign: "middle" });
  head.add(new Orv.Label({ value: name, fontSize: 17, fontBold: true }));
  head.add(
    new Orv.Label({
      value: `${floor} · ${seats}人`,
      fontSize: 13,
      color: "#767676",
      marginLeft: 8,
      width: "-1",
    }),
  );
  head.add(makeState(busy));
  card.add(head);
  card.add(makeDay(busy));
  const bookings = busy.map(([from, to, who]) => `${from}:00–${to}:00 ${who}`).join("\n");
  card.add(new Orv.Label({ value: bookings || "全天空闲", fontSize: 13, color: "#666666", marginTop: 6 }));
  return card;
}

function makeState(busy: Room["busy"]) {
  const hour = new Date().getHours();
  const isTaken = busy.some(([from, to]) => hour >= from && hour < to);
  return new Orv.Label({
    value: isTaken ? "使用中" : "现在空闲",
    color: isTaken ? "#D9822B" : "#0C8760",
    fontSize: 14,
  });
}

/** The working day as a bar, an hour for each field. */
function makeDay(busy: Room["busy"]) {
  const bar = new Orv.Panel({ width: "100%", height: 10, marginTop: 4, marginBottom: 4, cornerRadius: 5 });
  for (let hour = FIRST_HOUR; hour < LAST_HOUR; hour++) {
    const isTaken = busy.some(([from, to]) => hour >= from && hour < to);
    bar.add(new Orv.Panel({ width: "-1", height: 10, backgroundColor: isTaken ? BUSY : FREE }));
  }
  return bar;
}

function say(words: string, onClick?: () => void) {
  closeWaitDialog();
  showEmptyPage(list(), words, onClick);
}
