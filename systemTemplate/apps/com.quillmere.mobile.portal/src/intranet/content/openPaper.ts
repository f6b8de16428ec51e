/*
 * Asks the service whether the person may read an item, and only after a yes passes its file to
 * openIntranetFile, which still puts its own question.
 */
import { toast } from "#framework";
import { extensionOf } from "#library/files/files";
import type { ContentItem } from "#library/intranetPages";
import { diyAlert } from "#library/looks/dialogs";
import { askIntranet } from "../service/requests.ts";
import { getIntranetSourceUrl } from "../service/sourceUrl.ts";
import { openIntranetFile } from "./openFile.ts";

/** Opens an item that is nothing but a file, for those who may read it. */
export function openPaper({ contentId, title, fileUrl }: ContentItem) {
  const open = () => {
    if (!fileUrl) return toast("附件打开失败，请稍后再试！");
    openIntranetFile({ fileName: title ?? "", fileExt: extensionOf(fileUrl) }, getIntranetSourceUrl(fileUrl));
  };
  // Both true and "true" count as a yes; anything else, even a missing isHave, is a refusal.
  askIntranet(
    "CONTENTJURISDICTION",
    { contentId },
    ({ isHave }) => (String(isHave) === "true" ? open() : diyAlert("你没有进行阅读的权限，请联系管理员！")),
    "获取数据失败",
  );
}
