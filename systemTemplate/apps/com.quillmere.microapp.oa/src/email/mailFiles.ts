import { toast } from "#framework";
import { filterImg, innerName, isArchive, isViewable } from "#library/files/files";
import { showFile } from "#library/files/openAttachment";
import { ask, diyAlert } from "#library/looks/dialogs";

const FAILED = "附件打开失败，请稍后再试！";

/** Half a letter can't be written in an address. */
const isWebAddress = (text: string) => /^https?:\/\/\P{Cs}+$/iu.test(text);

/** Opens a file of a mail; the mail site names its address as it stands, without any escapes, and its extension. */
export function openMailFile(url: unknown, ext: unknown, name: unknown) {
  const [address, extension] = [String(url), String(ext ?? "")];
  ask({
    content: "确定要打开此文件?",
    sure: "确认",
    onSure() {
      const kind = extension.toLowerCase();
      if (!isViewable(kind)) return refuse(extension);
      if (!isWebAddress(address)) return toast(FAILED);
      const fileName = `${name ?? ""}.${extension}`;
      showFile(fileName, encodeURI(address), { localName: innerName(fileName), failure: FAILED });
    },
  });
}

function refuse(extension: string) {
  const kind = extension.toLowerCase();
  const what = filterImg(kind) ? "邮箱图片" : isArchive(kind) ? "压缩包" : extension;
  diyAlert(`移动端不能查看${what}文件，请到电脑端下载查看`);
}
