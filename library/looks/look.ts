/**
 * How the whole app looks. Colours and sizes of type stand here and nowhere else: a page names what it means, such
 * as `color.quiet` or `font.note`.
 */
export const color = {
  /** What is read. */
  ink: "#333333",
  /** Captions, notes, second lines. */
  quiet: "#666666",
  /** The palest words that can still be read: hints, times, what isn't chosen. */
  faint: "#767676",
  line: "#E6E6E6",
  /** Behind cards and between groups. */
  ground: "#F2F3F5",
  paper: "#FFFFFF",
  /** What can be tapped or is chosen, and the title bar. */
  green: "#0C8760",
  /** Danger, urgency, faults, unread marks. */
  red: "#DC2124",
  /** Words that lead elsewhere within a text or a card. */
  link: "#576B95",
  /** Words on a coloured ground. */
  onColor: "#FFFFFF",
  /** Around fields and quiet buttons. */
  border: "#BBBBBB",
  shade: "#000000",
  /** Over a page that waits for a tap. */
  veil: "#00000080",
  /** The chosen tab's name and the others', above a page and at the bottom of the main page. */
  chosenTab: "#009248",
  otherTab: "#999999",
  /** What is chosen among cells, and buttons that wait beside an open one. */
  chosenCell: "#C5DCFE",
  buttonFace: "#F7F7F7",
  /** Behind the channels of the intranet. */
  blush: "#FDEEEE",
  /** Behind a topic that consists of others. */
  cream: "#FFF4D6",
  /** Behind what isn't chosen among the pills below them. */
  pill: "#F0F4FE",
  /** The names of files that open. */
  file: "#1D6FC2",
  /** A date on which something has to be done. */
  deadline: "#1F6FB5",
  follow: "#ED615D",
  unfollow: "#ACACAC",
  urge: "#03B57C",
} as const;

/** How far something with a deadline is, in bars and charts. */
export const progressColor = {
  done: "#A3A1A2",
  underway: "#33CC7D",
  overdue: "#FA6A66",
  nearDue: "#FFDD33",
} as const;

/** Tiles, discs with initials, and the series of a chart, in this order. */
export const tileColors = ["#2E74CF", "#C77700", "#CF4238", "#7A5CC4", "#717980"] as const;

/** The kinds of words, as settings of a label: `text("…", font.note)`. */
export const font = {
  caption: { fontSize: 12, color: color.faint },
  note: { fontSize: 14, color: color.quiet },
  body: { fontSize: 16, color: color.ink },
  title: { fontSize: 18, color: color.ink, fontBold: true },
  /** What the news says, in its lists and in the article itself. */
  headline: { fontSize: 18, color: color.ink },
  /** An article: its title, and its text on lines that are easy to follow. */
  articleTitle: { fontSize: 24, color: color.ink, fontBold: true },
  paragraph: { fontSize: 18, color: color.ink, textlineSpacing: 4.6 },
  largeParagraph: { fontSize: 19, color: color.ink, textlineSpacing: 4.6 },
  /** The name of a page in its title bar; a long one is written smaller. */
  barTitle: { fontSize: 22, color: color.onColor },
  /** The names of the intranet's channels. */
  channel: { fontSize: 17, color: "#52595F" },
  chosenChannel: { fontSize: 19, color: "#D41D2D" },
  /** A figure or name that fills a header. */
  figure: { fontSize: 24, color: color.ink },
} as const;

/** Where the text of a page starts, and where it ends on the other side. */
export const EDGE = 16;

/** The least heights of rows, by their lines of text, and of all that can be tapped. */
export const rowHeight = { one: 48, two: 64, three: 80, tap: 44 } as const;

export const corner = { card: 8, dialog: 10 } as const;
