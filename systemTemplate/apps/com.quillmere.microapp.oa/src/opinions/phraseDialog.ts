import { type Orv, perPage } from "#framework";
import { makeDialog } from "#library/looks/dialogParts";
import { ask, diyAlert } from "#library/looks/dialogs";
import { makeTickList, TICK_LIST_WIDTH } from "#library/looks/tickList";
import { setRightNavButton } from "#library/looks/titleBar";
import { fetchPhrases } from "./commonPhrases.ts";

const phraseDialog = perPage(() => makeDialog({ canceledOnTouchOutside: "true" }));

/** Lets the person put an opinion together from phrases, in the order in which they are tapped. */
function choosePhrases(phrases: string[], onChosen: (opinion: string) => void) {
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

/** Phrases take the place of the text, but of the person's own words not without a question. */
export function offerPhrases(input: InstanceType<typeof Orv.TextArea>) {
  const written = { phrases: "" };
  const write = (phrases: string) => {
    written.phrases = phrases;
    input.setValue(phrases);
  };
  const askToWrite = (phrases: string) => {
    if (["", written.phrases].includes(input.getValue() ?? "")) return write(phrases);
    const content = "常用意见将替换已填写的意见，是否继续？";
    ask({ content, sure: "替换", onSure: () => write(phrases) });
  };
  setRightNavButton("常用意见", () => fetchPhrases((phrases) => choosePhrases(phrases, askToWrite)));
}
