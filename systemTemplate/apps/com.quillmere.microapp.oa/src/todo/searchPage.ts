import { askOa, recordsOf } from "#library/askOa";
import { makeChosenBar } from "#library/chosenBar";
import { diyAlert } from "#library/dialogs";
import { fill } from "#library/layout";
import type { Chosen } from "#library/orgLevels";
import { definePage } from "#library/page";
import { type BackResult, closePage, type OaPages, openOaPage } from "#library/pages";
import { makeChoice, makePickList } from "#library/pickList";
import { failureWords } from "#library/requests";
import { onLeave, titleStyleControl } from "#library/titleBar";
import { readOaUser } from "#library/user";
import { findUnits } from "../people/unitPaths.ts";
import { chosenIn, saveUnits, toChosen, toUnit, unitPlaces } from "../people/units.ts";

type Order = OaPages["/todo/searchPage.html"];

/** Units found by their names, to be chosen as on the page below. */
export default definePage("/todo/searchPage.html", { title: "" }, (page) => {
  return ({ searchName, dataSource, fromPage, beanDetail }: Order) => {
    titleStyleControl(`搜索${searchName}`);
    const choice = makeChoice<Chosen>(unitPlaces[fromPage].limit, () => {
      list.refresh();
      bar.show(choice.all());
    });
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
        list.say(`${words}，点击重试`, search);
        diyAlert(words);
      });
    };
    fill(page, [list.view, bar.panel]);
    onLeave(() => closePage<"/todo/searchPage.html">(chosen()));
    page.addEvent("onBack", (result: BackResult) => {
      const reviewed = chosenIn(result);
      if (reviewed) choice.set(reviewed);
    });
    choice.set(dataSource.map(toChosen));
    search();
  };
});
