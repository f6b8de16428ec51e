import type { Item } from "../store.ts";
import { branch } from "./branch.ts";
import { institutionNews } from "./institution.ts";
import { news } from "./news.ts";
import { papers } from "./papers.ts";
import { party } from "./party.ts";
import { leadersAndLessons } from "./people.ts";
import { reports } from "./reports.ts";
import { works } from "./works.ts";

/** All that the intranet has published at the start, newest first within each channel. */
export const published: Item[] = [
  ...news,
  ...party,
  ...reports,
  ...papers,
  ...leadersAndLessons,
  ...institutionNews,
  ...branch,
  ...works,
];
