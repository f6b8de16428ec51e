/*
 * Shows one feedback report: who sent it and when, what was reported for each task, and the
 * attachments. The returned load asks for it by id, and read decides between show and fail. Both
 * redraw the whole content, so load can run again after a failure without leaving anything of the
 * earlier attempt.
 */
import { util } from "#framework";
import { makeAttachmentRows } from "#library/files/attachments";
import { makeEmptyNote } from "#library/looks/emptyNote";
import { column, fill, line, row, text } from "#library/looks/layout";
import { color, corner, EDGE, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { isFailure, recordsOf } from "#library/services/askOa";
import { makeBlock, makeFact } from "./facts.ts";
import { askSupervision, readOrgId, readUserId } from "./service.ts";

/** What the departments have reported of an item's tasks. */
export default definePage("/supervise/supFeedbackReport.html", { title: "督办反馈上报" }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  page.add(content);
  const show = ({ supFeedback, taskList, affixList }: Record<string, any>) => {
    // The fallback lets fail call show with an empty object: the three facts then simply have no
    // values.
    const { username, feedbackdate, flowname } = supFeedback ?? {};
    const reports = recordsOf(taskList).flatMap((report, index) => [
      index > 0 && line(),
      makeReport(report, index),
    ]);
    content.removeAll();
    fill(content, [
      makeBlock(
        makeFact("反馈人:", username),
        makeFact("反馈时间:", feedbackdate),
        makeFact("反馈标题:", flowname),
      ),
      reports.length > 0 && column({ marginTop: 8, backgroundColor: color.paper }, ...reports),
      makeAttachmentRows(affixList, {
        tableName: "supfeedback_affix",
        department: "deptId",
        converHtml: "0",
      }),
      column({ height: 8 }),
    ]);
  };
  return function load({ id }) {
    // The order matters: show empties the content before it draws, so a note added earlier would
    // be gone again. The tap repeats the request with the same id.
    const fail = () => {
      show({});
      const value = "获取数据失败，点击重试";
      content.add(makeEmptyNote({ value }, { paddingTop: 48, onClick: () => load({ id }) }));
    };
    // An answer can arrive and still report a failure, hence the second check beside the one for
    // its form.
    const read = (answer: unknown) => (util.isJson(answer) && !isFailure(answer) ? show(answer) : fail());
    const fields = { userId: readUserId(), orgId: readOrgId(), id };
    askSupervision("TARNOA_POST_SUP_GET_FEEDBACK", fields, read, fail);
  };
});

/**
 * The number comes from the place in the list, counted from 0: the first report is headed 任务1.
 */
const makeReport = ({ masterUnit, feedbackInfo }: Record<string, unknown>, index: number) =>
  row(
    { padding: [12, EDGE], vAlign: "top" },
    column({ width: 104 }, text(`任务${index + 1}`, font.note), text(masterUnit, { marginTop: 4 })),
    row(
      {
        minHeight: 58,
        marginLeft: 12,
        padding: 8,
        vAlign: "top",
        borderColor: color.border,
        borderWidth: 1,
        cornerRadius: corner.card,
      },
      text(feedbackInfo, { width: "100%" }),
    ),
  );
