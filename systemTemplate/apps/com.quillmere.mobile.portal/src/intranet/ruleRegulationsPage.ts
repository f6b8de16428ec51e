import { definePlainList } from "./lists/plainLists.ts";

/** The company's rules, by department. */
export default definePlainList("规章制度");
