/*
 * Builds the form for a new message: topic, name or anonymity, title and text, to be published or
 * kept as a draft. On opening it asks for the topics and the writer's profile side by side, and
 * neither waits for the other. Only the topics are needed for sending; the profile just fills the
 * head of the form. A sent message is announced to the other pages before this one goes back.
 */
import type { GuestBookTopic } from "#library/intranetPages";
import { closeDiyAlertWithTitle, diyAlert, diyAlertWithTitle } from "#library/looks/dialogs";
import { makeEmptyNote } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { askToLeave, makeTextArea, makeTextField } from "#library/looks/textArea";
import { onLeave } from "#library/looks/titleBar";
import { leavePage, tellPages } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import { makeNameChoice } from "./guestBook/nameChoice.ts";
import { makeTopicChoice } from "./guestBook/topicChoice.ts";
import { makeWriter } from "./guestBook/writer.ts";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { makeRedButton, WRITING } from "./looks/redButton.ts";
import { defineIntranetPage } from "./page.ts";
import { makeCaption } from "./publishing/caption.ts";
import { isComplete, makePublisher } from "./publishing/publisher.ts";
import { askIntranet, type IntranetReply, isGranted, signAjaxRequest } from "./service/requests.ts";
import { withSite } from "./service/session.ts";

/** Somebody writes to the guest book. */
export default defineIntranetPage("/intranet/leaveMessagePage.html", { title: "我要留言" }, (page) => {
  const writer = makeWriter();
  const topics = makeTopicChoice();
  // Holds either the choice of topics or the note that they couldn't be had, so that one can take
  // the other's place without moving the rest of the form.
  const topicPlace = column({}, topics.panel);
  const name = makeNameChoice();
  const title = makeTextField("请输入留言标题");
  const content = makeTextArea("请输入要留言的内容", 120);

  const publish = makePublisher({
    operation: "GUESTBOOKLEAVEMESSAGEOURL",
    // Other pages hear of the change at once, while this page goes back only when the alert is
    // confirmed.
    onDone() {
      tellPages("guestBookChanged", null);
      diyAlertWithTitle("提交留言", "您的留言已提交成功!", () => {
        closeDiyAlertWithTitle();
        page.goBack({});
      });
    },
    onRefused: (reason) => diyAlert(`留言提交失败${reason}请稍后再试`),
  });
  // Serves both buttons, so a draft has to pass the same checks as a published message. The two
  // flags travel as the words "true" and "false".
  const send = (isPublished: boolean) => {
    const message = {
      topicCode: topics.read()?.topicCode,
      guestBookTitle: title.getValue(),
      guestBookContent: content.read(),
      isAnonymity: String(name.isAnonymous()),
      isPublish: String(isPublished),
    };
    // Each pair holds a value that must be there and the words for when it is missing. Nothing is
    // sent unless all three are there.
    const isReady = isComplete([
      [message.topicCode, "请选择留言主题"],
      [message.guestBookTitle, "请输入留言标题"],
      [message.guestBookContent, "请输入要留言的内容"],
    ]);
    if (isReady) publish(withSite(message));
  };

  // Stands in until the profile arrives, and stays if it doesn't.
  writer.show("姓名", ["部门"]);
  page.setBackgroundColor(color.paper);
  fill(page, [
    column(
      { isScrolling: true, padding: [0, INTRANET_EDGE], paddingBottom: 16 },
      writer.panel,
      makeCaption("[主题名称]", topics.unfold),
      topicPlace,
      makeCaption("[留言标题]", name.panel),
      title,
      makeCaption("[留言内容]"),
      content.input,
      column({ height: 16 }),
      makeRedButton("发布", () => send(true), { icon: WRITING }),
      column({ height: 12 }),
      makeRedButton("保存稿件", () => send(false), { isQuiet: true }),
    ),
  ]);
  // Only a title or a text is worth a question before leaving; a chosen topic alone is not.
  onLeave(() => (title.getValue() || content.read() ? askToLeave(leavePage) : leavePage()));

  // Also serves as its own retry: the failure note calls it again, and a later success replaces
  // the note with the topics.
  const loadTopics = () => {
    const show = (part: typeof topicPlace) => {
      topicPlace.removeAll();
      topicPlace.add(part);
    };
    const fail = () => show(makeEmptyNote({ value: "获取数据失败，点击重试" }, { onClick: loadTopics }));
    const read = ({ data }: IntranetReply) => {
      const found = recordsOf<GuestBookTopic>(data);
      // No message does without one.
      if (found.length === 0) return fail();
      topics.show(found);
      show(topics.panel);
    };
    askIntranet("GUESTBOOKTOPICINFOURL", withSite(), read, fail);
  };
  return () => {
    loadTopics();
    // A missing or empty name or department falls back to the same words that stood there before.
    const introduce = ({ trueName, depName, headPhoto }: Record<string, string>) =>
      writer.show(trueName || "姓名", [depName || "部门"], headPhoto);
    // A refusal or a failure is passed over in silence, since the message can be written and sent
    // without the profile.
    signAjaxRequest(
      "MINEPERSONALCONFIG",
      withSite(),
      (reply) => isGranted(reply) && introduce(reply.data || {}),
      () => {},
    );
  };
});
