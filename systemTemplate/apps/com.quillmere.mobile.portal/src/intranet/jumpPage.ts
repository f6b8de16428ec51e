import { Orv } from "#framework";
import { titleStyleControl } from "#library/looks/titleBar";
import { readShared } from "#library/pages";
import { defineIntranetPage } from "./page.ts";
import { type ChannelName, channelPages } from "./service/channels.ts";

/** One channel of the intranet by itself, for who comes from a work that they have collected or followed. */
export default defineIntranetPage("/intranet/jumpPage.html", { title: "" }, (page) => {
  const name = readShared("myGuestBookGoToPageKey") ?? "";
  const channel = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  page.add(channel);
  titleStyleControl(name);
  return () => {
    if (name !== "首页") channel.addUrl(channelPages[name as ChannelName]);
  };
});
