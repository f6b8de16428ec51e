/*
 * Loads the common questions and draws them as a numbered list. The page hands out load as its
 * result, and the same function serves as the retry: a failed request, a reply that isn't JSON and
 * an empty list all end in a message that is given load. Entries marked "template2" get the
 * support line's number below their answer.
 */
import { Orv, util } from "#framework";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, fill, line, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { definePage } from "#library/page";
import { recordsOf } from "#library/services/askOa";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

interface Question {
  question?: string;
  answer?: string;
  /** "template2" when the support line knows more. */
  template?: string;
}

const BADGE = 25;

/** What people ask most, with the answers. */
export default definePage("/help/question.html", { title: "常见问题", isGuarded: false }, (page) => {
  const list = column({ isScrolling: true, backgroundColor: color.paper });
  fill(page, [list]);
  const load = () => {
    // Every end of a request has to close the wait dialog: this one does it for messages, show
    // does it before drawing questions.
    const say = (words: string) => {
      closeWaitDialog();
      showEmptyPage(list, words, load);
    };
    const show = (reply: string) => {
      const answer = util.stringToJson(reply);
      if (!util.isJson(answer)) return say("加载失败，点击重试");
      const questions: Question[] = recordsOf(answer.out);
      if (questions.length === 0) return say("暂无常见问题");
      closeWaitDialog();
      // Takes out what an earlier load put there, so that a retry doesn't add to it.
      list.removeAll();
      // The rule comes before an entry and is left out for the first: three questions get two
      // rules, and numbers from 1 to 3.
      fill(
        list,
        questions.flatMap((entry, index) => [index > 0 && line(), makeEntry(entry, index + 1)]),
      );
    };
    showWaitDialog();
    AjaxUtil.submit(methodUrl("getHelp"), { method: "post" }, AjaxUtil.TYPE_POST, show, () =>
      say("加载失败，点击重试"),
    );
  };
  return load;
});

function makeEntry({ question, answer, template }: Question, number: number) {
  const badge = row(
    { width: BADGE, height: BADGE, hAlign: "center", backgroundImage: "/images/login/wenDa.png" },
    text(number, { ...font.note, color: color.onColor }),
  );
  // The same label is used alone or inside the column of makeSupport, where a tap on it dials.
  const words = text(answer, { ...font.body, color: color.quiet, width: "100%" });
  return row(
    { padding: [12, EDGE], vAlign: "top" },
    badge,
    column(
      { marginLeft: 12 },
      text(question, { width: "100%", marginBottom: 8 }),
      template === "template2" ? makeSupport(words) : words,
    ),
  );
}

/** A tap on the answer or on the number opens the phone's dialler. */
function makeSupport(answer: ReturnType<typeof text>) {
  const { oaSupportPhone } = Orv.getClientConfig();
  // Only the dialled number loses its hyphens: 010-55550102 is shown like that and dialled as
  // 01055550102.
  const dial = () => util.openSystemDial(oaSupportPhone.replaceAll("-", ""));
  return column(
    { onClick: dial },
    answer,
    row(
      { minHeight: rowHeight.tap },
      text("咨询电话：", { color: color.quiet }),
      text(oaSupportPhone, { color: color.green }),
    ),
  );
}
