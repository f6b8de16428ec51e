import { orderStandIn } from "../phone/standIn.ts";
import type { StripItem } from "../phone/strip.ts";
import { button, group } from "../phone/stripControls.ts";

export const item: StripItem = {
  title: "重置",
  order: 90,
  isRare: true,
  make: (phone) =>
    group(
      button("重置演示数据", () => orderStandIn(phone, "/reset", "POST")),
      button("恢复出厂设置", () => eraseAndRestart(phone.storageName)),
    ),
};

/** The database goes as soon as this page has let go of it. */
function eraseAndRestart(storageName: string) {
  indexedDB.deleteDatabase(storageName);
  location.reload();
}
