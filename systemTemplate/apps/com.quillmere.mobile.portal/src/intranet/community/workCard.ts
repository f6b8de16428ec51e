import { Orv } from "#framework";
import { column, line, type Part, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import {
  type Reaction,
  reactionLabel,
  reactionNames,
  reactionPicture,
  readReactions,
} from "../content/reactions.ts";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";

/** What somebody has sent in to the community, as its feed has it. */
export interface Work {
  contentId: string | number;
  channelCode?: string;
  title?: string;
  headPhoto?: string | null;
  authorName?: string;
  authorOrgName?: string;
  orgShortendName?: string;
  orgCode?: string;
  appearStartDateTime?: string;
  /** The cover of a film or a story. */
  imgUrl?: string;
  /** The lines of its text; those of photographs are "img:" and an address. */
  content?: string[];
  like?: string;
  attention?: string;
  collect?: string;
}

const PORTRAIT = 38;
/** Leaves room for a day and its time beside it. */
const ORGANISATION_WIDTH = 180;
const PADDING = 12;
const GAP = 8;
const SQUARE = { width: 100, height: 100 };
const LARGE = { width: 150, height: 100 };
const ACROSS = 3;
const MOST_PICTURES = 6;
const PICTURE_MARK = "img:".length;
const NO_PORTRAIT = "/images/intranet/touxiang1.png";

const isKind = ({ channelCode }: Work, ...kinds: string[]) =>
  kinds.some((kind) => String(channelCode).includes(kind));
const isLiterary = (work: Work) => isKind(work, "LITERATURE_WORKS");

/** The full addresses of the pictures that a card shows. */
export function readPictures(work: Work): string[] {
  if (isLiterary(work)) return [];
  const { imgUrl, content } = work;
  const lines = Array.isArray(content) ? content.slice(0, MOST_PICTURES) : [];
  const isCovered = isKind(work, "MICRO_VIDEO_WORKS", "STAFF_PRESENCE");
  const addresses = isCovered ? [imgUrl] : lines.map((words) => String(words ?? "").slice(PICTURE_MARK));
  return addresses.filter(Boolean).map((address) => getIntranetSourceUrl(address));
}

/** Empty for who wants none to be shown. */
export const readPortrait = ({ headPhoto }: Work) => headPhoto ?? NO_PORTRAIT;

/** The tags of a card whose taps do something of their own; a tap anywhere else opens the work. */
export const portraitTag = "portrait";
export const organisationTag = "organisation";
export const pictureTags = Array.from({ length: MOST_PICTURES }, (_, index) => `picture${index + 1}`);
export const reactionTag = (reaction: Reaction) => `${reaction}Button`;

const makePicture = (tag: string, isFirst: boolean, size: object) =>
  new Orv.Image({
    tag,
    ...size,
    marginLeft: isFirst ? 0 : GAP,
    scaleType: "fillCenter",
    cornerRadius: corner.card,
    backgroundColor: color.ground,
    description: "查看图片",
  });

/** Up to two pictures are wide ones; more stand three in a row. */
function makePictures(count: number) {
  const size = count > 2 ? SQUARE : LARGE;
  const tags = pictureTags.slice(0, count);
  const rows = [tags.slice(0, ACROSS), tags.slice(ACROSS)].filter(({ length }) => length > 0);
  return rows.map((inRow, index) =>
    row(
      { marginTop: index === 0 ? PADDING : GAP },
      ...inRow.map((tag, place) => makePicture(tag, place === 0, size)),
    ),
  );
}

const makeReaction = (reaction: Reaction) => {
  const label = reactionLabel(reaction);
  const look = (isOn: boolean) => ({
    src: reactionPicture(reaction, isOn),
    description: isOn ? `已${label}` : "",
  });
  const mark = new Orv.Image({
    tag: reaction,
    width: 18,
    height: 17,
    scaleType: "fitCenter",
    attrAdapter: { true: look(true), false: look(false) },
  });
  return row(
    { tag: reactionTag(reaction), width: "-1", height: "100%", hAlign: "center" },
    mark,
    text(label, { ...font.note, marginLeft: 6 }),
  );
};

const oneLine = { width: "100%", singleLine: true } as const;

const makeCard = (...middle: Part[]) =>
  row(
    { padding: [0, 10], paddingBottom: 10, backgroundColor: color.ground },
    column(
      { backgroundColor: color.paper, cornerRadius: corner.card },
      column(
        { padding: [0, PADDING], paddingTop: PADDING },
        row(
          {},
          new Orv.Image({
            tag: portraitTag,
            width: PORTRAIT,
            height: PORTRAIT,
            cornerRadius: PORTRAIT / 2,
            scaleType: "fillCenter",
            backgroundColor: color.ground,
            loadErrorImg: NO_PORTRAIT,
            description: "查看头像",
          }),
          column(
            { width: "-1", marginLeft: 10 },
            text("", { ...oneLine, tag: "author", fontBold: true }),
            text("", { ...oneLine, ...font.note, tag: "department" }),
          ),
        ),
        ...middle,
        row(
          { height: rowHeight.tap },
          text("", { ...font.note, tag: "time", width: "-1" }),
          row(
            { tag: organisationTag, width: "-2", height: "100%" },
            text("", {
              ...font.note,
              tag: "organisationName",
              color: color.link,
              singleLine: true,
              maxWidth: ORGANISATION_WIDTH,
            }),
          ),
        ),
      ),
      line(0),
      row({ height: rowHeight.tap }, ...reactionNames.map(makeReaction)),
    ),
  );

const makeTitle = () => text("", { tag: "title", width: "100%", marginTop: PADDING });

/** A card for each number of pictures, and one for texts, of which it shows only the title. */
export const makeWorkCards = () => ({
  text: makeCard(makeTitle(), text("查看全文", { color: color.link, marginTop: 4 })),
  ...Object.fromEntries(
    Array.from({ length: MOST_PICTURES + 1 }, (_, count) => [
      `pictures${count}`,
      makeCard(...makePictures(count), makeTitle()),
    ]),
  ),
});

/** What the card of a work shows. */
export function describeWork(work: Work) {
  const pictures = readPictures(work);
  const { title = "" } = work;
  const { like, follow, collect } = readReactions({ ...work });
  return {
    template: isLiterary(work) ? "text" : `pictures${pictures.length}`,
    [portraitTag]: readPortrait(work),
    author: work.authorName ?? "",
    department: work.authorOrgName ?? "",
    ...Object.fromEntries(pictures.map((address, index) => [pictureTags[index], address])),
    title: isLiterary(work) && title ? `《${title}》` : title,
    time: work.appearStartDateTime ?? "",
    organisationName: `#${work.orgShortendName ?? ""}`,
    like: String(like),
    follow: String(follow),
    collect: String(collect),
  };
}
