import { log } from "../core/basics.ts";
import { unwrapValue, wrapValue } from "../core/contextData.ts";
import { NativeService } from "../core/nativeService.ts";
import { NativeDevice } from "./nativeDevice.ts";

/**
 * The keys of preference stores that hold passwords, codes, tokens, session ids and unlock patterns. They are
 * kept by `Credentials` under the same names, so pages read and write them like any other preference.
 */
const credentialKeys: Record<string, string[]> = {
  userpre: [
    "_secret",
    "password",
    "verifyCode",
    "ges_open_pwd",
    "ges_open_uampwd",
    "uamPassword",
    "uamVerifyCode",
    "x-lqt-token_1.0",
    "x-lqt-UAMtoken",
    "x-lqt-OAtoken",
  ],
  talvexon_uamCache: ["uid", "loginInfo"],
  Ges_info: ["Ges_info_oa", "Ges_info_uam"],
};

class KeyValueStore extends NativeDevice {
  open(name: string, mode = "1"): boolean {
    return this.isTrue("open", { name, mode });
  }
  /** A missing value is refused; callers empty a key with "" or "0". */
  put(key: string, value: unknown): boolean {
    if (value === undefined || value === null) {
      log(`preference 存入失败！key为：${key}`);
      return false;
    }
    return this.isTrue("put", { key, value: wrapValue(value) });
  }
  get(key: string): any {
    return unwrapValue(this.ask("get", { key }));
  }
}

/** Values that outlive the app, in named stores that all apps share. */
export class Preferences extends KeyValueStore {
  static override readonly twin = "com.talvexon.orv.client.core.nativeAbility.SharedPreferences";
  #name = "";
  #credentials?: Credentials;

  static open(name: string, mode?: string): Preferences | null {
    const store = new Preferences();
    return store.open(name, mode) ? store : null;
  }

  override open(name: string, mode?: string) {
    this.#name = name;
    this.#credentials = undefined;
    return super.open(name, mode);
  }
  override put(key: string, value: unknown) {
    return this.#isCredential(key) ? this.#openCredentials().put(key, value) : super.put(key, value);
  }
  override get(key: string) {
    return this.#isCredential(key) ? this.#openCredentials().get(key) : super.get(key);
  }

  #isCredential(key: string) {
    return credentialKeys[this.#name]?.includes(key);
  }
  #openCredentials() {
    this.#credentials ??= Credentials.open(this.#name);
    return this.#credentials;
  }
}

/** The secure store: like preferences, but encrypted where the phone keeps it. */
export class Credentials extends KeyValueStore {
  static override readonly twin = "CredentialStore";

  static open(name: string): Credentials {
    const store = new Credentials();
    store.open(name);
    return store;
  }

  remove(key: string): boolean {
    return this.isTrue("remove", { key });
  }
}

/** The store of another system's phones, which isn't offered on this one. */
export class Keychain extends NativeService {
  open(_name?: string, _mode?: string) {}
  put(_key: string, _value: unknown) {}
  get(_key: string) {
    return "安卓端不提供此功能";
  }
}
