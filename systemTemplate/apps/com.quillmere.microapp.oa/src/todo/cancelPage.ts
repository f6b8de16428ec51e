import type { Chosen } from "#library/lists/orgLevels";
import { makeChoice, makePickList } from "#library/lists/pickList";
import { fill } from "#library/looks/layout";
import { onLeave, setRightNavButton } from "#library/looks/titleBar";
import type { OaPages, UnitKind } from "#library/oaPages";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { saveUnits, toChosen, toUnit, unitPlaces } from "../people/units.ts";

type Order = OaPages["/todo/cancelPage.html"];

/** A last look at the chosen units. Those that are taken back stay in sight, to be ticked again. */
export default definePage("/todo/cancelPage.html", { title: "所选单位" }, (page) => {
  return ({ dataSource = [], fromPage, beanDetail }: Order) => {
    const kind = fromPage.slice(0, 2) as UnitKind;
    const choice = makeChoice<Chosen>(unitPlaces[kind].limit, () => list.refresh());
    const list = makePickList({ choice, emptyWords: "没有选择单位" });
    fill(page, [list.view]);
    choice.set(dataSource.map(toChosen));
    list.show(choice.all());
    setRightNavButton("确定", () => saveUnits(kind, beanDetail, choice.all()));
    // The document itself learns only of what has been saved.
    if (fromPage !== kind) return;
    onLeave(() => closePage<"/todo/cancelPage.html">({ dataSource: choice.all().map(toUnit) }));
  };
});
