import { definePlainList } from "./lists/plainLists.ts";

/** The group's bulletins, each a file. */
export default definePlainList("澄岭信息");
