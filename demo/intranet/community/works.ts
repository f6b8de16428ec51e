import { organisationsByCode } from "../organisations.ts";
import { dateOf, type Item } from "../store.ts";

const channelsOfWorks = ["PHOTOGRAPHY_WORKS", "STAFF_PRESENCE", "LITERATURE_WORKS", "MICRO_VIDEO_WORKS"];

export const isWork = ({ channel }: Item) => channelsOfWorks.includes(channel);

export const shortNameOf = (item: Item) => organisationsByCode[item.orgCode ?? ""]?.shortName ?? "";

/** What the lists of works tell besides: each kind's list has fields of its own. */
export const workFields = (item: Item) => ({
  reportTarget: item.source,
  reportTargetOrgName: item.department,
  author: item.source,
  authorOrgName: shortNameOf(item),
  microVideoType: item.videoKind,
  appearStartDateTime: dateOf(item),
});
