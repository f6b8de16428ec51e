import { perPage } from "#framework";
import { makeDialog } from "#library/dialogParts";
import { diyAlert } from "#library/dialogs";
import { column, line, row, text } from "#library/layout";
import { color, font } from "#library/look";

const WIDTH = 312;
const TICK = 24;
const TEXT_START = 52;
const HIGHEST = 360;

const phraseDialog = perPage(() => makeDialog({ canceledOnTouchOutside: "true" }));

/** A phrase with its place among the chosen ones. */
function makePhrase(phrase: string, press: () => void) {
  const number = text("", { ...font.note, color: color.onColor });
  const tick = row({ width: TICK, height: TICK, hAlign: "center", marginLeft: 16 }, number);
  const show = (place: number) => {
    number.setValue(place > 0 ? String(place) : "");
    tick.setBackgroundImage(`/images/widgets/radio/radio_${place > 0 ? "checked_index" : "unchecked"}.png`);
  };
  show(0);
  const words = text(phrase, {
    width: "100%",
    marginLeft: TEXT_START - TICK - 16,
    marginRight: 16,
    marginTop: 2,
  });
  return { panel: row({ padding: [12, 0], vAlign: "top", onClick: press }, tick, words), show };
}

const linesOf = (phrase: string) => Math.ceil((phrase.length * 16) / (WIDTH - TEXT_START - 16));
const heightOf = (phrases: string[]) => phrases.reduce((sum, phrase) => sum + 28 + 21 * linesOf(phrase), 0);

/** Lets the person put an opinion together from phrases, in the order in which they are tapped. */
export function choosePhrases(phrases: string[], onChosen: (opinion: string) => void) {
  const chosen: number[] = [];
  const toggle = (index: number) => {
    const place = chosen.indexOf(index);
    if (place < 0) chosen.push(index);
    else chosen.splice(place, 1);
    for (const [position, { show }] of rows.entries()) show(chosen.indexOf(position) + 1);
  };
  const rows = phrases.map((phrase, index) => makePhrase(phrase, () => toggle(index)));
  const list = column(
    { marginTop: 8, overflow: "y", height: heightOf(phrases) > HIGHEST ? HIGHEST : "-2" },
    ...rows.flatMap(({ panel }, index) => (index > 0 ? [line(TEXT_START), panel] : [panel])),
  );
  const finish = () => {
    if (chosen.length === 0) return diyAlert("没有选择意见");
    phraseDialog().close();
    onChosen(chosen.map((index) => phrases[index]).join(""));
  };
  phraseDialog().show({
    width: WIDTH,
    title: "请选择常用意见",
    parts: [list],
    answers: [
      { words: "确     定", act: finish, staysOpen: true },
      { words: "取     消", kind: "quiet" },
    ],
  });
}
