import { defineIntranetPage } from "./page.ts";
import { ownLists } from "./personal/ownLists.ts";
import { makeOwnList } from "./personal/ownListView.ts";

/** What the person has collected, follows, likes, has made or written. */
export default defineIntranetPage(
  "/intranet/minePersonalCollection.html",
  { title: ({ type }) => ownLists[type].title },
  (page) =>
    ({ type }) => {
      const { panel, startAgain } = makeOwnList(type);
      page.add(panel);
      startAgain();
    },
);
