/*
 * Lets the person pick at most one replier from a list that can be narrowed by name, and closes
 * with the choice. The choice lives in `state`, apart from the rows: each row's tick is worked out
 * from it whenever the row is described, so a tap changes the state first and then redraws the
 * rows concerned. Typing reloads the list with the words in the box. The first load is left to the
 * function that the page's setup returns.
 */
import type { ReplyPerson } from "#library/intranetPages";
import { makePagedList } from "#library/lists/pagedList";
import { tickOf } from "#library/lists/pickList";
import { column, fill, line, type Part, picture, row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { makeSearchBox } from "#library/looks/searchBox";
import { setRightNavButton } from "#library/looks/titleBar";
import { closePage } from "#library/pages";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { explainFailure, fetchRows } from "./looks/fetchedPanel.ts";
import { defineIntranetPage } from "./page.ts";
import { withSite } from "./service/session.ts";

const TICK = 20;

/**
 * Rows and headings both get their widths from here, so the headings stay above their columns.
 */
const makeColumns = (name: Part, trueName: Part, organisation: Part) => [
  column({ width: 96, marginLeft: 12 }, name),
  column({ width: 76, marginLeft: 8 }, trueName),
  column({ width: "-1", marginLeft: 8 }, organisation),
];

const cell = (tag: string, look: object = {}) => text("", { ...font.note, tag, width: "100%", ...look });
const heading = (words: string) => text(words, { ...font.caption, singleLine: true });

const personRow = () =>
  row(
    { minHeight: rowHeight.one, padding: [8, INTRANET_EDGE] },
    picture("", TICK, { tag: "tick" }),
    ...makeColumns(cell("userName"), cell("userTrueName", font.body), cell("orgName")),
  );

/** Who could answer a message in somebody's place. */
export default defineIntranetPage("/intranet/replyPersonSearchPage.html", { title: "选取回复人" }, (page) => {
  const state = { chosen: undefined as ReplyPerson | undefined };
  const isChosen = ({ userId }: ReplyPerson) => userId === state.chosen?.userId;
  // `list` is defined further down; that works because `onType` runs only once somebody types.
  const search = makeSearchBox({ emptyText: "输入搜索", onType: () => list.reload() });
  // An empty box gives undefined instead of an empty name to search for.
  const readWords = () => withSite({ userTrueName: search.input.getValue() || undefined });
  const list = makePagedList<ReplyPerson>({
    fetch: fetchRows("GUESTBOOKREPLYPERSONURL", readWords),
    templates: { person: personRow() },
    // Template and tick come after the person's own fields, so a field of the same name can't
    // replace them.
    describe: (person) => ({ ...person, template: "person", tick: tickOf(isChosen(person)) }),
    onTap(person) {
      // This has to come before the choice changes, since `isChosen` reads it. It's undefined when
      // nobody was chosen or the chosen one is no longer among the rows.
      const former = list.getRows().find(isChosen);
      // A tap on the chosen person takes the choice back.
      state.chosen = isChosen(person) ? undefined : person;
      // The set keeps a row from being redrawn twice when the tapped person is the former one.
      for (const changed of new Set([former, person])) if (changed) list.redraw(changed);
    },
    emptyWords: "暂无信息",
    hasSearch: false,
    isOfOnePage: true,
    tellFailure: (code) => explainFailure(code),
  });
  const heads = makeColumns(heading("回复人姓名"), heading("真实姓名"), heading("所属机构"));
  page.setBackgroundColor(color.paper);
  fill(page, [
    search.panel,
    row({ padding: [4, INTRANET_EDGE], backgroundColor: color.ground }, column({ width: TICK }), ...heads),
    line(0),
    list.panel,
  ]);
  // Without a choice the page closes with an empty text.
  setRightNavButton("确定", () => closePage<"/intranet/replyPersonSearchPage.html">(state.chosen ?? ""));
  return () => list.reload();
});
