import { Orv } from "#framework";

/** Opens the phone's mail program with a new mail to this address. */
export function writeMail(address: string) {
  const mail = new Orv.Email();
  mail.setTo(address);
  mail.show();
}
