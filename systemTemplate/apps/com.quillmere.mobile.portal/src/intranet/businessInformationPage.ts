import { definePlainList } from "./lists/plainLists.ts";

/** News of the industry. */
export default definePlainList("行业资讯");
