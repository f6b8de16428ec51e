/*
 * Searches units by name and lets the reader choose among those found, adding to the choice made
 * on the page below. The choice object is the one state shared by list, bar and the ways out: each
 * change redraws both, and on leaving it goes back to the opener. It is filled from the opener's
 * units before the search starts.
 */
import { makeChosenBar } from "#library/lists/chosenBar";
import type { Chosen } from "#library/lists/orgLevels";
import { makeChoice, makePickList } from "#library/lists/pickList";
import { diyAlert } from "#library/looks/dialogs";
import { withRetry } from "#library/looks/emptyNote";
import { fill } from "#library/looks/layout";
import { onLeave, titleStyleControl } from "#library/looks/titleBar";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { type BackResult, closePage, openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, recordsOf } from "#library/services/askOa";
import { failureWords } from "#library/services/requests";
import { findUnits } from "../people/unitPaths.ts";
import { chosenIn, saveUnits, toChosen, toUnit, unitPlaces } from "../people/units.ts";

type Order = OaPages["/todo/searchPage.html"];

/** Units found by their names, to be chosen as on the page below. */
export default definePage("/todo/searchPage.html", { title: "" }, (page) => {
  return ({ searchName, dataSource, fromPage, beanDetail }: Order) => {
    titleStyleControl(`搜索${searchName}`);
    // The callback names `list` and `bar`, which are declared further down, so the choice must not
    // change before both exist. That is why it is first set at the very end.
    const choice = makeChoice<Chosen>(unitPlaces[fromPage].limit, () => {
      list.refresh();
      bar.show(choice.all());
    });
    // A function, so that each way out takes the choice as it is at that moment.
    const chosen = () => ({ dataSource: choice.all().map(toUnit) });
    const list = makePickList({ choice, emptyWords: "没有找到相关单位" });
    const bar = makeChosenBar({
      onDone: () => saveUnits(fromPage, beanDetail, choice.all()),
      onReview: () => openOaPage("/todo/cancelPage.html", { ...chosen(), fromPage, beanDetail }),
    });
    const search = () => {
      const { unitDeptId, orgId } = readOaUser() ?? {};
      const show = (answer: unknown) => list.show(findUnits(recordsOf(answer), searchName));
      askOa("TARNOA_POST_findSwPrimaryDept", { unitDeptId, orgId, deptName: searchName }, show, (code) => {
        const words = failureWords(code, "提交失败");
        // `search` hands itself over as the retry, so another attempt asks for the same name
        // again.
        list.say(withRetry(words), search);
        diyAlert(words);
      });
    };
    fill(page, [list.view, bar.panel]);
    onLeave(() => closePage<"/todo/searchPage.html">(chosen()));
    page.addEvent("onBack", (result: BackResult) => {
      // Coming back without a choice leaves the present one untouched.
      const reviewed = chosenIn(result);
      if (reviewed) choice.set(reviewed);
    });
    choice.set(dataSource.map(toChosen));
    search();
  };
});
