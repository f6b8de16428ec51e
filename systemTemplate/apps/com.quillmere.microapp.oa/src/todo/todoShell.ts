import { perPage } from "#framework";

/** Where the to-do main page and its list meet: the list puts its functions here once it's loaded. */
export const todoShell = perPage(() => ({
  onBackRefreshToList() {},
  /** Puts the list's own command into the title bar, for those who may use it. */
  offerBatches() {},
  /** Goes back to the list from the choice of a batch; false when there is none. */
  leaveBatch: () => false,
}));
