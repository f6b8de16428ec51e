import { openPortalPage } from "#library/pages";
import type { Channel } from "../channel.ts";
import { defineIntranetPage } from "../page.ts";
import { type ContentList, makeContentList } from "./contentList.ts";
import { makeListSections } from "./sections.ts";

const media = (sourceType: string): ContentList => ({
  operation: "MEDIAFOCUSLISTURL",
  fields: () => ({ sourceType }),
  plain: "template4",
});

const films = (channelCode: string): ContentList => ({
  operation: "TARNALVIDEOLISTURL",
  fields: () => ({ channelCode }),
  plain: "template2",
  first: "template6",
});

/** Bulletins about one kind of risk. */
export const risks = (channelCode: string): ContentList => ({
  operation: "RISKCOMMUNICATIONLISTURL",
  fields: () => ({ channelCode: `child:${channelCode}` }),
  channelCode,
  plain: "template2",
});

/** Lists of which a channel shows only the newest items, by the codes that open the whole of them. */
const subLists = {
  CENTER_MEDIA: media("CENTER_MEDIA"),
  LOCAL_MEDIA: media("LOCAL_MEDIA"),
  BROADCAST_VIDEO: films("BROADCAST_VIDEO"),
  PROPAGANDA_VIDEO: films("PROPAGANDA_VIDEO"),
  ADVERTISING_VIDEO: films("ADVERTISING_VIDEO"),
  RISK_COMMUNICATION_FINANCIAL_RISK_AGENCY: risks("RISK_COMMUNICATION_FINANCIAL_RISK_AGENCY"),
  RISK_COMMUNICATION_FINANCIAL_RISK_RANK: risks("RISK_COMMUNICATION_FINANCIAL_RISK_RANK"),
  RISK_COMMUNICATION_FINANCIAL_RISK_INSURANCE: risks("RISK_COMMUNICATION_FINANCIAL_RISK_INSURANCE"),
};
type SubListCode = keyof typeof subLists;

type SubListUrl = "/intranet/subChannelListPage.html" | "/intranet/subVideoListPage.html";

/** A page with the whole of such a list. `adapt` changes what is special about it there. */
export const defineSubListPage = (url: SubListUrl, adapt = (list: ContentList, _code: string) => list) =>
  defineIntranetPage(
    url,
    { title: (list) => list.title },
    (page) =>
      ({ channelCode: code, pChannelCode = "" }) => {
        if (!Object.hasOwn(subLists, code)) return;
        const list = { channelCode: pChannelCode, emptyWords: "", ...subLists[code as SubListCode] };
        const { panel, load } = makeContentList(adapt(list, code));
        page.add(panel);
        load();
      },
  );

interface SubSections {
  /** How many items each list shows. */
  size: number;
  /** The page that opens with 更多. */
  url: SubListUrl;
  /** The code of the channel above the lists, through which their items are opened; some have their own. */
  readParent?: () => string | undefined;
}

/** The newest items of some of these lists, below their names. */
export const makeSubSections = (
  { size, url, readParent }: SubSections,
  codes: Record<string, SubListCode>,
): Channel =>
  makeListSections(
    Object.entries(codes).map(([name, code]) => {
      const list: ContentList = subLists[code];
      const onMore = () =>
        openPortalPage(url, { channelCode: code, title: name, pChannelCode: readParent?.() });
      return { channelCode: readParent, pictured: list.first, ...list, name, size, onMore };
    }),
  );
