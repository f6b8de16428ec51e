/*
 * On load, asks the portal's API for the meeting rooms and fills the page's list with a card for
 * each: name, floor, seats, whether it is taken now, a bar of the day and the bookings in words.
 * showRooms sorts the reply into cards, a note that there are no rooms, or a retry. The wait
 * dialog that loadRooms opens must be closed on each of these ways, by showRooms itself or by say.
 */
import { Orv, perPage, util } from "#framework";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, row, text } from "#library/looks/layout";
import { color, corner, font, tileColors } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { usePage } from "#library/page";
import { AjaxUtil } from "#library/services/requests";
import { servers } from "#library/services/servers";

interface Room {
  name: string;
  floor: string;
  seats: number;
  /** From one full hour to another, and who has booked it. */
  busy: [from: number, to: number, who: string][];
}

const FIRST_HOUR = 8;
const LAST_HOUR = 18;

const list = perPage(() => column({ isScrolling: true, paddingBottom: 12 }));

/** Which meeting rooms are taken today, and when. */
export default function index() {
  const { page } = Orv;
  page.setId("_meeting_1");
  page.setBackgroundColor(color.ground);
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

/**
 * A tap runs loadRooms again from the start, wait dialog included, so a load can fail and be
 * retried repeatedly.
 */
const offerRetry = () => say("加载失败，点击重试", loadRooms);

function showRooms(reply: string) {
  const rooms: Room[] | undefined = util.stringToJson(reply)?.rooms;
  // Catches a reply of null, one without rooms and one whose rooms are no list, so that the loop
  // below gets an array.
  if (!Array.isArray(rooms)) return offerRetry();
  if (rooms.length === 0) return say("暂无会议室");
  closeWaitDialog();
  // A retry fills the same list, so whatever it held must go before the cards are added.
  list().removeAll();
  for (const room of rooms) list().add(makeRoom(room));
}

function makeRoom({ name, floor, seats, busy }: Room) {
  // [9, 11, "财务部"] becomes "9:00–11:00 财务部". Without bookings the result is "", which is falsy, so
  // the card says 全天空闲 instead.
  const bookings = busy.map(([from, to, who]) => `${from}:00–${to}:00 ${who}`).join("\n");
  return column(
    {
      width: "-1",
      backgroundColor: color.paper,
      cornerRadius: corner.card,
      margin: [0, 12],
      marginTop: 12,
      padding: 12,
    },
    row(
      { height: 32 },
      text(name, font.title),
      text(`${floor} · ${seats}人`, { ...font.note, width: "100%", marginLeft: 8 }),
      makeState(busy),
    ),
    makeDay(busy),
    text(bookings || "全天空闲", { ...font.note, marginTop: 8 }),
  );
}

function makeState(busy: Room["busy"]) {
  const hour = new Date().getHours();
  // The end hour is already free: a booking from 9 to 11 counts at 10:59 but not at 11:00. The
  // hour comes from the device's clock when the card is built and is not followed afterwards.
  const isTaken = busy.some(([from, to]) => hour >= from && hour < to);
  const words = isTaken ? "使用中" : "现在空闲";
  return text(words, { ...font.note, color: isTaken ? color.red : color.green });
}

/** The working day as a bar, an hour for each field. */
function makeDay(busy: Room["busy"]) {
  // Gives the hours 8 to 17, ten fields. A booking outside them colours no field, but still stands
  // in the words below the bar.
  const hours = Array.from({ length: LAST_HOUR - FIRST_HOUR }, (_, index) => FIRST_HOUR + index);
  const fields = hours.map((hour) => {
    const isTaken = busy.some(([from, to]) => hour >= from && hour < to);
    return row({ height: 10, backgroundColor: isTaken ? tileColors[1] : color.line });
  });
  return row({ height: 10, margin: [4, 0], cornerRadius: 5 }, ...fields);
}

function say(words: string, onClick?: () => void) {
  closeWaitDialog();
  showEmptyPage(list(), words, onClick);
}
