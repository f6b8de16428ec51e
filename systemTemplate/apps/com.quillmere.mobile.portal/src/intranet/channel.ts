import { Orv, perPage } from "#framework";
import type { Widget } from "#library/looks/layout";
import type { ChannelName } from "./service/channels.ts";

export interface Channel {
  /** All that the channel shows. */
  panel: Widget;
  /** Asks for everything: at first, and when the site is another one. */
  load: () => void;
  /** The person comes back to the channel: what couldn't be loaded is asked for again, unless a pull does that. */
  comeBack?: () => void;
}

/** A channel whose parts load each by itself. */
export const joinParts = (panel: Widget, parts: readonly Channel[]): Channel => ({
  panel,
  load() {
    for (const part of parts) part.load();
  },
  comeBack() {
    for (const part of parts) part.comeBack?.();
  },
});

/**
 * Where the channels and their tab meet. A channel finds here what it needs of its surroundings, and works without
 * any tab, too: then nothing is listening.
 */
export const surroundings = perPage(() => ({
  /** The channels that are there by now. */
  open: new Map<ChannelName, Channel>(),
  /** Shows another channel. */
  choose(_name: ChannelName) {},
}));

/**
 * A channel of the intranet, as its tab and the page for a single channel show it. `build` makes its widgets; it
 * runs once, when the channel is first chosen.
 */
export const defineChannel = (name: ChannelName, build: () => Channel) => () => {
  const { page } = Orv;
  const channel = build();
  surroundings().open.set(name, channel);
  page.add(channel.panel);
  page.render();
  channel.load();
};
