/*
 * Draws two groups of rows that lead on to other pages. One row opens the person's own data; the
 * others open the same collection page, which learns from `type` which list to show.
 */
import { color } from "#library/looks/look";
import { makeGroup, makeRow, makeSettings } from "#library/looks/settingRows";
import { titleBar } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { type OwnListName, ownLists } from "./personal/ownLists.ts";

/**
 * `icon` is the middle of a file name: "Follow" becomes /images/intranet/minePersonalFollow.png,
 * so a new entry needs a picture named that way.
 */
const makeEntry = (label: string, icon: string, onClick: () => void) =>
  makeRow({ label, icon: `/images/intranet/minePersonal${icon}.png`, isLink: true, onClick });

/**
 * The label comes from `ownLists`, so a list's title is changed there and not here.
 */
const makeListEntry = (type: OwnListName, icon: string) =>
  makeEntry(ownLists[type].title, icon, () =>
    openPortalPage("/intranet/minePersonalCollection.html", { type }),
  );

/** Where people find what they have done on the intranet. It asks for nothing, so it needs no session yet. */
export default definePage(
  "/intranet/mineIntranet.html",
  { title: "个人中心", hasWatermark: true },
  (page) => {
    titleBar().titleControl.setBackgroundColor(color.red);
    const openOwnData = () => openPortalPage("/intranet/minePersonalConfig.html", { personId: "" });
    page.add(
      makeSettings(
        makeGroup(
          [
            makeEntry("个人信息", "Message", openOwnData),
            makeListEntry("guanzhu", "Follow"),
            makeListEntry("dianzan", "Thumbs"),
            makeListEntry("shoucang", "Collection"),
          ],
          { hasIcons: true },
        ),
        makeGroup([makeListEntry("xinsheng", "Voiceheart"), makeListEntry("zuopin", "Works")], {
          hasIcons: true,
        }),
      ),
    );
  },
);
