import type { Phone } from "../phone/phone.ts";

const LENGTH = 15;

/** What tells this phone from others. It stays the same as long as the browser keeps the phone's data. */
export class Identity {
  readonly number: string;

  constructor(phone: Phone) {
    const key = `${phone.storageName}.device`;
    const digits = () => Array.from(crypto.getRandomValues(new Uint8Array(LENGTH)), (byte) => byte % 10);
    this.number = localStorage.getItem(key) ?? digits().join("");
    localStorage.setItem(key, this.number);
  }

  /** Where the push service finds this phone. */
  get pushToken() {
    return `browser-${this.number}`;
  }
}
