import { openPortalPage } from "#library/pages";
import { defineChannel } from "./channel.ts";
import { makeFeed } from "./community/feed.ts";

/** What the staff show each other: photographs, films, stories and literary works. */
export default defineChannel("澄人驿站", () => {
  const { panel, clear, startAgain, loadMissing } = makeFeed({
    onOrganisation: (orgCode) => openPortalPage("/intranet/orgMoments.html", { orgCode }),
  });
  const load = () => {
    // Works of the site that was shown before.
    clear();
    startAgain();
  };
  return { panel, load, comeBack: loadMissing };
});
