import { log, Orv } from "#framework";
import { column, row, text, type Widget } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { makeButtonBar } from "./buttonBar.ts";
import type { Chart, ChartGroup } from "./charts.ts";

const WIDTH = 320;

/** Things that take turns in one place. Each is made when it's first shown, and stays as it is while it's hidden. */
export function makeTurns<Thing>(things: Thing[], make: (thing: Thing) => Widget) {
  const made = new Map<number, Widget>();
  const panel = column({});
  const show = (chosen: number) => {
    if (!made.has(chosen)) {
      made.set(chosen, make(things[chosen]!));
      panel.add(made.get(chosen)!);
    }
    for (const [index, part] of made) part.setDisplay(index === chosen);
  };
  show(0);
  return { panel, show };
}

/** The page that draws the charts. It's loaded once; until then the last chart asked for waits. */
function makeChartPage() {
  const [name, height] = Orv.isAndroid ? ["androidCharts", 350] : ["iosCharts", 310];
  const view = new Orv.WebView({
    width: WIDTH,
    height,
    marginTop: 8,
    bounces: false,
    url: `local://intranet/html/${name}.htm`,
  });
  const state = { isLoaded: false, call: "" };
  view.onFinished(() => {
    state.isLoaded = true;
    view.execute(state.call);
  });
  const show = ({ draw, record }: Chart) => {
    log("charts", draw);
    state.call = `${draw}(${JSON.stringify(JSON.stringify(record))})`;
    if (state.isLoaded) view.execute(state.call);
  };
  return { view, show };
}

/** A chart below its title, the figure that matters and the buttons for the others. */
function makeCharts(charts: Chart[]): Widget {
  const title = text("", { ...font.headline, color: color.quiet });
  const figure = text("", { ...font.figure, marginRight: 12 });
  const note = text("", { ...font.caption, width: "-1" });
  const { view, show } = makeChartPage();
  const choose = (index: number) => {
    const chart = charts[index]!;
    title.setValue(chart.title);
    figure.setValue(chart.figure ?? "");
    figure.setDisplay(Boolean(chart.figure));
    note.setValue(chart.note);
    show(chart);
  };
  choose(0);
  const names = charts.map(({ button }) => button);
  return column(
    { width: WIDTH },
    title,
    row({ marginTop: 8 }, figure, note),
    makeButtonBar(names, choose),
    view,
  );
}

/** All charts of a company. */
export function makeChartGroups(groups: ChartGroup[]): Widget {
  const turns = makeTurns(groups, ({ charts }) => makeCharts(charts));
  const names = groups.map(({ button }) => button);
  const bar = groups.length > 1 && makeButtonBar(names, turns.show);
  // Above its buttons a bar has room of its own.
  return column({ paddingTop: bar ? 4 : 12, paddingLeft: 20 }, bar, turns.panel);
}
