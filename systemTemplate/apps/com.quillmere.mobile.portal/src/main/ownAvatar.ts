import { Orv } from "#framework";
import { findAvatarUrl, isHasAvt, storeAvatarPath } from "#library/avatar";
import { downloadFile } from "#library/download";
import { AVTIMGPATH } from "#library/files";
import { tellPages } from "#library/pages";

/**
 * Fetches the signed-in person's picture. The one that this phone has stays until the new one is there, and
 * when the service can't be reached.
 */
export function refreshAvtSetting() {
  const save = (path?: string) => {
    storeAvatarPath(path);
    tellPages("updateAvatar", null);
  };
  const download = () => {
    const url = findAvatarUrl();
    if (!url) return;
    const path = `${AVTIMGPATH}${Date.now()}.jpg`;
    downloadFile({ url, path, onSuccess: save, onFailure: () => void Orv.FileUtil.deleteFile(path) });
  };
  isHasAvt(
    download,
    () => save(),
    () => {},
  );
}
