/*
 * Shows the chart in a web view that fills the page, with a button for going back laid over it.
 * The tasks come as a string that was shared under ganttDataStr beforehand, and a task tapped in
 * the chart comes back through openGanttTask.
 */
import { Orv, util } from "#framework";
import { column, row, text } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage, readShared } from "#library/pages";

/** The tasks of a supervised item as a chart, across the turned phone. */
export default definePage("/supervise/horizontalGantt.html", {}, (page) => {
  const chart = new Orv.WebView({
    width: "100%",
    height: "100%",
    url: "local://supervise/supGantt.htm",
    canOpenPages: "false",
  });
  chart.onFinished(() => {
    // The function exists only once the web page has loaded. Stringifying turns the text into a
    // quoted script literal, so quotes and line breaks in it can't break the call.
    chart.execute(`renderGantt(${JSON.stringify(readShared("ganttDataStr") ?? "")})`);
  });
  chart.answer("openGanttTask", (task: unknown) => {
    if (util.isJson(task)) openOaPage("/supervise/supTaskDetail.html", task);
  });
  const button = row(
    { height: 32, hAlign: "center", cornerRadius: 16, backgroundColor: color.green },
    text("返回", { color: color.onColor }),
  );
  const corner = { position: "relative", top: 310, left: 562, width: 74, isOnTop: true } as const;
  page.add(
    column(
      { height: "100%" },
      chart,
      row({ ...corner, padding: [10, 8], onClick: () => page.goBack({}) }, button),
    ),
  );
});
