import { Orv } from "#framework";
import { makeEmptyPage, makeWaitingPage, withRetry } from "#library/looks/emptyNote";
import { column, type Widget } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { onTold, share } from "#library/pages";
import { addWatermark, rotate } from "#library/people/screenRights";
import { surroundings } from "../intranet/channel.ts";
import { makeChannelStrip } from "../intranet/looks/channelStrip.ts";
import {
  type ChannelName,
  channelPages,
  channelTables,
  isOfBranches,
  readTabNames,
} from "../intranet/service/channels.ts";
import { ensureIntranetSession } from "../intranet/service/session.ts";
import { describeIntranet } from "./frame/intranetState.ts";
import { mainShell } from "./mainShell.ts";

const FRONT_PAGE = "首页";

/** The channels of the intranet, below a strip of their names. */
export default function intranetPage() {
  const { page } = Orv;
  const { open } = surroundings();
  const state = {
    chosen: FRONT_PAGE as ChannelName,
    /** Whether the channels are known. */
    channels: "missing" as "missing" | "coming" | "there",
    hasSlides: false,
    /** Channels that still show another site. */
    outdated: new Set<ChannelName>(),
  };
  const content = column({ height: "-1", backgroundColor: color.paper });
  /** What stands in place of the channels. */
  const note = column({ height: "-1" });
  const put = (part: Widget) => {
    channels.setDisplay(false);
    note.removeAll();
    note.add(part);
    note.setDisplay(true);
  };

  const showSlides = () => {
    // The first slide asks for its content as soon as it's there, which only makes sense now.
    if (!state.hasSlides) content.add(channels);
    state.hasSlides = true;
    note.setDisplay(false);
    channels.setDisplay(true);
  };

  const showButtons = (name: ChannelName) => {
    share("index", channelTables.indexOf(name));
    const { left, right } = describeIntranet();
    mainShell().showIntranetButtons(left, right);
  };
  const choose = (name: ChannelName) => {
    state.chosen = name;
    strip.show(name);
    slides.setSelectedIndex(channelTables.indexOf(name));
    showButtons(name);
    if (state.outdated.delete(name)) open.get(name)?.load();
    else open.get(name)?.comeBack?.();
  };
  const strip = makeChannelStrip(choose);
  // Slides stay when the site changes: what was read on the main one is still there when somebody comes back.
  const slides = new Orv.SlidePage({ enableScroll: "false", tipVisible: "false" });
  const channels = column({ height: "-1" }, strip.panel, slides);

  const start = () => {
    if (state.channels === "coming") return;
    state.channels = "coming";
    put(makeWaitingPage());
    const explain = (words: string) => {
      state.channels = "missing";
      showButtons(FRONT_PAGE);
      put(makeEmptyPage({ value: withRetry(words) }, start));
    };
    ensureIntranetSession(showChannels, explain, mainShell().isIntranetShown);
  };
  const showChannels = () => {
    state.channels = "there";
    showSlides();
    state.outdated = new Set([...open.keys()].filter(isOfBranches));
    strip.setNames(readTabNames());
    choose(FRONT_PAGE);
  };

  surroundings().choose = (name) => readTabNames().includes(name) && choose(name);
  mainShell().rotate = () => {
    rotate();
    if (state.channels === "there") open.get(state.chosen)?.comeBack?.();
    else start();
  };
  onTold("refreshList", start);
  content.add(note);
  page.add(content);
  addWatermark();
  page.render();
  for (const url of Object.values(channelPages)) slides.addUrl(url);
  start();
}
