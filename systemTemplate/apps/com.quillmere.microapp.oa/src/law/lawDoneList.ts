import { addLegalList } from "./legalList.ts";

/** The legal reviews that the person has handled. */
export default () => addLegalList({ operation: "LAWDONELIST", emptyWords: "暂无已办事件" });
