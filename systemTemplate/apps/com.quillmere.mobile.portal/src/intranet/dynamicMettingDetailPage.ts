/*
 * Lists the day's bookings of meeting rooms, as a paged list that has just one page. The type from
 * the page's parameters is stored first, and only then does the list start, since the request
 * reads it from the state. Rows can't be tapped or searched.
 */
import { makePagedList } from "#library/lists/pagedList";
import { fetchDaily } from "./content/daily.ts";
import { INTRANET_EDGE, rowTemplates } from "./lists/rowTemplates.ts";
import { explainFailure } from "./looks/fetchedPanel.ts";
import { defineIntranetPage } from "./page.ts";

/** Who meets in a room, and when. */
interface Booking {
  title?: string;
  meetingRoomName?: string;
  time?: string;
  attendance?: string | number;
  department?: string;
  phone?: string;
}

/** Today's bookings of the meeting rooms. */
export default defineIntranetPage("/intranet/dynamicMettingDetailPage.html", { title: "会议室" }, (page) => {
  const state = { type: "" };
  const fetch = fetchDaily<Booking>(() => state.type);
  const list = makePagedList<Booking>({
    // The number of the page is ignored: one answer holds everything, so the list is told that no
    // more follows.
    fetch: (_, onPage, onFailure) => fetch((rows) => onPage({ rows, hasMore: false }), onFailure),
    templates: { booking: rowTemplates.template16() },
    // The template's name must be a key of `templates` above. It is spread last, so a field of the
    // same name in a booking can't replace it.
    describe: (booking) => ({ ...booking, template: "booking" }),
    onTap() {},
    emptyWords: "暂无信息",
    hasSearch: false,
    isOfOnePage: true,
    lineInset: INTRANET_EDGE,
    tellFailure: (code) => explainFailure(code, "获取数据失败"),
  });
  page.add(list.panel);
  return ({ type }) => {
    state.type = type;
    list.startAgain();
  };
});
