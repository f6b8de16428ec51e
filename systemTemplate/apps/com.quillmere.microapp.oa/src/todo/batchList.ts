import { Orv } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { makePagedList, oaPages } from "#library/lists/pagedList";
import { tickOf } from "#library/lists/pickList";
import { makeMainButton, makeQuietButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column, row } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { openOaPage, writeJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { describeWork, makeWorkTemplates, urgencyOf } from "../documents/workRow.ts";

/** Only some may sign off several documents at once. */
export function maySignOffBatches(): boolean {
  const accounts = (Orv.getClientConfig().batchSignOffAccounts ?? "").split(/[\s,]+/);
  return accounts.includes(readOaUser()?.userID ?? "");
}

/** The documents that can be signed off together, to be ticked. */
export function makeBatchList(onCancel: () => void) {
  const ticked = new Set<DocBean>();
  const list = makePagedList<DocBean>({
    fetch: oaPages("TARNOA_POST_GETWAITDOLISTFORBATCH", 5),
    templates: makeWorkTemplates({ hasTick: true }),
    describe: (item) => ({
      ...describeWork(item, urgencyOf(item)),
      icon: tickOf(ticked.has(item)),
    }),
    onTap(item) {
      if (!ticked.delete(item)) ticked.add(item);
      list.redraw(item);
    },
    emptyWords: "暂无待办事件",
    hasSearch: false,
  });
  const goOn = () => {
    // Newer rows are other records, so ticks don't outlive the rows that were ticked.
    const chosen = list.getRows().filter((item) => ticked.has(item));
    if (chosen.length === 0) return diyAlert("请选择批量处理数据！");
    const join = (field: keyof DocBean) => chosen.map((item) => item[field]).join(",");
    const bean = {
      ids: join("beanId"),
      writeIds: join("beanWriteId"),
      beanStates: join("beanState"),
    };
    openOaPage("/todo/batchOPPage.html", { bean: writeJson(bean) });
  };
  const panel = column(
    { height: "-1", display: "none" },
    list.panel,
    row({ height: 1, backgroundColor: color.line }),
    row(
      { padding: [8, EDGE], backgroundColor: color.paper },
      makeQuietButton("取消", onCancel, { marginRight: 8 }),
      makeMainButton("下一步", goOn),
    ),
  );
  return {
    panel,
    /** Nothing is left of a former batch, which may have been signed off. */
    startAgain() {
      list.clear();
      list.startAgain();
    },
  };
}
