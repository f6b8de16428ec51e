import { column } from "#library/looks/layout";
import type { Channel } from "../channel.ts";
import { installSubTabs } from "../looks/subTabs.ts";

/**
 * Several parts of a channel in one place, below a bar with their names. All of them are asked for at once, so that
 * a tap on a name shows what is there already. `readNames` counts anew at each load: a site may call them otherwise
 * or lack some, and what has no name isn't shown. Without any name the first part stands alone.
 */
export function makeSubChannels(readNames: () => readonly string[], parts: readonly Channel[]): Channel {
  const state = { chosen: 0, present: [] as readonly Channel[] };
  const bar = column({});
  const show = (chosen: number) => {
    state.chosen = chosen;
    for (const [index, { panel }] of parts.entries()) panel.setDisplay(index === chosen);
  };
  const drawBar = (names: readonly string[]) => {
    const tabs = installSubTabs(names, show);
    bar.removeAll();
    if (names.length > 0) bar.add(tabs.panel);
    tabs.show(state.chosen);
  };
  return {
    panel: column({ height: "-1" }, bar, ...parts.map(({ panel }) => panel)),
    load() {
      const names = readNames().slice(0, parts.length);
      state.present = parts.slice(0, Math.max(1, names.length));
      show(state.chosen < state.present.length ? state.chosen : 0);
      drawBar(names);
      for (const { load } of state.present) load();
    },
    comeBack() {
      for (const { comeBack } of state.present) comeBack?.();
    },
  };
}
