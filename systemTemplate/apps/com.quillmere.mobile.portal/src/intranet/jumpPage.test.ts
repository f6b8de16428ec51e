/*
 * Opens the jump page from a bare opener page, once for each kind of channel name, and checks what
 * it shows.
 */
import { test } from "vitest";
import { Orv } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { openPortalPage, share } from "#library/pages";
import { startSignedIn } from "#tests/signedIn";

const opener = "/opener.html";

// The last name stands for a channel without a page, which ends in the empty note.
test.each([
  { name: "行业资讯", words: "低空物流进入规模试验阶段" },
  { name: "首页", words: "集团召开年中工作会议" },
  { name: "以前的频道", words: "暂无信息" },
])("$name shows by itself, without the intranet's tab", async ({ name, words }) => {
  const open = () => {
    // The jump page reads the name while it is being built, so it is shared before the page opens.
    share("myGuestBookGoToPageKey", name);
    Orv.page.add(makeMainButton("打开", () => openPortalPage("/intranet/jumpPage.html")));
    Orv.page.render();
  };
  const person = await startSignedIn({ as: "uam01", page: opener, pages: { [opener]: open } });
  await person.taps("打开");
  await person.sees(words);
});
