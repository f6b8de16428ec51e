import { definePlainList } from "./lists/plainLists.ts";

/** News of what companies of the group do together. */
export default definePlainList("协同动态");
