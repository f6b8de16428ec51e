import type { ContextValue } from "#framework/messages";
import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "./disk.ts";

interface Sealed {
  vector: Uint8Array<ArrayBuffer>;
  bytes: ArrayBuffer;
}

/**
 * The phone's credentials. In memory they are in clear, so that calls answer at once; on the disk they lie
 * encrypted as a whole, with a key that the browser uses for us but never hands out.
 */
export class Vault {
  #disk: Area<CryptoKey | Sealed>;
  #values = new Map<string, ContextValue>();
  #opening?: Promise<void>;
  #isSealing = false;
  #isChanged = false;

  constructor(private readonly phone: Phone) {
    this.#disk = phone.part(Disk).area("vault");
  }

  open(): Promise<void> {
    this.#opening ??= this.#load();
    return this.#opening;
  }

  get(store: string, key: string) {
    return this.#values.get(`${store}/${key}`);
  }
  put(store: string, key: string, value: ContextValue) {
    this.#values.set(`${store}/${key}`, value);
    this.#save();
  }
  remove(store: string, key: string) {
    this.#values.delete(`${store}/${key}`);
    this.#save();
  }

  async #load() {
    await this.phone.part(Disk).open();
    const key = this.#disk.get("key") as CryptoKey | undefined;
    const sealed = this.#disk.get("credentials") as Sealed | undefined;
    if (!key || !sealed) return;
    try {
      const clear = await crypto.subtle.decrypt({ name: "AES-GCM", iv: sealed.vector }, key, sealed.bytes);
      this.#values = new Map(JSON.parse(new TextDecoder().decode(clear)));
    } catch {
      this.phone.log.write("warn", "credentials", "can't be read; the user has to sign in again");
    }
  }

  /** One sealing at a time, so that an older state never replaces a newer one. */
  #save() {
    this.#isChanged = true;
    // Browsers encrypt only on pages from https or this machine; elsewhere credentials end with the page.
    if (crypto.subtle && !this.#isSealing) void this.#seal();
  }

  async #seal() {
    this.#isSealing = true;
    try {
      while (this.#isChanged) {
        const key = await this.#readKey();
        this.#isChanged = false;
        const vector = crypto.getRandomValues(new Uint8Array(12));
        const clear = new TextEncoder().encode(JSON.stringify([...this.#values]));
        const bytes = await crypto.subtle.encrypt({ name: "AES-GCM", iv: vector }, key, clear);
        this.#disk.set("credentials", { vector, bytes });
      }
    } catch (error) {
      this.phone.log.error("credentials", error);
    } finally {
      this.#isSealing = false;
    }
  }

  async #readKey() {
    const algorithm = { name: "AES-GCM", length: 256 };
    const key =
      this.#disk.get("key") ?? (await crypto.subtle.generateKey(algorithm, false, ["encrypt", "decrypt"]));
    if (!this.#disk.has("key")) this.#disk.set("key", key);
    return key as CryptoKey;
  }
}
