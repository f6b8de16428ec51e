import { Orv } from "#framework";
import { downloadFile } from "#library/files/download";
import { AVTIMGPATH } from "#library/files/files";
import { tellPages } from "#library/pages";
import { findAvatarUrl, isHasAvt, storeAvatarPath } from "#library/people/avatar";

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
