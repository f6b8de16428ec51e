import { row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";

interface PillSettings {
  words: string;
  onClick: () => void;
  /** All the room there is, unless it's given. */
  width?: number;
  wordColor?: string;
}

const HEIGHT = 28;

/** A small button with round ends, and room for a finger around it. */
export function makePill({ words, onClick, width, wordColor = color.green }: PillSettings) {
  const label = text(words, { ...font.note, color: wordColor, singleLine: true });
  const pill = row(
    {
      width: width ?? "100%",
      height: HEIGHT,
      hAlign: "center",
      borderColor: wordColor,
      cornerRadius: HEIGHT / 2,
    },
    label,
  );
  return {
    panel: row({ width: width ? "-2" : "100%", height: rowHeight.tap, onClick }, pill),
    setWords: (value: string) => label.setValue(value),
    /** Filled when it's the chosen one of several. */
    choose(isChosen: boolean) {
      pill.setBackgroundColor(isChosen ? wordColor : color.paper);
      label.setColor(isChosen ? color.onColor : wordColor);
    },
  };
}
