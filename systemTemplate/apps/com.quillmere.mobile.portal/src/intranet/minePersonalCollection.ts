import { titleStyleControl } from "#library/looks/titleBar";
import { defineIntranetPage } from "./page.ts";
import { ownLists } from "./personal/ownLists.ts";
import { makeOwnList } from "./personal/ownListView.ts";

/** What the person has collected, follows, likes, has made or written. */
export default defineIntranetPage(
  "/intranet/minePersonalCollection.html",
  { title: "" },
  (page) =>
    ({ type }) => {
      titleStyleControl(ownLists[type].title);
      const { panel, startAgain } = makeOwnList(type);
      page.add(panel);
      startAgain();
    },
);
