import { perPage } from "#framework";

/** Where the to-do main page and its list meet: the list puts its function here once it's loaded. */
export const todoShell = perPage(() => ({
  onBackRefreshToList() {},
}));
