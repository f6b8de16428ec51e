/*
 * Asks the person before opening an intranet file, then turns away types that can't be viewed; for
 * the rest it reports the use, pauses the page's films and hands the file to the viewer.
 */
import { reportModuleUse } from "#library/appstore/usageEvents";
import { isViewableType } from "#library/files/files";
import { type NamedFile, showFile } from "#library/files/openAttachment";
import { ask, diyAlert } from "#library/looks/dialogs";
import { readUamUser } from "#library/people/user";
import { portalConst } from "#library/services/usageLog";
import { pauseFilms } from "./film.ts";

/** Opens a file of the intranet after a question; its name comes without the extension. */
export function openIntranetFile({ fileName, fileExt }: NamedFile, address: string) {
  const open = () => {
    // Checked before the steps below, so a refused type is neither reported nor stops a film.
    if (!isViewableType(fileExt)) return diyAlert(`抱歉, 目前不支持预览${fileExt}格式文件`);
    reportModuleUse({
      appid: "com.quillmere.mobile.intranet.attachmentardyozo",
      appname: "移动内网附件查看-永中-Android",
      appdesc: "澜启通内网附件查看功能-永中-Android",
      releasedate: "2023-06-06 20:00:00",
      version: portalConst.PORLTAL_VERSION,
    });
    pauseFilms();
    // The address must come unescaped: encodeURI would turn "%20" into "%2520".
    showFile(`${fileName}.${fileExt}`, encodeURI(address), { reader: readUamUser()?.userName ?? "" });
  };
  ask({ content: "确定要打开此文件?", sure: "确认", onSure: open });
}
