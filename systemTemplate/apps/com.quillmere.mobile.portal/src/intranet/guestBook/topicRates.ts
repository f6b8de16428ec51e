import type { GuestBookTopic } from "#library/intranetPages";
import { chooseOne } from "#library/looks/chooseOne";
import { column, picture, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import { openPortalPage } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import { makeTopicGrid } from "./topicGrid.ts";

const openTopic = (topic: GuestBookTopic) => openPortalPage("/intranet/leaveTopicListPage.html", topic);

const BAR = 80;

/** How much of a topic has been answered, as a bar; none for what is no percentage. */
function makeBar(rate: string) {
  const share = Number.parseFloat(rate) / 100;
  if (!(share >= 0 && share <= 1)) return undefined;
  const look = { height: 4, cornerRadius: 2 };
  return row(
    { ...look, width: BAR, marginTop: 6, backgroundColor: color.paper },
    row({ ...look, width: Math.round(BAR * share), backgroundColor: color.red }),
  );
}

/** A topic with how much of it has been answered. One that consists of others lets the person choose among these. */
function makeTile(topic: GuestBookTopic) {
  const { guestBookTopic, reversionRate = "" } = topic;
  const data = recordsOf<GuestBookTopic>(topic.data);
  const choosePart = () =>
    chooseOne({
      title: guestBookTopic,
      options: data.map((part) => part.guestBookTopic),
      onChoose: (_, place) => openTopic(data[place]!),
    });
  const hasParts = data.length > 0;
  return column(
    {
      padding: [10, 4],
      hAlign: "center",
      cornerRadius: corner.card,
      backgroundColor: hasParts ? color.cream : color.blush,
      onClick: hasParts ? choosePart : () => openTopic(topic),
    },
    row(
      { width: "-2" },
      text(guestBookTopic, { ...font.note, color: color.ink, hAlign: "center" }),
      hasParts && picture("/images/main/arrow_down.png", 11, { marginLeft: 4 }),
    ),
    text(reversionRate, { ...font.title, color: color.red, marginTop: 2 }),
    makeBar(reversionRate),
  );
}

/** All topics, to read what has been written about them. */
export const makeTopicRates = () => makeTopicGrid({ perRow: 3, makeCell: makeTile });
