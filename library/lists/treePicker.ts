import { diyAlert } from "../looks/dialogs.ts";
import { makeChosenBar } from "./chosenBar.ts";
import { type Chosen, type LevelSettings, makeOrgLevels, type OrgNode } from "./orgLevels.ts";
import { type Limit, makeChoice, makePickList } from "./pickList.ts";

interface TreePickerSettings extends Pick<LevelSettings, "root" | "ask"> {
  /** Only people are chosen; departments lead to them. Without it everything can be. */
  isForPeople?: boolean;
  /** A tap on a name opens what stands below it, as the arrow does. Without it that ticks the name. */
  isOpenedByName?: boolean;
  limit?: Limit;
  emptyWords?: string;
  /** What is said of a node without anything below it. Without words it's chosen instead. */
  leafWords?: string;
  /** A tap on the names of what is chosen. */
  onReview?: (chosen: Chosen[]) => void;
  onDone: (chosen: Chosen[]) => void;
}

/**
 * Chooses from the organisation. One level comes after the other, and what is chosen stays, at the foot of the page.
 */
export function makeTreePicker({
  root,
  ask,
  isForPeople,
  isOpenedByName = isForPeople,
  limit,
  emptyWords = "暂无数据",
  leafWords,
  onReview,
  onDone,
}: TreePickerSettings) {
  const choice = makeChoice<Chosen>(limit, () => {
    list.refresh();
    bar.show(choice.all());
  });
  const bar = makeChosenBar({
    onDone: () => onDone(choice.all()),
    onReview: onReview && (() => onReview(choice.all())),
  });
  const list = makePickList<OrgNode>({
    choice,
    emptyWords,
    isTickLast: isForPeople,
    kindOf: ({ isPerson }) => (isPerson ? "tick" : isForPeople ? "open" : "tickAndOpen"),
    onTap(node, part) {
      const isOpening = part === "arrow" || (part === "row" && isOpenedByName);
      if (isOpening && !node.isPerson) levels.enter(node);
      else choice.toggle(node);
    },
  });
  const levels = makeOrgLevels({
    root,
    ask,
    list,
    onLeaf(node, isNew) {
      if (leafWords) diyAlert(leafWords);
      else if (isNew) choice.toggle(node);
    },
  });
  return { parts: [...levels.parts, bar.panel], choice, start: levels.start };
}
