/*
 * Lets somebody either answer a message themselves or name a person who is to answer it, never
 * both at once. The chosen person lives in `state` and comes back from a search page as its
 * result. Sending checks that exactly one of the two is given, and a success closes the page with
 * a result that makes the message's page load again.
 */
import type { GuestBookMessage, ReplyPerson } from "#library/intranetPages";
import { closeDiyAlertWithTitle, diyAlert, diyAlertWithTitle } from "#library/looks/dialogs";
import { column, fill, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { makeArrow } from "#library/looks/settingRows";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { closePage, openPortalPage } from "#library/pages";
import { makeWriter } from "./guestBook/writer.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { makeRedButton, WRITING } from "./looks/redButton.ts";
import { defineIntranetPage } from "./page.ts";
import { makeCaption } from "./publishing/caption.ts";
import { isComplete, makePublisher } from "./publishing/publisher.ts";
import { withSite } from "./service/session.ts";

/**
 * Only words to show; whether somebody is chosen is decided by `state.person`.
 */
const NOBODY = "点击选择指定回复人";

/** Somebody answers a message of the guest book, or names who is to do it. */
export default defineIntranetPage(
  "/intranet/leaveMessageReplyPage.html",
  { title: "留言回复详情" },
  (page) => {
    // The message's number arrives when the page is opened, the person when the search page
    // returns.
    const state = { guestBookId: "" as string | number, person: undefined as ReplyPerson | undefined };
    const writer = makeWriter();
    const about = column({});
    const subject = text("", { ...font.body, width: "100%", marginTop: 16, marginBottom: 8 });
    const content = makeTextArea("请输入要回复的内容", 120);

    const personName = text(NOBODY, { width: "-1", color: color.faint });
    // Changes the person and the shown name together, so what is seen matches what will be sent.
    // Called without an argument, it takes the choice back.
    const name = (person?: ReplyPerson) => {
      state.person = person;
      personName.setValue(person?.userTrueName ?? NOBODY);
      personName.setColor(person ? color.ink : color.faint);
    };
    const personRow = row(
      {
        height: rowHeight.one,
        padding: [0, 12],
        borderWidth: 1,
        borderColor: color.border,
        cornerRadius: corner.card,
        // The choice returns through the page's "onBack" event below.
        onClick: () => openPortalPage("/intranet/replyPersonSearchPage.html"),
      },
      personName,
      makeArrow(),
    );
    // A long press is the way to remove the person, as the alert for a double answer explains.
    personRow.addEvent("onClickHold", () => name());
    // Leaving the search without a choice brings no `userId`, and the person chosen before stays.
    page.addEvent("onBack", (result: Partial<ReplyPerson>) => {
      if (result?.userId) name(result as ReplyPerson);
    });

    const publish = makePublisher({
      operation: "GUESTBOOKREPLYGUESTBOOKURL",
      // The page closes only when the alert is confirmed; `isAnswered` is what the message's page
      // looks for before it loads anew.
      onDone: () =>
        diyAlertWithTitle("提交回复", "您的回复已提交成功!", () => {
          closeDiyAlertWithTitle();
          closePage<"/intranet/leaveMessageReplyPage.html">({ isAnswered: true });
        }),
      onRefused: (reason) => diyAlert(`回复提交失败${reason}请稍后再试`),
    });
    const send = () => {
      const { guestBookId, person } = state;
      const replyText = content.read();
      // The first check fails when both are given, the second when neither is. With the text "好"
      // and no person, the first value is true and the second is "好", so both pass. With a text
      // and a person, the first value is false and the words about the conflict apply.
      const isReady = isComplete([
        [
          !(replyText && person),
          "指定人回复和自己回复不能同时进行,请清空回复信息或者长按回复人姓名删除回复人",
        ],
        [replyText || person, "请输入回复信息或者指定回复人方可提交"],
      ]);
      // After the checks just one of the two is there, so the request carries either the person's
      // `userId` or the `replyText`.
      if (isReady)
        publish(withSite({ guestBookId, ...(person ? { userId: person.userId } : { replyText }) }));
    };

    page.setBackgroundColor(color.paper);
    fill(page, [
      column(
        { isScrolling: true, padding: [0, INTRANET_EDGE], paddingBottom: 16 },
        writer.panel,
        about,
        makeCaption("[指定回复人]"),
        personRow,
        subject,
        content.input,
        column({ height: 16 }),
        makeRedButton("发布", send, { icon: WRITING }),
      ),
    ]);
    keepDraft(content);

    // Takes the message as the detail page loaded it, so nothing is fetched here. The number has
    // to be stored, as `send` reads it from `state`.
    return ({ guestBookData }: GuestBookMessage) => {
      const { issueMember, issueOrgName, headPhoto, guestBookTopic, guestBookTitle } = guestBookData;
      state.guestBookId = guestBookData.guestBookId;
      writer.show(issueMember, [issueOrgName], headPhoto);
      subject.setValue(guestBookTitle);
      fill(about, [
        makeFact("[主题名称] ", guestBookTopic, { color: color.red }),
        makeFact("[留言标题] ", guestBookTitle),
        makeFact("[留言日期] ", guestBookData.appearStartDateTime),
      ]);
    };
  },
);

/**
 * `look` is spread last, so it can override the ink colour, as the red topic does.
 */
const makeFact = (caption: string, value: string, look: object = {}) =>
  row(
    { vAlign: "top", marginTop: 8 },
    text(caption, font.note),
    text(value, { ...font.note, color: color.ink, width: "-1", ...look }),
  );
