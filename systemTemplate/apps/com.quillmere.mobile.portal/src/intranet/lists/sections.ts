import { Orv } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { makeEmptyNote, makeWaitingPage } from "#library/looks/emptyNote";
import { column, type Widget } from "#library/looks/layout";
import { color } from "#library/looks/look";
import type { Channel } from "../channel.ts";
import { makeSection, type Section } from "../looks/section.ts";
import { readSiteId } from "../service/session.ts";
import {
  type ContentList,
  describeItem,
  intranetPages,
  makeTemplates,
  openArticle,
  type RowLook,
  tapItem,
} from "./contentList.ts";
import { INTRANET_EDGE } from "./rowTemplates.ts";

export interface SectionRow {
  template: string;
  [tag: string]: unknown;
}

/** A list as high as its rows, for pages that scroll as a whole. */
export function makeRows(
  templates: Record<string, Widget>,
  onTap: (place: number) => void,
  items: SectionRow[] = [],
) {
  const view = new Orv.ListView({
    width: "100%",
    height: "-2",
    backgroundColor: color.paper,
    itemBackgroundPress: color.ground,
    dividerVisible: true,
    dividerColor: color.line,
    dividerStart: INTRANET_EDGE,
    dividerEnd: INTRANET_EDGE,
    items,
  });
  view.setTemplates(templates);
  view.addEvent("onItemClick", onTap);
  const show = (rows: SectionRow[]) => {
    view.setItems(rows);
    view.reloadData();
  };
  return { view, show };
}

/** Items that have come together with the name of their section. */
export function makeItemSection(section: Section, items: ContentItem[], look: RowLook) {
  const open = (place: number) => items[place] && openArticle(items[place]);
  const rows = items.map((item) => describeItem(item, look));
  return makeSection(section, makeRows(makeTemplates(look), open, rows).view);
}

export interface ListSection extends ContentList {
  name: string;
  /** How many of its newest items are shown. */
  size: number;
  onMore: () => void;
}

/** The newest items of a list below its name. What couldn't be loaded says so, and a tap asks again. */
export function makeListSection({ name, size, onMore, ...list }: ListSection): Channel {
  const state = { items: [] as ContentItem[], siteId: "", requests: 0, isMissing: false };
  const templates = {
    ...makeTemplates(list),
    waiting: makeWaitingPage({ padding: 24 }),
    failed: makeEmptyNote({ value: "获取数据失败，点击重试" }, { padding: 16 }),
  };
  const { view, show } = makeRows(templates, (place) => {
    const item = state.items[place];
    if (item) tapItem(item, list);
    else comeBack();
  });
  const fetch = intranetPages<ContentItem>(list.operation, list.fields, { ...list.pages, size });
  const load = () => {
    state.requests += 1;
    const { requests } = state;
    const draw = (items: ContentItem[], rows: SectionRow[], isMissing = false) => {
      if (requests !== state.requests) return;
      Object.assign(state, { items, isMissing });
      show(rows);
    };
    const siteId = readSiteId();
    // Rows stay until there are newer ones, but not on another site.
    if (state.items.length === 0 || state.siteId !== siteId) draw([], [{ template: "waiting" }]);
    state.siteId = siteId;
    fetch(
      { pageNo: 1, words: "" },
      ({ rows }) =>
        draw(
          rows,
          rows.map((item) => describeItem(item, list)),
        ),
      () => draw([], [{ template: "failed" }], true),
    );
  };
  const comeBack = () => state.isMissing && load();
  return { panel: makeSection({ name, onMore }, view), load, comeBack };
}

/** Several lists of which a page shows the newest items, one below the other. Each stands for itself when another fails. */
export function makeListSections(sections: readonly ListSection[]): Channel {
  const parts = sections.map(makeListSection);
  return {
    panel: column({ isScrolling: true, backgroundColor: color.ground }, ...parts.map(({ panel }) => panel)),
    load() {
      for (const { load } of parts) load();
    },
    comeBack() {
      for (const { comeBack } of parts) comeBack?.();
    },
  };
}
