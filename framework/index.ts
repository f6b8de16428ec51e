/** What page code imports as "#framework". */
export { alert, log, toast } from "./core/basics.ts";
export { perPage } from "./core/context.ts";
export { clearAllIntervals, clearInterval, type Handler, setInterval, setTimeout } from "./core/events.ts";
export { BridgeUtil, lastErrorMessage, ResultUtil } from "./core/results.ts";
export type { PageAnimation } from "./messages.ts";
export * as $M from "./orv.ts";
export * as Orv from "./orv.ts";
export { calendarEvents as TimeZone } from "./services/timeZone.ts";
export * as System from "./system.ts";
export * as system from "./system.ts";
export * as Utils from "./util.ts";
export * as util from "./util.ts";
export { confirm } from "./widgets/dialogs.ts";
