/*
 * Shows the paged list of one learning class, whose number arrives only when the page is opened.
 */
import { makeContentList } from "./lists/contentList.ts";
import { defineIntranetPage } from "./page.ts";

/** All texts of a learning class. */
export default defineIntranetPage(
  "/intranet/learningSub.html",
  { title: (learningClass) => learningClass.title },
  (page) => {
    const state = { classId: "" };
    const list = makeContentList({
      operation: "LEARNINGITEMS",
      fields: () => ({ classId: state.classId }),
      plain: "template2",
      failure: "获取学习进行时列表信息失败",
      emptyWords: "",
    });
    page.add(list.panel);
    return ({ classId }) => {
      // `fields` reads this when a page is requested, so it is set before the list starts.
      state.classId = classId;
      list.startAgain();
    };
  },
);
