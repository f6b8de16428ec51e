/*
 * Keeps contacts in one area of the phone's disk. Results aren't returned but delivered to the
 * page under the id that the caller sent, and the `async` methods do the same as their plain
 * counterparts.
 */
import { NativeObject } from "../bridge/native.ts";
import { Disk } from "../storage/disk.ts";

interface Contact {
  name?: string;
  [field: string]: unknown;
}
interface Asked {
  funcId: string;
  name?: string;
}

/** The phone's own address book: it holds what apps have put there. */
export class contactsBridge extends NativeObject {
  findAll({ funcId }: Asked) {
    // The outer list holds the callback's arguments, the inner one is its only argument.
    this.page.deliver(funcId, [[...this.#contacts.values()]]);
  }
  asyncFindAll(asked: Asked) {
    this.findAll(asked);
  }
  findByName({ funcId, name = "" }: Asked) {
    // An empty name is part of every text, so it finds all contacts.
    const found = [...this.#contacts.values()].filter((contact) => String(contact.name).includes(name));
    this.page.deliver(funcId, [found]);
  }
  asyncFindByName(asked: Asked) {
    this.findByName(asked);
  }
  saveContact({ funcId, contact }: Asked & { contact: Contact }) {
    // The size tells apart contacts that are saved within the same millisecond.
    this.#contacts.set(`${Date.now()} ${this.#contacts.size}`, contact);
    this.page.deliver(`${funcId}Success`);
  }

  get #contacts() {
    return this.phone.part(Disk).area<Contact>("contacts");
  }
}
