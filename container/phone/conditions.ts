/** What a real phone would report of its surroundings; the strip and tests change it. */
export interface ConditionValues {
  isOnline: boolean;
}

type Watcher = () => void;

export class Conditions {
  #values: ConditionValues = { isOnline: true };
  #watchers = new Set<Watcher>();

  get<K extends keyof ConditionValues>(key: K): ConditionValues[K] {
    return this.#values[key];
  }

  set<K extends keyof ConditionValues>(key: K, value: ConditionValues[K]) {
    this.#values[key] = value;
    for (const watcher of this.#watchers) watcher();
  }

  watch(watcher: Watcher) {
    this.#watchers.add(watcher);
  }
}
