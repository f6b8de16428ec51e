/*
 * Registers the untitled page that `targetPage` builds from `noticeTransfer` under its path.
 */
import { definePage } from "#library/page";
import { noticeTransfer } from "../people/noticeTransfer.ts";
import { targetPage } from "../people/sendingOn.ts";

export default definePage("/workNoticeTransfer/transfer.html", { title: "" }, targetPage(noticeTransfer));
