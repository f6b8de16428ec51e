import { Orv } from "#framework";
import { urgencyOf } from "../documents/workRow.ts";
import { addLegalList } from "./legalList.ts";

/** The legal reviews that wait for the person. What is opened from here on hasn't come from a message. */
export default () =>
  addLegalList({ operation: "LAWTODOLIST", emptyWords: "暂无待办事件", urgencyOf }, Orv.NF.clearIds);
