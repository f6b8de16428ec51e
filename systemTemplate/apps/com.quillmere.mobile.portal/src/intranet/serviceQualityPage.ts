import { definePlainList } from "./lists/plainLists.ts";

/** What was found about the quality of service. */
export default definePlainList("服务质量通报");
