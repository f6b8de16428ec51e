/*
 * Draws a channel with one row for each leader, fetched as a single answer without pages. A tap
 * opens the page of that leader's items and hands over the name, the creator and the number by
 * which the items are found.
 */
import type { Leader } from "#library/intranetPages";
import { picture, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { makeArrow } from "#library/looks/settingRows";
import { openPortalPage } from "#library/pages";
import { defineChannel } from "./channel.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { makeRows } from "./lists/sections.ts";
import { fetchData, makeFetchedPanel } from "./looks/fetchedPanel.ts";

const makeLeaderRow = () =>
  row(
    { minHeight: 60, padding: [12, INTRANET_EDGE] },
    picture("/images/main/yuandian.png", 8, { marginRight: 12 }),
    text("", { ...font.headline, tag: "name", width: "-1" }),
    makeArrow(),
  );

/**
 * The service calls the number `id`, while the page that opens expects `leaderId`; `openLeader`
 * translates between them.
 */
type SentLeader = Omit<Leader, "leaderId"> & { id: string };

const openLeader = ({ id, name, creator }: SentLeader) =>
  openPortalPage("/intranet/leadershipDynamicsListPage.html", { creator, name, leaderId: id });

/** The leaders of the group; each leads to what there is to tell of them. */
export default defineChannel("领导动态", () =>
  makeFetchedPanel({
    fetch: fetchData<SentLeader[]>("LEADERS", () => ({ channelCode: "GROUP_COMPANY_RANKING" })),
    draw: (items) => [
      makeRows({
        items,
        templates: { leader: makeLeaderRow() },
        // `template` has to be a key of `templates`, and `name` fills the text with that tag.
        describe: ({ name }) => ({ template: "leader", name }),
        onTap: openLeader,
      }),
    ],
    failure: "获取领导列表信息失败",
    backgroundColor: color.paper,
  }),
);
