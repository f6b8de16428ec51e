import { definePlainList } from "./lists/plainLists.ts";

/** Papers about the industry. */
export default definePlainList("行业研究");
