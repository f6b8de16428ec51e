/*
 * Walks through the channel of works as a signed-in person. The demo service also holds a film of
 * a kind that the page has no label for, and requests are noted from before the page opens, so
 * that the first ones can be checked too.
 */
import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { itemsOf } from "#demo/intranet/store";
import { noteRequests } from "#tests/sentRequests";
import { startSignedIn } from "#tests/signedIn";

const page = "/intranet/tarnalStagePage.html";

test("each kind of work has its list, told in its own way", async () => {
  const services = createServices();
  const video = itemsOf(services.memory).find(({ channel }) => channel === "MICRO_VIDEO_WORKS")!;
  // `videoTypes` has no entry for HOLOGRAM, so the label falls back to an empty string.
  services.memory.intranet.works.push({ ...video, id: 9001, title: "新的一类", videoKind: "HOLOGRAM" });
  const sent = noteRequests(services);
  const person = await startSignedIn({ as: "uam01", page, services });
  const photo = await person.sees(/^张伟\s+集团本部$/);
  const kinds = ["摄影作品", "文学作品", "员工风采", "微视频"].map((name) => person.find(name).at(-1)!);
  const places = kinds.map((kind) => kind.getBoundingClientRect().left);
  // Sorting the left edges must change nothing: the tabs stand on the screen in the order of the
  // names above.
  expect(places).toEqual(places.toSorted((one, other) => one - other));
  expect(photo.parentElement!.textContent).toContain("江边晨雾");
  expect(sent.find((request) => request.startsWith("listPhotoGraphyWorks"))).not.toContain("siteId");

  await person.taps("员工风采");
  await person.sees("办公室");
  expect(person.find("我要发布")).toEqual([]);
  await person.taps("微视频");
  await person.sees("快闪");
  const [, kind] = (await person.sees("新的一类")).parentElement!.children;
  // An empty label must not leave a visible box beside the title.
  expect(kind!.checkVisibility()).toBe(false);
  await person.taps("文学作品");
  await person.taps("《写给山的信》");
  await person.isOn("/intranet/contentDetailPage.html");
  expect(person.phone.stack.top!.request.params).toMatchObject({ channelCode: "LITERATURE_WORKS" });
});
