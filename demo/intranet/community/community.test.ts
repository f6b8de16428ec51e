/*
 * Plays through the community part of the intranet as signed-in readers: sending in photographs,
 * leaving and answering guest-book messages, and collecting items. A second reader is started on
 * the first one's client, so both work on the same memory and see each other's changes. The
 * expected ids, such as 403, 202 and 301, depend on what a fresh memory holds and on the order of
 * the steps.
 */
import { expect, test } from "vitest";
import { startReader } from "../testReader.ts";

const site = { siteId: "3" };

test("a photograph that was sent in leads everybody's feed and stands among its author's works", async () => {
  const reader = await startReader("uam01");
  // Uses the file's name as its content too, so that a stored upload can be recognised later by
  // its text.
  const send = async (name: string) => {
    const body = new FormData();
    body.append("siteId", "3");
    body.append("filename", new File([name], name, { type: "image/jpeg" }));
    const path =
      "http://phone.test/services/intranet/app/multiUploadImage.do?siteId=3&classId=1501&type=image";
    return (await reader.client.services.fetch(new Request(path, { method: "POST", body }))).json();
  };
  // The uploads run one after the other, which fixes their numbers: the first gets 11, the second
  // 12. Sent together, they could swap.
  const [one, other] = [(await send("1.jpg")).data, (await send("2.jpg")).data];
  expect(one).toEqual({ imageUrl: "/upload/u11.jpg", resId: 11 });
  // Despite its name, picCount carries the resId values of the uploads, joined by a comma.
  const work = { title: "雨后的院子", phototype: "OTHER_PHOTO", picCount: "11,12", ...site };
  const paths = { "relatePath-1": one.imageUrl, "relatePath-2": other.imageUrl };
  // The ids alone are not enough: the same work without its relatePath fields is refused.
  expect(await reader.ask("tarnmanstation/submitPhoto", work)).toMatchObject({ success: "false" });
  expect(await reader.ask("tarnmanstation/submitPhoto", { ...work, ...paths })).toEqual({ success: "true" });

  const colleague = await startReader("uam02", reader.client);
  const page = { pageNo: 1, pageSize: 5, ...site };
  const { data } = await colleague.ask("tarnmanCourierStation/merge", page);
  // In the feed the content of a photograph is a list of its addresses, each with "img:" in front,
  // in the order of the upload.
  const content = ["img:/upload/u11.jpg", "img:/upload/u12.jpg"];
  expect(data[0]).toMatchObject({ contentId: "403", authorName: "李娜", orgCode: "I01", content });
  const kept = await reader.client.services.fetch(
    new Request("http://phone.test/services/intranet/upload/u12.jpg"),
  );
  expect(await kept.text()).toBe("2.jpg");
  const works = await reader.ask("myCenter/myWorks", site);
  // The colleague has met the work in the feed by now, but readCount stays 0, because being listed
  // is not being read.
  expect(works.data[0]).toMatchObject({ title: "雨后的院子", channelName: "摄影作品", readCount: 0 });
});

test("a message keeps its writer's name to itself, and tells them when it has been answered", async () => {
  const writer = await startReader("uam01");
  const helper = await startReader("uam02", writer.client);
  const message = {
    topicCode: "LOGISTICS",
    guestBookContent: "自行车没有地方停。",
    isAnonymity: "true",
    ...site,
  };
  const leave = (guestBookTitle: string, isPublish: string) =>
    writer.ask("guestBook/leaveMessage", { ...message, guestBookTitle, isPublish });
  // The published message comes first and gets 202, the unpublished one 203; the checks below rely
  // on this order.
  await leave("希望增设自行车棚", "true");
  await leave("还没写完", "false");

  const list = { topicCode: "LOGISTICS", pageSize: 20, pageNo: 1, ...site };
  const firstOf = async (reader: typeof writer) =>
    (await reader.ask("guestBook/listGuestBook", list)).data[0];
  // The same list differs by reader: the writer finds the unpublished message on top, the helper
  // the newest published one.
  expect(await firstOf(writer)).toMatchObject({ guestBookId: "203", guestBookTitle: "还没写完" });
  expect(await firstOf(helper)).toMatchObject({ guestBookId: "202", guestBookTitle: "希望增设自行车棚" });
  const read = (reader: typeof writer, guestBookId = "202") =>
    reader.ask("guestBook/getGuestBookContent", { guestBookId, ...site });
  // Leaving the unpublished message out of the list would not be enough; asking for it by its id
  // must fail too.
  expect(await read(helper, "203")).toMatchObject({ success: "false" });
  const opened = await read(helper);
  expect(opened).toMatchObject({
    guestBookData: { issueMember: "匿名", headPhoto: "" },
    replayAppeal: "replay",
  });
  // Searches the whole reply, since the name could also slip out through a field that is not
  // checked above.
  expect(JSON.stringify(opened)).not.toContain("李娜");

  const answer = { guestBookId: "202", ...site };
  // The writer is refused here, and the helper's answer to the same message then goes through.
  expect(await writer.ask("guestBook/replyGuestBook", { ...answer, replyText: "好" })).toMatchObject({
    success: "false",
  });
  await helper.ask("guestBook/replyGuestBook", { ...answer, replyText: "下月动工。" });
  // Takes the first entry, so the notice of the answer has to stand at the front of the messages.
  const [told] = writer.client.services.memory.messages;
  expect(told).toMatchObject({ owner: "1002", message: { summary: "您的留言已收到答复" } });
  const score = { ...answer, replyId: "301", replyScore: 4 };
  // The one who answered may not score the answer. The refused score equals the accepted one, so
  // only the sender makes the difference.
  expect(await helper.ask("guestBook/replyScore", score)).toMatchObject({ success: "false" });
  expect(await writer.ask("guestBook/replyScore", score)).toEqual({ success: "true" });
  expect(await read(writer)).toMatchObject({ replyData: [{ replyContent: "下月动工。", replyScore: 4 }] });
});

test("a guest-book message and an article with the same number are collected apart", async () => {
  const reader = await startReader("uam01");
  // Joins channel and number, because the number 201 alone would not tell the message from the
  // article.
  const ids = async () => {
    const { data } = await reader.ask("myCenter/myCollection", site);
    return data.map(({ contentId, channelName }: Record<string, string>) => `${channelName} ${contentId}`);
  };
  // The reader may have collected items already, so the later lists are compared with this one and
  // not with an empty list.
  const before = await ids();
  await reader.ask("myCenter/collection", { isGuestBook: "true", contentId: "201", ...site });
  await reader.ask("myCenter/collection", { isGuestBook: "false", contentId: "201", ...site });
  // What was collected last stands first, so the article precedes the message.
  expect(await ids()).toEqual(["党建工作 201", "员工心声 201", ...before]);
  // Only isGuestBook says which of the two is meant; the article with the same number must stay.
  await reader.ask("myCenter/cancelCollection", { isGuestBook: "true", isDetail: "false", contentId: "201" });
  expect(await ids()).toEqual(["党建工作 201", ...before]);
});
