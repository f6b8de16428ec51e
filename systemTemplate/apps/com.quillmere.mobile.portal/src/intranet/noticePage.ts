import { definePlainList } from "./lists/plainLists.ts";

/** Notices, with the days on which they count. */
export default definePlainList("通知公告");
