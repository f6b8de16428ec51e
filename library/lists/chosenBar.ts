/*
 * Builds the bar that shows what has been chosen so far, next to a button that finishes the
 * choice. The widgets are made once; afterwards the page calls `show` with the whole list after a
 * change, and the names, the count and the visibility of border and badge are all set from it. The
 * bar keeps no list of its own.
 */
import { Orv } from "#framework";
import { column, fill, row, text } from "../looks/layout.ts";
import { color, corner, EDGE, font, rowHeight } from "../looks/look.ts";
import type { Choosable } from "./pickList.ts";

/**
 * Meant to lie beyond the end of the strip, so that scrolling there brings the last name into
 * view.
 */
const FAR = 100_000;
const CHIP = 32;

/**
 * Counts the "…" too: a label of 13 characters keeps its first 11, one of 12 stays whole.
 */
const LONGEST = 12;

/** A name that would fill the strip by itself is cut; the list has it whole. */
const shorten = (label: string) => (label.length > LONGEST ? `${label.slice(0, LONGEST - 1)}…` : label);

const makeChip = (label: string, index: number, onClick?: () => void) =>
  row(
    {
      width: "-2",
      height: CHIP,
      padding: [0, 10],
      marginLeft: index > 0 ? 8 : 0,
      cornerRadius: CHIP / 2,
      backgroundColor: color.ground,
      onClick,
    },
    text(shorten(label), { ...font.note, singleLine: true }),
  );

interface ChosenBarActions {
  /**
   * Also runs when nothing is chosen, since the button stays visible and active; the page has to
   * handle an empty choice.
   */
  onDone: () => void;
  /** A tap on one of the names. */
  onReview?: () => void;
}

/** At the foot of a page on which things are chosen: their names, and beside them "确定" with their count. */
export function makeChosenBar({ onDone, onReview }: ChosenBarActions) {
  const strip = row({ width: "-1", height: rowHeight.tap, overflow: "x", scrollBarStyle: "hidden" });
  const count = text("", { ...font.note, color: color.green, singleLine: true });
  const badge = row(
    {
      width: "-2",
      minWidth: 20,
      height: 20,
      hAlign: "center",
      padding: [0, 4],
      marginLeft: 8,
      cornerRadius: 10,
      backgroundColor: color.paper,
      display: "none",
    },
    count,
  );
  const done = row(
    {
      width: "-2",
      height: 40,
      padding: [0, 12],
      cornerRadius: corner.card,
      backgroundColor: color.green,
      onClick: onDone,
    },
    text("确定", { ...font.body, color: color.onColor, singleLine: true }),
    badge,
  );
  const edge = { width: 1, height: 24, marginLeft: 8, marginRight: 12, backgroundColor: color.line } as const;
  const border = new Orv.Panel({ ...edge, display: "none" });
  const panel = column(
    { backgroundColor: color.paper },
    row({ height: 1, backgroundColor: color.line }),
    row({ padding: [8, EDGE] }, strip, border, done),
  );
  return {
    panel,
    show(chosen: Choosable[]) {
      // Without this the names of the previous call would stay in front of the new ones.
      strip.removeAll();
      fill(
        strip,
        chosen.map(({ label }, index) => makeChip(label, index, onReview)),
      );
      if (chosen.length > 0) strip.scrollToX(FAR, 1);
      count.setValue(String(chosen.length));
      for (const part of [border, badge]) part.setDisplay(chosen.length > 0);
    },
  };
}
