/*
 * Opens a stored document in the phone's own viewer. Both calls go through open, which answers at
 * once whether the file was found; how the viewer fared comes later as an event, the call's prefix
 * with Success or Failure behind it.
 */
import type { NativeObject } from "../bridge/native.ts";
import { failed, succeeded } from "../bridge/native.ts";
import { FileStore } from "../storage/fileStore.ts";
import { abilities } from "./abilities.ts";
import type { ViewerParams } from "./documents/documentScreen.ts";

/** Both names of office programs lead to the phone's own viewer, which also changes the words of texts. */
export const office = abilities({
  openYozoOffice({ params, filePath }: { params: ViewerParams; filePath: string }) {
    return open(this, filePath, params, "onOpenYozo");
  },
  openWPS({ params, sourcePath }: { params: ViewerParams; sourcePath: string }) {
    return open(this, sourcePath, params, "onOpenWPS");
  },
  bindWPSService: () => succeeded(),
});

function open({ page, phone }: NativeObject, path: string, params: ViewerParams, events: string) {
  // Serves the missing file as well as a late failure. In the late case the caller already holds a
  // success, so just the log and the event tell of it.
  const refuse = (reason: string) => {
    phone.log.write("warn", "office", `${path}: ${reason}`);
    page.deliver(`${events}Failure`, [reason]);
    return failed(reason);
  };
  const files = phone.part(FileStore);
  const file = files.toFile(path);
  if (!file) return refuse("文件不存在");
  // The viewer's code is loaded on first use. A failed import and a failing viewer both end in
  // refuse, and edited content goes back to the same path with the file's type.
  import("./documents/documentScreen.ts")
    .then(({ showDocument }) =>
      showDocument(page, file, params, (content) => files.write(path, content, file.type)),
    )
    .then(
      (pages) => page.deliver(`${events}Success`, [path, pages]),
      (error: Error) => refuse(error.message),
    );
  return succeeded();
}
