import { perPage } from "#framework";
import { makeDialog } from "#library/dialogParts";
import { diyAlert } from "#library/dialogs";
import { makeTickList, TICK_LIST_WIDTH } from "#library/tickList";

const phraseDialog = perPage(() => makeDialog({ canceledOnTouchOutside: "true" }));

/** Lets the person put an opinion together from phrases, in the order in which they are tapped. */
export function choosePhrases(phrases: string[], onChosen: (opinion: string) => void) {
  const chosen: number[] = [];
  const finish = () => {
    if (chosen.length === 0) return diyAlert("没有选择意见");
    phraseDialog().close();
    onChosen(chosen.map((index) => phrases[index]).join(""));
  };
  phraseDialog().show({
    width: TICK_LIST_WIDTH,
    title: "请选择常用意见",
    parts: [makeTickList({ names: phrases, hasOrder: true, chosen })],
    answers: [
      { words: "确     定", act: finish, staysOpen: true },
      { words: "取     消", kind: "quiet" },
    ],
  });
}
