/*
 * Gives each chart a function on `window` that takes the JSON text of a record. A call has the
 * draw function work out margins and options, sizes the `#main` element by them, and passes the
 * options to ECharts. All charts share that element and the one instance on it.
 */
import * as echarts from "echarts";
import { drawRing } from "./ring.web.ts";
import type { ChartSizes } from "./sizes.web.ts";
import { drawTopFive } from "./topFive.web.ts";
import { drawTrend } from "./trend.web.ts";

/** The charts that a page can be asked for. */
const charts = {
  showGroupIncome: drawTrend("JtIncome"),
  showGroupProfit: drawTrend("JtProfit"),
  showClyhIncome: drawTrend("JtIncome", { isBank: true }),
  showClyhProfit: drawTrend("JtProfit", { isBank: true }),
  showCybxIncome: drawTrend("JtIncome"),
  showCybxProfit: drawTrend("JtProfit"),
  showCyzqIncome: drawTrend("JtIncome"),
  showCyzqProfit: drawTrend("JtProfit"),

  showClHjdIncomeScale: drawTopFive("incomecom"),
  showClHjdIncomeGrow: drawTopFive("incomecon"),
  showClHjdIncomeBudget: drawTopFive("incomebud"),
  showClHjdProfitScale: drawTopFive("profitcom"),
  showClHjdProfitBudget: drawTopFive("profitbud"),
  showJdsybIncomeScale: drawTopFive("incomecom"),
  showJdsybIncomeGrow: drawTopFive("incomecon"),
  showJdsybIncomeBudget: drawTopFive("incomebud"),
  showJdsybProfitScale: drawTopFive("profitcom"),
  showJdsybProfitBudget: drawTopFive("profitbud"),

  showTopicDistributionDay: drawRing("dayInfo"),
  showTopicDistributionWeek: drawRing("weekInfo"),
};

/**
 * Read once on loading, so a later change of this setting doesn't reach the charts until the page
 * loads again.
 */
const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;

/** Lets the host page call the charts by name, each with the JSON text of its figures. */
export function offerCharts(sizes: ChartSizes) {
  for (const [name, draw] of Object.entries(charts)) {
    const show = (text: string) => {
      // Comes before any change to the page: text that can't be parsed, or a record without the
      // needed part, throws here and leaves the former chart standing.
      const { margins, options } = draw(JSON.parse(text), sizes);
      const sheet = document.getElementById("main")!;
      // Measured at each call. With margins of 10 and 20, a body of 360 by 350 gives a sheet of
      // 350 by 330.
      const { offsetWidth, offsetHeight } = document.body;
      sheet.style.width = `${offsetWidth - margins[0]}px`;
      sheet.style.height = `${offsetHeight - margins[1]}px`;
      // The first call creates the instance; later ones find it by its element instead of starting
      // a second one there.
      const chart = echarts.getInstanceByDom(sheet) ?? echarts.init(sheet, null, { renderer: "svg" });
      // An instance that already exists doesn't follow its element by itself, so it has to measure
      // the new size before drawing.
      chart.resize();
      const shared = { textStyle: { fontFamily: "Noto Sans SC" }, animation: !isCalm };
      // Nothing of the chart before may stay, such as the end of its axis.
      chart.setOption({ ...shared, ...options }, true);
    };
    Object.assign(window, { [name]: show });
  }
}
