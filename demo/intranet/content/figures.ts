/**
 * Holds the figures for the income and profit charts: trends over time for each company and for
 * the branch, and the five leading areas for each site. A Trend's arrays run in parallel, one
 * entry for each period, and the entries belong to the labels of the same position. Income goes by
 * months and profit by quarters, so the two differ in length for the companies. The code only
 * holds data and computes nothing, so a new period must be added to every array of a trend by
 * hand.
 */
interface Trend {
  /**
   * Has to stay above the last and largest sum: 3000 for sums that reach 1988.
   */
  max: number;
  /**
   * A tenth of max in every trend here, as 300 is of 3000, so the two should change together.
   */
  interval: number;
  /** What has been earned since January, in each period. */
  sums: number[];
  /**
   * One figure for each period, which can fall as well as rise: 12.4 may be followed by 10.8.
   */
  growth: number[];
  /**
   * Runs on from period to period like the sums, from 9 up to 60 in the group's income.
   */
  budget: number[];
}

const months = ["1月", "2月", "3月", "4月", "5月", "6月"];
const quarters = ["一季度", "二季度"];

/** Income by months and profit by quarters, of the group and its companies. */
export const trends: Record<string, { income: Trend; profit: Trend }> = {
  GROUP_COMPANY_RANKING: {
    income: {
      max: 3000,
      interval: 300,
      sums: [310, 598, 942, 1265, 1603, 1988],
      growth: [12.4, 10.8, 11.6, 9.7, 10.2, 11.9],
      budget: [9, 18, 28, 38, 48, 60],
    },
    profit: { max: 200, interval: 20, sums: [71, 152], growth: [4.1, 6.3], budget: [24, 51] },
  },
  TARN_BANK_RANKING: {
    income: {
      max: 1000,
      interval: 100,
      sums: [121, 236, 361, 488, 617, 752],
      growth: [7.2, 6.8, 7.5, 8.1, 7.9, 8.4],
      budget: [8, 16, 25, 34, 43, 52],
    },
    profit: { max: 120, interval: 12, sums: [43, 91], growth: [5.6, 6.1], budget: [26, 53] },
  },
  TARN_INSURANCE_RANKING: {
    income: {
      max: 400,
      interval: 40,
      sums: [88, 132, 176, 214, 251, 296],
      growth: [21.3, 18.7, 16.2, 15.8, 15.1, 14.6],
      budget: [19, 29, 38, 47, 55, 65],
    },
    profit: { max: 20, interval: 2, sums: [4.8, 11.3], growth: [9.4, 12.7], budget: [22, 49] },
  },
  TARN_INSURANCE_SECURITY: {
    income: {
      max: 50,
      interval: 5,
      sums: [3.1, 6.4, 11.2, 15.9, 20.3, 26.8],
      growth: [3.2, 4.9, 8.8, 9.1, 8.3, 11.2],
      budget: [6, 13, 23, 33, 42, 55],
    },
    profit: { max: 10, interval: 1, sums: [1.9, 4.6], growth: [2.8, 7.4], budget: [20, 47] },
  },
};

/**
 * A series may be shorter than its labels: the branch's income has two entries and so belongs to
 * the first two months.
 */
export const labels = { months, quarters };

/** The branch's own income and profit, two months into its year. */
export const branchTrend: { income: Trend; profit: Trend } = {
  income: { max: 300, interval: 30, sums: [31, 60], growth: [8.2, 9.1], budget: [10, 21] },
  profit: { max: 20, interval: 2, sums: [2.4, 5.1], growth: [3.6, 4.2], budget: [9, 19] },
};

/**
 * Parallel arrays again: position 4 of each one describes the same, leading area. The order
 * follows income, which rises from the first entry to the last, so a changed income may mean
 * moving an area in all six arrays.
 */
interface TopFive {
  areas: string[];
  income: number[];
  growth: number[];
  budget: number[];
  /**
   * Can be zero or negative; in these tables profitBudget is 0 wherever that is so.
   */
  profit: number[];
  profitBudget: number[];
}

/** The five leading areas of a company by site, from the fifth to the first. */
export const topFives: Record<string, Record<string, TopFive>> = {
  "3": {
    TARN_RANKING: {
      areas: ["广东", "浙江", "山东", "内蒙古自治区", "江苏"],
      income: [653, 741, 985, 1117, 1284],
      growth: [5.2, 6.1, 7.7, 8.4, 12.6],
      budget: [47.1, 48.8, 50.2, 51.9, 55.3],
      profit: [-3, 0, 5, 7, 12],
      profitBudget: [0, 0, 31, 44, 58],
    },
    DELIVER_DIVISION_RANKING: {
      areas: ["河南", "四川", "新疆维吾尔自治区", "福建", "浙江"],
      income: [212, 238, 266, 301, 374],
      growth: [9.3, 11.8, 13.1, 15.4, 18.9],
      budget: [44.6, 46.2, 49.5, 52.3, 57.8],
      profit: [1.2, 1.9, 2.6, 3.8, 6.1],
      profitBudget: [28, 36, 41, 49, 62],
    },
  },
  "12": {
    TARN_RANKING: {
      areas: ["澜山市", "青浦市", "临溪区", "江南新区", "云泽市"],
      income: [4.2, 5.1, 6.6, 8.9, 12.3],
      growth: [3.1, 4.4, 6.2, 7.5, 10.8],
      budget: [15.2, 16.9, 18.1, 20.4, 23.7],
      profit: [-0.2, 0.1, 0.3, 0.6, 1.1],
      profitBudget: [0, 6, 11, 17, 22],
    },
    DELIVER_DIVISION_RANKING: {
      areas: ["澜山市", "临溪区", "青浦市", "云泽市", "江南新区"],
      income: [1.3, 1.8, 2.2, 3.7, 4.9],
      growth: [6.4, 8.2, 9.9, 12.1, 16.3],
      budget: [13.8, 15.5, 17.2, 21.6, 25.1],
      profit: [0, 0, 0.1, 0.2, 0.4],
      profitBudget: [0, 0, 8, 14, 20],
    },
  },
};
