import { toast } from "#framework";
import { ask, diyAlert } from "#library/looks/dialogs";
import { column, fill } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { keepDraft, makeTextArea, makeTextField } from "#library/looks/textArea";
import { setRightNavButton } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { hasUnifiedLogin, readOaUser, readUamUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import { failureWords, NO_REPLY } from "#library/services/requests";

/** What people want to tell the makers of this client. */
export default definePage("/me/feedbackPage.html", { title: "意见反馈" }, (page) => {
  /** What was sent without an answer: it may have arrived. */
  const state = { unanswered: "" };
  const title = makeTextField("标题");
  const content = makeTextArea("反馈内容");
  page.setBackgroundColor(color.paper);
  fill(page, [column({ isScrolling: true, padding: EDGE }, title, column({ height: 16 }), content.input)]);
  keepDraft(content);

  const submit = () => {
    const written = { title: title.getValue() ?? "", content: content.read() };
    if (!written.title || !written.content) return diyAlert("填写内容不完整");
    const text = JSON.stringify(written);
    const send = () => {
      const read = (answer: any) => {
        state.unanswered = "";
        if (String(answer.code) !== "1001") return diyAlert("提交失败,请重试");
        toast("提交成功");
        page.goBack({ params: "", animation: "slideright" });
      };
      const fail = (code?: string) => {
        if (code === NO_REPLY) state.unanswered = text;
        diyAlert(failureWords(code, "提交失败"));
      };
      submitToOa("APPMGR_POST_FEEDBACK", { ...written, ...readSender() }, read, fail);
    };
    if (state.unanswered !== text) return send();
    ask({ content: "上次提交没有收到答复，可能已经送达。要再提交一次吗？", sure: "再次提交", onSure: send });
  };
  setRightNavButton("提交", submit);
});

/** A unified account counts only for those who have no OA account. */
function readSender() {
  const unified = hasUnifiedLogin() ? readUamUser() : undefined;
  const user = unified?.onlyUam === "1" ? unified : readOaUser();
  return { username: user?.userName, phone: user?.userPhone };
}
