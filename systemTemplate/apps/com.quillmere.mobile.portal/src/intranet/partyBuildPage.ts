import { defineChannel } from "./channel.ts";
import { makeContentList, type RowLook } from "./lists/contentList.ts";
import { makeSubChannels } from "./lists/subChannels.ts";
import { getSubChannels } from "./service/channels.ts";

/** Who has published a row stands in the place of its date. */
const issuerOf: RowLook["complete"] = ({ issueOrgName = "" }) => ({ appearStartDateTime: issueOrgName });

const news: RowLook = {
  plain: "template2",
  pictured: "template6",
  marks: "unlessPictured",
  complete: issuerOf,
};

const culture: RowLook = {
  plain: "template2",
  pictured: "template7",
  marks: "always",
  // A row with a picture has room for both.
  complete: (item, template) => (template === "template7" ? {} : issuerOf(item, template)),
};

const makeList = (channelCode: string, look: RowLook) => () =>
  makeContentList({
    ...look,
    operation: "COMMUNISTWORKLISTURL",
    fields: () => ({ channelCode }),
    channelCode,
  });

/** The work of the party's branches. */
export default defineChannel("党建工作", () =>
  makeSubChannels(
    () => getSubChannels("党建工作").map(({ channelName }) => channelName),
    [
      makeList("COMMUNIST_NEWS", news),
      makeList("COMMUNIST_PIONEER", news),
      makeList("SPIRITUAL_CIVILIZATION", culture),
    ],
  ),
);
