import { toast } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { column, fill } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { makeCarefulTries } from "#library/looks/secondTry";
import { keepDraft, makeTextArea, makeTextField } from "#library/looks/textArea";
import { setRightNavButton } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { leavePage } from "#library/pages";
import { hasUnifiedLogin, readOaUser, readUamUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import { failureWords } from "#library/services/requests";

/** What people want to tell the makers of this client. */
export default definePage("/me/feedbackPage.html", { title: "意见反馈" }, (page) => {
  const tries = makeCarefulTries();
  const title = makeTextField("标题");
  const content = makeTextArea("反馈内容");
  page.setBackgroundColor(color.paper);
  fill(page, [column({ isScrolling: true, padding: EDGE }, title, column({ height: 16 }), content.input)]);
  keepDraft(content);

  const submit = () => {
    const written = { title: title.getValue() ?? "", content: content.read() };
    if (!written.title || !written.content) return diyAlert("填写内容不完整");
    const read = (answer: any) => {
      tries.noteSuccess();
      if (String(answer.code) !== "1001") return diyAlert("提交失败,请重试");
      toast("提交成功");
      leavePage();
    };
    const fail = (code?: string) => {
      tries.noteFailure(code);
      diyAlert(failureWords(code, "提交失败"));
    };
    tries.begin(() => submitToOa("APPMGR_POST_FEEDBACK", { ...written, ...readSender() }, read, fail));
  };
  setRightNavButton("提交", submit);
});

/** A unified account counts only for those who have no OA account. */
function readSender() {
  const unified = hasUnifiedLogin() ? readUamUser() : undefined;
  const user = unified?.onlyUam === "1" ? unified : readOaUser();
  return { username: user?.userName, phone: user?.userPhone };
}
