/** What the page keeps free beside and below a chart. */
type Margins = [horizontal: number, vertical: number];

/**
 * All but `fontSize` are spread into the ECharts legend as they are, so their names have to be
 * options of it.
 */
interface LegendSizes {
  fontSize: number;
  itemGap: number;
  itemWidth: number;
  itemHeight: number;
}

/**
 * Each draw function takes its own part and hands `margins` back, to be subtracted from the size
 * of the body.
 */
export interface ChartSizes {
  /**
   * `category` and `value` are the font sizes of the axis labels, and `bar` is the greatest width
   * of a bar.
   */
  trend: { margins: Margins; legend: LegendSizes; category: number; value: number; bar: number };
  /** The savings bank has one entry less, and so more room. */
  bankLegend: LegendSizes;
  /**
   * `badge` is the font size and width of the place number, and `name` is also the space kept at
   * the right. `value` sets the room below, too: 12 leaves 30 for the labels.
   */
  topFive: { margins: Margins; left: string; badge: number; name: number; value: number; bar: number };
  ring: {
    margins: Margins;
    /**
     * The inner radius, then the outer one.
     */
    radius: [string, string];
    /**
     * Font size of the name that appears in the hole when its slice is emphasised.
     */
    middle: number;
    legend: LegendSizes & { right: number };
    tip: number;
  };
}

export const androidSizes: ChartSizes = {
  trend: {
    margins: [10, 20],
    legend: { fontSize: 10, itemGap: 8, itemWidth: 20, itemHeight: 15 },
    category: 12,
    value: 9,
    bar: 15,
  },
  bankLegend: { fontSize: 12, itemGap: 10, itemWidth: 24, itemHeight: 16 },
  topFive: { margins: [10, 100], left: "25%", badge: 20, name: 15, value: 12, bar: 20 },
  ring: {
    margins: [0, 0],
    radius: ["50%", "65%"],
    middle: 17,
    legend: { fontSize: 14, itemGap: 5, itemWidth: 20, itemHeight: 15, right: 5 },
    tip: 11,
  },
};

/**
 * Used for the trend and the bank alike, so a change here reaches both.
 */
const iosLegend: LegendSizes = { fontSize: 35, itemGap: 5, itemWidth: 60, itemHeight: 40 };

/** Its page is laid out 980 wide and shown smaller. */
export const iosSizes: ChartSizes = {
  trend: { margins: [10, 15], legend: iosLegend, category: 30, value: 30, bar: 35 },
  bankLegend: iosLegend,
  topFive: { margins: [10, 250], left: "20%", badge: 50, name: 45, value: 36, bar: 60 },
  ring: {
    margins: [screen.width < 414 ? 20 : 10, 15],
    radius: ["55%", "70%"],
    middle: 70,
    legend: { fontSize: 60, itemGap: 30, itemWidth: 80, itemHeight: 60, right: 0 },
    tip: 40,
  },
};
