/*
 * Registers the page that `kindPage` builds from `noticeTransfer` under its own path.
 */
import { definePage } from "#library/page";
import { noticeTransfer } from "../people/noticeTransfer.ts";
import { kindPage } from "../people/sendingOn.ts";

export default definePage(
  "/workNoticeTransfer/TransferMeth.html",
  { title: "工作通知转批" },
  kindPage(noticeTransfer),
);
