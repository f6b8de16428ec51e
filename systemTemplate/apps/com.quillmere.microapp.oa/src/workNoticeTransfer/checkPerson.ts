/*
 * Registers the untitled page that `confirmPage` builds from `noticeTransfer` under its path.
 */
import { definePage } from "#library/page";
import { noticeTransfer } from "../people/noticeTransfer.ts";
import { confirmPage } from "../people/sendingOn.ts";

export default definePage("/workNoticeTransfer/checkPerson.html", { title: "" }, confirmPage(noticeTransfer));
