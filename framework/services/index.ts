export { Ajax } from "./ajax.ts";
export { BroadCast, Broadcast, notify } from "./broadcast.ts";
export { Contacts } from "./contacts.ts";
export { Database } from "./database.ts";
export {
  Base64Encrypt,
  MD5Encrypt,
  SHA1Encrypt,
  SHA256Encrypt,
} from "./digests.ts";
export {
  DownLoadManager,
  DownLoadTask,
  getDownLoadDir,
  getResourcePathFormRes,
  getUserDownFilePath,
} from "./downloads.ts";
export { Email } from "./email.ts";
export { File, FileUtil } from "./file.ts";
export { Init } from "./init.ts";
export { NF } from "./messageHandOff.ts";
export { MessageService } from "./messageService.ts";
export * from "./portal.ts";
export { Credentials, Keychain, Preferences } from "./preferences.ts";
export * from "./printers.ts";
export { SensorManager } from "./sensors.ts";
export { AudioPlay, Recorder as Record } from "./sound.ts";
export * from "./statistics.ts";
export { TimeZone } from "./timeZone.ts";
export { uam } from "./uam.ts";
