import { Orv } from "#framework";
import type { AppInfo } from "#library/appstore/appInfo";
import { makeDialog } from "#library/looks/dialogParts";
import { column, fill, line, type Part, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { setRightNavButton } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { starPicture } from "./commentList.ts";
import { makeCommentSender } from "./commentSender.ts";

const DONE = "发布成功";

/** What somebody thinks of an app: stars, a title, and more if they like. */
export default definePage("/appstore/editCommentPage.html", { title: "" }, (page) => {
  const state = { score: 0 };
  const stars = [1, 2, 3, 4, 5].map((score) => {
    const star = picture(starPicture(false), 30);
    const look = { width: rowHeight.tap, height: rowHeight.tap, hAlign: "center" } as const;
    return { star, cell: row({ ...look, description: `${score}星`, onClick: () => rate(score) }, star) };
  });
  const rate = (score: number) => {
    state.score = score;
    for (const [index, { star }] of stars.entries()) star.setSrc(starPicture(index < score), "fitCenter");
  };
  const name = makeField({ emptyText: "创建昵称" });
  const title = makeField({ description: "标题" });
  const content = makeTextArea("评价（选填）");
  const form = column(
    { isScrolling: true, backgroundColor: color.paper },
    row({ hAlign: "center", marginTop: 12 }, ...stars.map(({ cell }) => cell)),
    text("轻触星形来评分", { ...font.note, width: "100%", hAlign: "center", marginBottom: 12 }),
    makeLine("发件人：", name),
    makeLine("标题", title),
    column({ padding: [12, EDGE] }, content.input),
  );
  page.setBackgroundColor(color.paper);
  fill(page, [form]);
  keepDraft(content);

  const dialog = makeDialog();
  const say = (message: string) => {
    const act = () => {
      if (message === DONE) closePage<"/appstore/editCommentPage.html">({ isNew: "true" });
    };
    dialog.show({ message, answers: [{ words: "关闭", act }] });
  };
  return (app: AppInfo) => {
    const send = makeCommentSender(app, (isSent) => say(isSent ? DONE : "发布失败"));
    setRightNavButton("发布", () => {
      if (state.score === 0) return say("请填写分数");
      if (!title.getValue()) return say("请填写标题");
      send({
        score: String(state.score),
        discussUser: name.getValue() || "匿名",
        title: title.getValue(),
        content: content.read(),
      });
    });
  };
});

const makeField = (settings: { emptyText?: string; description?: string }) =>
  new Orv.Text({ ...font.body, width: "100%", height: "100%", backgroundColor: color.paper, ...settings });

const makeLine = (caption: string, field: Part) =>
  column({}, row({ height: rowHeight.one, padding: [0, EDGE] }, text(caption, { width: 80 }), field), line());
