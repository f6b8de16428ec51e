/*
 * Puts the chart functions on `window`, with the sizes for Android.
 */
import { offerCharts } from "./charts.web.ts";
import { androidSizes } from "./sizes.web.ts";

offerCharts(androidSizes);
