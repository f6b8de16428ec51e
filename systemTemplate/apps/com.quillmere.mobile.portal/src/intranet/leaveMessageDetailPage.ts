/*
 * Loads one message of the guest book and draws its writer, its text and its answers, with a
 * button below for those who may answer. The page keeps two parts: a scrolling one for the message
 * or a failure note, and a foot for the button. Coming back from a given answer runs the same
 * loading again, so the new answer is fetched and not added by hand.
 */
import { util } from "#framework";
import type { GuestBookAnswer, GuestBookMessage } from "#library/intranetPages";
import { showEmptyPage, withRetry } from "#library/looks/emptyNote";
import { column, fill, line, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { openPortalPage } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import { failureWords } from "#library/services/requests";
import { returnToMessages } from "./content/returnToMessages.ts";
import { makeAnswer } from "./guestBook/answer.ts";
import { makeReception } from "./guestBook/reception.ts";
import { makeWriter } from "./guestBook/writer.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { makeRedButton, WRITING } from "./looks/redButton.ts";
import { defineIntranetPage } from "./page.ts";
import { askIntranet, type OnReply } from "./service/requests.ts";
import { withSite } from "./service/session.ts";

/** A message of the guest book with its answers. */
export default defineIntranetPage("/intranet/leaveMessageDetailPage.html", { title: "留言详情" }, (page) => {
  const message = column({ isScrolling: true, padding: [12, INTRANET_EDGE] });
  // Stays hidden until a loaded message says that it may be answered.
  const foot = column({ display: "none" });
  returnToMessages();
  page.setBackgroundColor(color.paper);
  fill(page, [message, foot]);

  // Runs after each successful load, so both parts are emptied before they are filled again.
  const show = (found: GuestBookMessage) => {
    const { guestBookData, replyData, replayAppeal } = found;
    const { guestBookId, guestBookTitle, guestBookContent, issueMember, issueOrgName } = guestBookData;
    const writer = makeWriter();
    const written = `留言日期：${guestBookData.appearStartDateTime ?? ""}`;
    writer.show(issueMember, [issueOrgName, written], guestBookData.headPhoto);
    message.removeAll();
    fill(message, [
      text(`标题：${guestBookTitle ?? ""}`, { ...font.title, width: "100%", marginBottom: 12 }),
      line(0),
      writer.panel,
      makeReception(guestBookData),
      text(guestBookContent, { ...font.paragraph, width: "100%", marginTop: 4 }),
      ...recordsOf<GuestBookAnswer>(replyData).map((answer) => makeAnswer(answer, guestBookId)),
    ]);
    // The whole reply is handed on, because the answering page takes its `guestBookData` from it.
    const answer = () => openPortalPage("/intranet/leaveMessageReplyPage.html", found);
    foot.removeAll();
    foot.add(makeFoot(answer));
    // The button is built in any case and shown only for this exact value.
    foot.setDisplay(replayAppeal === "replay");
  };

  return ({ guestBookId }) => {
    const load = () => {
      // The service's own reason is shown only with code "-1". With any other code, or without a
      // reason, `failureWords` chooses the words. The note's retry calls `load` again.
      const fail = (code?: string, reason?: string) => {
        const words = (code === "-1" && reason) || failureWords(code, "获取数据失败");
        showEmptyPage(message, withRetry(words), load);
      };
      // An answer without a readable message counts as a failure, and since no reason is passed,
      // the general words appear.
      const read: OnReply = (reply) => (util.isJson(reply.guestBookData) ? show(reply as never) : fail("-1"));
      askIntranet("GUESTBOOKGETCONTENTURL", withSite({ guestBookId }), read, fail);
    };
    // The answering page closes with `isAnswered: true`. Other ways back bring no such result and
    // leave the message as it is.
    page.addEvent("onBack", (result: { isAnswered?: boolean }) => {
      if (result?.isAnswered) load();
    });
    load();
  };
});

const makeFoot = (answer: () => void) =>
  column(
    {},
    line(0),
    row({ padding: [8, INTRANET_EDGE] }, makeRedButton("我要回复", answer, { icon: WRITING })),
  );
