/*
 * Lets units be chosen from a tree or through a search, starting from those that the document
 * already names, and saves them. The tree picker holds the choice; describe hands it, with the
 * kind and the document, to the search and review pages, and onBack takes over the choice that a
 * page brings back.
 */
import type { Orv } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { makeTreePicker } from "#library/lists/treePicker";
import { makeWordButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { fill, row } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { makeSearchBox } from "#library/looks/searchBox";
import type { UnitKind } from "#library/oaPages";
import { type BackResult, openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { chosenIn, saveUnits, toChosen, toUnit, unitPlaces, unitsOf } from "./units.ts";

/** Where the units are chosen that handle an incoming document, or help with it. */
export const unitPage = (kind: UnitKind) => (page: typeof Orv.page) => {
  const state = { detail: {} as DocDetail };
  const picker = makeTreePicker({
    root: "所有部门",
    ask(above) {
      const { userDeptID, orgId, unitDeptId } = readOaUser() ?? {};
      // The first level is asked for with the person's own department and organisation, the others
      // with the opened unit.
      return above
        ? ["TARNOA_POST_HOSTDWTREE", { deptId: above.id, unitDeptId }]
        : ["TARNOA_POST_DIQVTYPETREE", { deptId: userDeptID, orgId, unitDeptId }];
    },
    limit: unitPlaces[kind].limit,
    emptyWords: "没有可选择单位",
    onReview: () => openOaPage("/todo/cancelPage.html", describe()),
    onDone: (chosen) => saveUnits(kind, state.detail, chosen),
  });
  const describe = () => ({
    dataSource: picker.choice.all().map(toUnit),
    fromPage: kind,
    beanDetail: state.detail,
  });
  const find = (searchName: string) => openOaPage("/todo/searchPage.html", { ...describe(), searchName });
  const search = makeSearchBox({ onSearch: find });
  const press = () => {
    const words: string = search.input.getValue();
    if (words.trim()) find(words);
    else diyAlert("请输入搜索内容");
  };
  fill(page, [
    row(
      { backgroundColor: color.paper },
      search.panel,
      makeWordButton("搜索", press, { paddingRight: EDGE }),
    ),
    ...picker.parts,
  ]);
  page.addEvent("onBack", (result: BackResult) => {
    // A result without a choice, as after signing in, gives undefined and leaves the ticks alone.
    // An empty list is truthy, so it clears them.
    const chosen = chosenIn(result);
    if (chosen) picker.choice.set(chosen);
  });
  return (detail: DocDetail) => {
    state.detail = detail;
    // The choice is filled from the document before the tree starts. A name without a matching id
    // gets an empty one.
    picker.choice.set(unitsOf(detail, kind).map(toChosen));
    picker.start();
  };
};
