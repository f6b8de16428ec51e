import { makePagedList } from "#library/lists/pagedList";
import { diyAlert } from "#library/looks/dialogs";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";
import { makeFilterDrawer } from "./filterDrawer.ts";
import { describeQueryRow, makeQueryTemplates, type QueryRow } from "./queryRow.ts";
import { fetchItems, readOrgId, readUserId } from "./service.ts";

const FAILED = "获取列表数据异常";

/** A row remembers by which filter it was found. */
interface FoundRow extends QueryRow {
  filter: Record<string, string>;
}

/** The supervised items of one status or of all, by what they were begun for or by their department. */
export default definePage("/supervise/supQuery.html", { title: "查询统计" }, (page) => {
  const state = { status: "" };
  const list = makePagedList<FoundRow>({
    fetch: ({ pageNo }, onPage, onFailure) => {
      // What has been chosen meanwhile counts from the next reload: the further pages belong to the rows shown.
      const filter = pageNo === 1 ? drawer.readFilter() : list.getRows()[0].filter;
      const fields = {
        userId: readUserId(),
        flag: state.status,
        tempResult: pageNo,
        orgId: readOrgId(),
        ...filter,
      };
      fetchItems<QueryRow>(
        "TARNOA_POST_CARESTATUSLIST",
        fields,
        ({ rows, hasMore }) => onPage({ rows: rows.map((item) => ({ ...item, filter })), hasMore }),
        onFailure,
      );
    },
    templates: makeQueryTemplates(),
    describe: (item) => describeQueryRow(item, state.status),
    onTap: ({ beanId: id }) => openOaPage("/supervise/supDetail.html", { id }),
    emptyWords: "暂无督办事项",
    tellFailure() {
      diyAlert(FAILED);
      return FAILED;
    },
    hasSearch: false,
    isOfCards: true,
  });
  const reload = () => {
    // While they wait, the former rows would pass for what the new filter has found.
    list.clear();
    list.reload();
  };
  const drawer = makeFilterDrawer({ reload, showTop: list.showTop });
  page.add(drawer.bar);
  page.add(column({ height: "-1", backgroundColor: color.ground }, list.panel, drawer.drawer));
  page.addEvent("onPressBackKey", drawer.closeIfOpen);
  return ({ type }) => {
    state.status = type === "all" ? "" : type;
    list.startAgain();
    drawer.load();
  };
});
