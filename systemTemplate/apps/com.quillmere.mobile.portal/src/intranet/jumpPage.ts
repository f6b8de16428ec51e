import { Orv } from "#framework";
import { makeEmptyPage } from "#library/looks/emptyNote";
import { titleStyleControl } from "#library/looks/titleBar";
import { readShared } from "#library/pages";
import { defineIntranetPage } from "./page.ts";
import { type ChannelName, channelPages } from "./service/channels.ts";

/** One channel of the intranet by itself, for who comes from a work that they have collected or followed. */
export default defineIntranetPage("/intranet/jumpPage.html", { title: "" }, (page) => {
  const name = readShared("myGuestBookGoToPageKey") ?? "";
  titleStyleControl(name);
  const url = channelPages[name as ChannelName];
  if (!url) return void page.add(makeEmptyPage({ value: "暂无信息" }));
  const channel = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  page.add(channel);
  return () => channel.addUrl(url);
});
