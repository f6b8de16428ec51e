import type { Phone } from "../phone/phone.ts";

/**
 * Files have a store of their own: a small value that waited behind a large file would be lost when the page is
 * closed in the next moment.
 */
const STORES = ["entries", "files"];
const storeOf = (areaName: string) => (areaName === "files" ? "files" : "entries");

type Change = [areaName: string, key: string];
const nameOf = ([area, key]: Change) => `${area}\n${key}`;

/**
 * What a phone keeps while it is switched off. All of it is in memory once `open` has resolved, so that every
 * call answers at once; changes go to IndexedDB as soon as the present callback has ended.
 */
export class Disk {
  /** Nothing was stored when it was opened. */
  isNew = true;
  #areas = new Map<string, Area<unknown>>();
  #changes = new Map<string, Change>();
  /** Changes that found no room. */
  #lost = new Set<string>();
  #database?: IDBDatabase;
  #opening?: Promise<void>;
  #filesOnTheirWay = 0;
  #hasWarned = false;

  /**
   * A large file takes a moment to write; the browser asks before it closes the page in the midst of it. Small
   * values need no question: they arrive all the same.
   */
  constructor(private readonly phone: Phone) {
    window.addEventListener("beforeunload", (event) => {
      if (this.#filesOnTheirWay > 0) event.preventDefault();
    });
  }

  /** Has to be awaited in `prepare` by whoever reads an area. */
  open(): Promise<void> {
    this.#opening ??= this.#load().catch((error) => this.#report(error));
    return this.#opening;
  }

  /** A map that outlives the phone; its values are plain data, bytes or keys that IndexedDB can hold. */
  area<T>(name: string): Area<T> {
    let area = this.#areas.get(name);
    if (!area) {
      area = new Area((key, isNews) => {
        // Each page that opens sets a few texts to what they are already.
        if (isNews || this.#lost.has(nameOf([name, key]))) this.#note([name, key]);
      });
      this.#areas.set(name, area);
    }
    return area as Area<T>;
  }

  async #load() {
    const opening = indexedDB.open(this.phone.storageName, 1);
    opening.onupgradeneeded = () => {
      for (const name of STORES) opening.result.createObjectStore(name);
    };
    const database = await resultOf(opening);
    await Promise.all(STORES.map((name) => this.#read(database.transaction(name).objectStore(name))));
    this.#database = database;
  }

  async #read(store: IDBObjectStore) {
    const [keys, values] = await Promise.all([resultOf(store.getAllKeys()), resultOf(store.getAll())]);
    if (keys.length > 0) this.isNew = false;
    keys.forEach((entry, index) => {
      const [name, key] = entry as Change;
      this.area(name).fill(key, values[index]);
    });
  }

  #note(change: Change) {
    if (this.#changes.size === 0) {
      queueMicrotask(() => {
        const changes = [...this.#changes.values()];
        this.#changes.clear();
        for (const change of changes) this.#lost.delete(nameOf(change));
        for (const store of STORES) this.#write(changes.filter(([area]) => storeOf(area) === store));
      });
    }
    this.#changes.set(nameOf(change), change);
  }

  /** `commit` lets the browser finish the transaction even when the page is closed in the next moment. */
  #write(changes: Change[]) {
    if (changes.length === 0) return;
    try {
      const storeName = storeOf(changes[0][0]);
      const transaction = this.#database!.transaction(storeName, "readwrite");
      const store = transaction.objectStore(storeName);
      for (const [name, key] of changes) {
        const value = this.area(name).get(key);
        if (value === undefined) store.delete([name, key]);
        else store.put(value, [name, key]);
      }
      const files = storeName === "files" ? 1 : 0;
      this.#filesOnTheirWay += files;
      transaction.oncomplete = () => {
        this.#filesOnTheirWay -= files;
        // The next failure is news again.
        this.#hasWarned = false;
      };
      transaction.onabort = () => {
        this.#filesOnTheirWay -= files;
        this.#writeSingly(changes, transaction.error);
      };
      transaction.commit();
    } catch (error) {
      this.#lose(changes, error);
    }
  }

  /** One value that finds no room must not take the others with it. */
  #writeSingly(changes: Change[], error: unknown) {
    if (changes.length === 1) this.#lose(changes, error);
    else for (const change of changes) this.#write([change]);
  }

  #lose(changes: Change[], error: unknown) {
    for (const change of changes) this.#lost.add(nameOf(change));
    this.#report(error);
  }

  #report(error: unknown) {
    this.phone.log.error("storage", error);
    if (this.#hasWarned) return;
    this.#hasWarned = true;
    this.phone.notices.alert("存储空间不足或不可用，最近的更改在关闭后将丢失");
  }
}

export class Area<T> extends Map<string, T> {
  #onChange: (key: string, isNews: boolean) => void;

  constructor(onChange: (key: string, isNews: boolean) => void) {
    super();
    this.#onChange = onChange;
  }

  /** Takes a value that is stored already. */
  fill(key: string, value: T) {
    super.set(key, value);
  }

  override set(key: string, value: T) {
    const isNews = typeof value !== "string" || this.get(key) !== value;
    super.set(key, value);
    this.#onChange(key, isNews);
    return this;
  }

  override delete(key: string) {
    const isKnown = super.delete(key);
    if (isKnown) this.#onChange(key, true);
    return isKnown;
  }

  override clear() {
    for (const key of [...this.keys()]) this.delete(key);
  }
}

function resultOf<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
