/*
 * Shows one notice: its type as the heading, and below it a scrolling column with text and
 * attachments. The bean in the page's parameters gives the heading and the fields of the request,
 * while the text and the attachments come with the answer. A failed request, or an answer with
 * neither of the two, leaves a note in the same column, from which the same bean can be loaded
 * again.
 */
import { util } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { makeAttachmentRows } from "#library/files/attachments";
import { showFailure } from "#library/looks/emptyNote";
import { column, fill, line, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { definePage } from "#library/page";
import { readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, recordsOf } from "#library/services/askOa";
import { failureWords } from "#library/services/requests";
import { readNoticeFiles } from "./noticeFiles.ts";
import { makeNoticeText } from "./noticeText.ts";

const question = { content: "确定要打开此附件?", sure: "确定" };

/** A notice with its attachments. */
export default definePage("/notice/noticePage.html", { title: "", hasWatermark: true }, (page) => {
  const type = text("", { fontSize: font.title.fontSize });
  const heading = row({ minHeight: rowHeight.tap, padding: [8, EDGE], hAlign: "center" }, type);
  const content = column({ isScrolling: true });
  page.add(column({ height: "-1", backgroundColor: color.paper }, heading, content));

  const show = (bean: DocBean, answer: Record<string, unknown>) => {
    const files = readNoticeFiles(answer.affixList);
    const table = { tableName: "affix", affixFlag: "T", question } as const;
    const rows = makeAttachmentRows(files, { ...table, caption: `附件 (${files.length})` });
    // What an earlier attempt left in the column, such as the note of its failure, goes before the
    // notice comes in.
    content.removeAll();
    fill(content, [
      makeNoticeText(bean.beanId, util.stringToJson(answer.detail)?.textH),
      rows && line(0),
      rows,
    ]);
  };
  const load = (bean: DocBean) => {
    const { beanId, beanState, beanWriteId } = bean;
    const { userID, orgId } = readOaUser() ?? {};
    const fields = { id: beanId, temp: beanState, writeId: beanWriteId, userId: userID, orgId };
    const fail = (words: string) => showFailure(content, words, () => load(bean));
    const read = (answer: unknown) => {
      // As a list of one, an answer of whatever kind can go through `recordsOf`. If no record
      // comes out, `notice` is undefined and the check below ends in the failure, as it does for
      // `{}`.
      const [notice] = recordsOf([answer]);
      if (notice?.detail || notice?.affixList) show(bean, notice);
      else fail("OA数据返回异常");
    };
    askOa("TARNOA_POST_GETNTDETAIL", fields, read, (code) => fail(failureWords(code, "获取数据失败")));
  };
  return ({ bean }) => {
    const notice = readJson(bean)!;
    type.setValue(notice.beanType ?? "");
    load(notice);
  };
});
