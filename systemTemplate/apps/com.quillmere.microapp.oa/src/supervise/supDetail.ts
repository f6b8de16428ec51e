/*
 * Builds the page of one supervised item from a single answer of the service. The returned load
 * asks for the item by its id; read passes the answer to show if the item itself is in it, and
 * otherwise a failure with a retry appears. show rebuilds both the scrolling content and the foot
 * with its buttons, so that the two belong to the same answer. The chart of the tasks and the
 * feedback reports open on pages of their own.
 */
import { Orv, util } from "#framework";
import { makeAttachmentRows } from "#library/files/attachments";
import { showFailure } from "#library/looks/emptyNote";
import { column, fill, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import type { SupervisedTask } from "#library/oaPages";
import { definePage } from "#library/page";
import { openOaPage, share } from "#library/pages";
import { recordsOf } from "#library/services/askOa";
import { makeBlock, makeBlockTitle, makeFact } from "./facts.ts";
import { makeFollowButton, makeUrgeButton } from "./itemButtons.ts";
import { askSupervision, readOrgId, readUserId } from "./service.ts";
import { makeSourceFacts } from "./sources.ts";

/** What the service tells of a supervised item. */
interface Detail {
  supervisionMatters?: Record<string, unknown>;
  /**
   * The one part that show can't do without: read checks for it first, because the id for the
   * buttons and the tasks for the chart come from here.
   */
  supervisionSuboffice: Record<string, unknown> & { id: string; tasks?: SupervisedTask[] };
  xbDeptName?: string;
  /** "0" for who doesn't follow it. */
  status?: unknown;
  supFeedback?: unknown;
  affixSublist?: unknown;
  affixsMatter?: unknown;
}

/** One supervised item: where it comes from, how it stands, and what the person does about it. */
export default definePage("/supervise/supDetail.html", { title: "督办单" }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.paper });
  const foot = column({});
  fill(page, [content, foot]);

  const show = (detail: Detail) => {
    const item = detail.supervisionSuboffice;
    content.removeAll();
    fill(content, [
      makeBlock(makeBlockTitle("督办立项"), ...makeSourceFacts(detail.supervisionMatters ?? {})),
      makeBlock(makeBlockTitle("督办事项"), ...makeItemFacts(detail)),
      makeChartRow(item.tasks),
      makeFeedback(recordsOf(detail.supFeedback)),
      makeAttachmentRows(detail.affixSublist, {
        caption: "督办附件：",
        tableName: "SUBOFFICE_AFFIX",
        department: "deptId",
        converHtml: "0",
      }),
      makeAttachmentRows(detail.affixsMatter, {
        caption: "立项附件：",
        tableName: "MATTERS_AFFIX",
        converHtml: "0",
      }),
    ]);
    // The foot is filled only here, so it stays empty until a usable answer has come. Any status
    // but "0" passes true to the follow button, whether it comes as a number or as text; so does a
    // missing one, since it turns into the text "undefined".
    foot.removeAll();
    fill(foot, [
      row({ height: 1, backgroundColor: color.line }),
      row(
        { padding: [12, EDGE], backgroundColor: color.paper },
        makeFollowButton(item.id, String(detail.status) !== "0"),
        column({ width: 12 }),
        makeUrgeButton(item.id),
      ),
    ]);
  };

  return function load({ id }) {
    // Serves a failed request as well as an answer without the item; the retry loads the same id.
    const explain = () => showFailure(content, "获取督办单数据异常", () => load({ id }));
    const fields = { userId: readUserId(), id, orgId: readOrgId() };
    const read = (answer: any) => {
      if (util.isJson(answer.supervisionSuboffice)) show(answer);
      else explain();
    };
    askSupervision("TARNOA_POST_GETSUPERVISIONDETAIL", fields, read, explain);
  };
});

function makeItemFacts({ supervisionSuboffice: item, xbDeptName }: Detail) {
  // Replaces whatever is falsy: an empty text and null, but a number 0 as well.
  const or = (value: unknown) => value || "暂无数据";
  return [
    makeFact("督办标题:", or(item.supervisionTitle)),
    makeFact("分管领导:", or(item.followLeaderName)),
    makeFact("督办员:", or(item.supervisorName)),
    makeFact("协办单位:", or(xbDeptName)),
    makeFact("反馈周期:", or(item.feedbackTime)),
    makeFact("完成日期:", or(item.endDate), { color: color.deadline }),
    makeFact("督办内容:", or(item.supervisionContent), { isLong: true }),
  ];
}

/** Leads to the chart of the tasks, which takes them from what the pages share. */
function makeChartRow(ganttData: SupervisedTask[] = []) {
  // Read when the row is built, not at the tap: the chart gets the time at which the detail was
  // shown.
  const curTime = util.getSysTime();
  const open = () => {
    // Has to be shared before the page opens, as that call passes no parameters. renderGantt in
    // supGantt.web.ts reads these same two keys.
    share("ganttDataStr", JSON.stringify({ ganttData, curTime }));
    openOaPage("/supervise/horizontalGantt.html", undefined, { orientation: "horizontal" });
  };
  return column(
    {},
    row(
      { height: rowHeight.one, padding: [0, EDGE], onClick: open },
      text("任务甘特图", { width: "100%", fontBold: true }),
      picture("/images/widgets/listview/arrow_left.png", 16),
    ),
    row({ height: 1, backgroundColor: color.line }),
  );
}

/**
 * Each report but the first gets a dotted line before it, so three reports have two lines between
 * them. An empty list gives a note instead.
 */
const makeFeedback = (reports: Record<string, any>[]) =>
  makeBlock(
    makeBlockTitle("反馈情况:", "left"),
    ...(reports.length > 0
      ? reports.flatMap((report, index) => [index > 0 && makeDots(), makeReport(report)])
      : [text("暂无反馈信息", { ...font.note, marginLeft: EDGE, marginTop: 6, marginBottom: 6 })]),
  );

const makeDots = () =>
  row(
    { padding: [0, EDGE] },
    new Orv.Image({ src: "/images/supervise/sup_dotted_line.png", width: "100%", height: 1 }),
  );

/**
 * The filter drops a missing date or department, so no separator is left standing beside the other
 * one.
 */
const makeReport = ({ id, feedbackdate, deptName, username, title }: Record<string, any>) =>
  column(
    {
      minHeight: rowHeight.two,
      padding: [8, EDGE],
      onClick: () => openOaPage("/supervise/supFeedbackReport.html", { id }),
    },
    text([feedbackdate, deptName].filter(Boolean).join("　"), font.note),
    text(`${username ?? ""}：${title ?? ""}`, { width: "100%", marginTop: 4, singleLine: true }),
  );
