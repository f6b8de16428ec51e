/*
 * Tests the intranet through its service as a signed-in client would use it. They cover the
 * signature and its one-time ticket, paging and likes, and the delivery of a video in ranges.
 * Steps within a test build on each other, because the state stays in memory between requests.
 */
import { expect, test } from "vitest";
import { startReader } from "./testReader.ts";

test("a request counts with its own ticket and signature, which leaves out the paths of pictures", async () => {
  const reader = await startReader("uam01");
  const fields = { siteId: "3", "relatePath-1": "sd://a.jpg", title: "" };
  expect(await reader.ask("channelMenu/listChannelMenu", fields)).toMatchObject({ success: "true" });

  const signed = await reader.sign(fields);
  const send = (sent: object) => reader.client.postJson("/intranet/app/channelMenu/listChannelMenu.do", sent);
  // The site was changed after signing, so the signature no longer fits. The next line shows that
  // this refusal doesn't use up the ticket, and the one after that a ticket works only once.
  expect(await send({ ...signed, siteId: "12" })).toMatchObject({ success: "false", msg: "签名验证失败" });
  expect(await send(signed)).toMatchObject({ success: "true" });
  expect(await send(signed)).toMatchObject({ success: "false", msg: "用户身份验证失败" });
});

test("a list comes in pages, and the article behind a row tells who liked it", async () => {
  const reader = await startReader("uam01");
  const page = async (pageNo: number) => {
    const fields = { siteId: "3", channelCode: "GROUP_NEWS", pageSize: 10, pageNo };
    const { data, totalCount } = await reader.ask("tarnNews/listNews", fields);
    return [totalCount, data.length, data[0]?.title];
  };
  expect(await page(1)).toEqual([23, 10, "集团召开年中工作会议"]);
  // With 23 items and ten to a page, the third page holds the last three.
  expect((await page(3)).slice(0, 2)).toEqual([23, 3]);

  const article = { contentId: 101, channelCode: "GROUP_NEWS", siteId: "3" };
  const like = { isGuestBook: "false", contentId: "101", siteId: "3" };
  await reader.ask("myCenter/thumbUp", like);
  // Liking twice must count once: article 101 starts with 12 likes and ends at 13.
  await reader.ask("myCenter/thumbUp", like);
  expect(await reader.ask("content/contentInfo", article)).toMatchObject({
    thumbUpCount: "13",
    like: "true",
  });
  // The second reader shares the first one's client, and so sees the new count but not a like of
  // their own.
  const other = await startReader("uam02", reader.client);
  expect(await other.ask("content/contentInfo", article)).toMatchObject({
    thumbUpCount: "13",
    like: "false",
  });
  await reader.ask("myCenter/cancelThumbUp", { ...like, isDetail: "true" });
  expect(await other.ask("content/contentInfo", article)).toMatchObject({ thumbUpCount: "12" });
});

test("a video comes piece by piece", async () => {
  const { client } = await startReader("uam01");
  const fetchPart = (range?: string) => {
    const headers = range ? { Range: range } : undefined;
    return client.services.fetch(
      new Request("http://phone.test/services/intranet/upload/101.webm", { headers }),
    );
  };
  const whole = await (await fetchPart()).bytes();
  const part = await fetchPart("bytes=100-199");
  expect([part.status, part.headers.get("content-range")]).toEqual([206, `bytes 100-199/${whole.length}`]);
  // A range includes its last byte while slice leaves out its end, so 100-199 equals slice(100,
  // 200).
  expect(await part.bytes()).toEqual(whole.slice(100, 200));
  expect(await (await fetchPart("bytes=-50")).bytes()).toEqual(whole.slice(-50));
  // The last byte is at length - 1, so a range that starts at the length can't be satisfied.
  expect((await fetchPart(`bytes=${whole.length}-`)).status).toBe(416);
});
