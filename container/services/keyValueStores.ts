/*
 * Two named stores for pages: ordinary preferences on the phone's Disk, and credentials in its
 * Vault. In both, open merely chooses the name that later calls work on, and replies come at once.
 */
import type { ContextValue } from "#framework/messages";
import { failed, NativeObject, succeeded } from "../bridge/native.ts";
import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "../storage/disk.ts";
import { Vault } from "../storage/vault.ts";

/**
 * The caller can wait for this promise; CredentialStore itself uses the vault without waiting.
 */
export const prepare = (phone: Phone) => phone.part(Vault).open();

interface Entry {
  key: string;
  value: ContextValue;
}

const notOpen = failed("the store isn't open");

/** A named preference store. */
export class SharedPreferences extends NativeObject {
  /**
   * Undefined until open is called, and until then put and get refuse. Opening another name
   * switches the instance to that area.
   */
  #values?: Area<ContextValue>;

  open({ name }: { name: string }) {
    this.#values = this.phone.part(Disk).area(`preferences/${name}`);
    return succeeded();
  }
  put({ key, value }: Entry) {
    if (!this.#values) return notOpen;
    this.#values.set(key, value);
    return succeeded();
  }
  get({ key }: Entry) {
    return this.#values ? succeeded(this.#values.get(key)) : notOpen;
  }
}

/** A named store of passwords, codes and tokens. */
export class CredentialStore extends NativeObject {
  /**
   * Sent along with each call to the vault. Unlike the preferences, nothing here checks that open
   * came first.
   */
  #name = "";

  open({ name }: { name: string }) {
    this.#name = name;
    return succeeded();
  }
  put({ key, value }: Entry) {
    this.phone.part(Vault).put(this.#name, key, value);
    return succeeded();
  }
  get({ key }: Entry) {
    return succeeded(this.phone.part(Vault).get(this.#name, key));
  }
  remove({ key }: Entry) {
    this.phone.part(Vault).remove(this.#name, key);
    return succeeded();
  }
}
