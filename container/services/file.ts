import type { Phone } from "../phone/phone.ts";
import { Disk } from "../storage/disk.ts";
import { FileStore } from "../storage/fileStore.ts";

export const prepare = (phone: Phone) => {
  phone.part(FileStore);
  return phone.part(Disk).open();
};
