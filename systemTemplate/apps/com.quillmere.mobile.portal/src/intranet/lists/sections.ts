import { Orv } from "#framework";
import type { ContentItem } from "#library/intranetPages";
import { column, type Widget } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { type Channel, joinParts } from "../channel.ts";
import { makeFetchedPanel } from "../looks/fetchedPanel.ts";
import { makeSection, type Section } from "../looks/section.ts";
import { type ContentList, describeItem, intranetPages, makeTemplates, tapItem } from "./contentList.ts";
import { INTRANET_EDGE } from "./rowTemplates.ts";

interface Rows<Item> {
  items: Item[];
  /** These say the same as for a paged list. */
  templates: Record<string, Widget>;
  describe: (item: Item) => { template: string } & Record<string, unknown>;
  onTap: (item: Item) => void;
}

/** A list as high as its rows, for pages that scroll as a whole. */
export function makeRows<Item>({ items, templates, describe, onTap }: Rows<Item>) {
  const view = new Orv.ListView({
    width: "100%",
    height: "-2",
    backgroundColor: color.paper,
    itemBackgroundPress: color.ground,
    dividerVisible: true,
    dividerColor: color.line,
    dividerStart: INTRANET_EDGE,
    dividerEnd: INTRANET_EDGE,
    items: items.map(describe),
  });
  view.setTemplates(templates);
  view.addEvent("onItemClick", (place: number) => onTap(items[place]!));
  return view;
}

/** How a section's rows look, and what a tap on one does. */
type SectionList = Omit<ContentList, "operation">;

const makeItemRows = (items: ContentItem[], list: SectionList) =>
  makeRows({
    items,
    templates: makeTemplates(list),
    describe: (item) => describeItem(item, list),
    onTap: (item) => tapItem(item, list),
  });

/** Items that have come together with the name of their section. */
export const makeItemSection = (section: Section, items: ContentItem[], list: SectionList) =>
  makeSection(section, makeItemRows(items, list));

export interface ListSection extends ContentList {
  name: string;
  /** How many of its newest items are shown. */
  size: number;
  onMore: () => void;
}

/** The newest items of a list below its name. What couldn't be loaded says so, and a tap asks again. */
export function makeListSection({ name, size, onMore, ...list }: ListSection): Channel {
  const fetch = intranetPages<ContentItem>(list.operation, list.fields, { ...list.pages, size });
  const newest = makeFetchedPanel<ContentItem[]>({
    fetch: (onAnswer, onFailure) => fetch({ pageNo: 1, words: "" }, ({ rows }) => onAnswer(rows), onFailure),
    draw: (items) => [makeItemRows(items, list)],
    isPart: true,
  });
  return { ...newest, panel: makeSection({ name, onMore }, newest.panel) };
}

/** Several lists of which a page shows the newest items, one below the other. Each stands for itself when another fails. */
export function makeListSections(sections: readonly ListSection[]): Channel {
  const parts = sections.map(makeListSection);
  const panels = parts.map(({ panel }) => panel);
  return joinParts(column({ isScrolling: true, backgroundColor: color.ground }, ...panels), parts);
}
