/*
 * Puts the chart functions on `window`, with the sizes for iOS.
 */
import { offerCharts } from "./charts.web.ts";
import { iosSizes } from "./sizes.web.ts";

offerCharts(iosSizes);
