import { setTimeout } from "#framework";
import { column } from "#library/looks/layout";
import type { Channel } from "../channel.ts";
import { installSubTabs } from "../looks/subTabs.ts";

/** Long enough for what is there to be drawn before the next part is made. */
const PAUSE = 30;

/**
 * Several parts of a channel in one place, below a bar with their names. The bar is there at once, then the chosen
 * part; the others follow by themselves, so that a tap on a name shows what is there already. `readNames` counts anew
 * at each load: a site may call them otherwise or lack some, and what has no name isn't shown. Without any name the
 * first part stands alone.
 */
export function makeSubChannels(
  readNames: () => readonly string[],
  makers: readonly (() => Channel)[],
): Channel {
  const state = { chosen: 0, count: 0 };
  const parts = new Map<number, Channel>();
  const bar = column({});
  const place = column({ height: "-1" });

  const showChosen = () => {
    for (const [index, { panel }] of parts) panel.setDisplay(index === state.chosen);
  };
  const open = (index: number) => {
    if (parts.has(index)) return;
    const part = makers[index]!();
    parts.set(index, part);
    showChosen();
    place.add(part.panel);
    part.load();
  };
  const openNext = () => {
    const order = [state.chosen, ...makers.keys()];
    const next = order.find((index) => index < state.count && !parts.has(index));
    if (next === undefined) return;
    open(next);
    setTimeout(openNext, PAUSE);
  };
  const choose = (index: number) => {
    state.chosen = index;
    open(index);
    showChosen();
  };
  const drawBar = (names: readonly string[]) => {
    const tabs = installSubTabs(names, choose);
    bar.removeAll();
    if (names.length > 0) bar.add(tabs.panel);
    tabs.show(state.chosen);
  };
  const presentParts = () => [...parts].filter(([index]) => index < state.count).map(([, part]) => part);

  return {
    panel: column({ height: "-1" }, bar, place),
    load() {
      const names = readNames().slice(0, makers.length);
      state.count = Math.max(1, names.length);
      if (state.chosen >= state.count) state.chosen = 0;
      drawBar(names);
      showChosen();
      for (const { load } of presentParts()) load();
      setTimeout(openNext, PAUSE);
    },
    comeBack() {
      for (const { comeBack } of presentParts()) comeBack?.();
    },
  };
}
