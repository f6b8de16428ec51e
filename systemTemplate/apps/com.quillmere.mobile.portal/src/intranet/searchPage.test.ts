/*
 * Drives the search page as a signed-in person would, against the demo services, and checks what
 * was sent as well as what is seen. Each test opens the page afresh through `openSearch`, whose
 * `searches` lists the words and page number of every search so far.
 */
import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const page = "/intranet/searchPage.html";

async function openSearch() {
  const services = createServices();
  const person = await startSignedIn({ as: "uam01", page, services });
  const box = await person.sees("搜索");
  // Typing starts only after the box has the focus.
  await vi.waitFor(() => expect(document.activeElement).toBe(box));
  const sent = noteRequests(services);
  const searches = () =>
    sent
      .filter((request) => request.startsWith("search "))
      .map((request) => {
        // A noted request is the operation's name, a space and its fields as JSON.
        const { Key, pageNo } = JSON.parse(request.slice("search ".length));
        return `${Key} ${pageNo}`;
      });
  return { person, services, searches };
}

test("an article is found by its words and opened through its channel", async () => {
  const { person, searches } = await openSearch();
  await person.searches("  ");
  await person.searches(" 年中 ");
  await person.sees("集团要闻");
  // Blank words send nothing, and the spaces around the others are cut off.
  expect(searches()).toEqual(["年中 1"]);
  await person.taps("集团召开年中工作会议");
  await person.isOn("/intranet/contentDetailPage.html");
  expect(person.phone.stack.top!.request.params).toMatchObject({
    contentId: "101",
    channelCode: "GROUP_NEWS",
  });
});

test("an empty box lists everything, page by page, and a failed page comes with the next pull", async () => {
  const { person, services, searches } = await openSearch();
  await person.types("搜索", "年");
  await person.taps("清空");
  await person.sees("集团召开年中工作会议");
  // Only one search fails, so the second pull can succeed.
  services.misbehave({ how: "error", operation: "search", times: 1 });
  await person.pulls("up");
  await person.taps("确定");
  await person.types("搜索", "没有搜索过的词");
  await person.pulls("up");
  // Clearing the box asks for page 1 with no words. The first pull fails on page 2 and the next
  // asks for page 2 again, still without words, because those typed meanwhile were never searched
  // for.
  await vi.waitFor(() => expect(searches()).toEqual([" 1", " 2", " 2"]));
  await person.sees("集团召开年中工作会议");
});

// The second case uses words that do find an article elsewhere, so there the empty reply alone
// makes the result empty.
test.each([
  { words: "长颈鹿", how: undefined },
  { words: "年中", how: "emptyJson" as const },
])("nothing found for $words ($how) is no failure", async ({ words, how }) => {
  const { person, services } = await openSearch();
  if (how) services.misbehave({ how, operation: "search" });
  await person.searches(words);
  await person.sees(new RegExp(`暂无信息\\s*搜索“${words}”没有结果`));
});
