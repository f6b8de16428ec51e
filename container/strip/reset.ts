import { dropKeptFiles } from "../offline/offline.ts";
import { orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "重置",
  order: 90,
  isRare: true,
  make: (phone) =>
    group(
      button("重置演示数据", () => orderStandIn(phone, { path: "/reset", words: "已重置，请重新登录" })),
      button("恢复出厂设置", () => eraseAndRestart(phone.storageName)),
    ),
};

function eraseAndRestart(storageName: string) {
  const opening = indexedDB.open(storageName);
  opening.onsuccess = () => {
    const database = opening.result;
    // The stores themselves remain and only their records go, so no change of version is needed.
    const names = [...database.objectStoreNames];
    const erasing = database.transaction(names, "readwrite");
    for (const name of names) erasing.objectStore(name).clear();
    // Reloading waits until the clearing is committed, and happens even if the kept files can't be
    // dropped.
    erasing.oncomplete = () => void dropKeptFiles().finally(() => location.reload());
  };
}
