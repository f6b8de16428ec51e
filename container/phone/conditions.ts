/** What a real phone would report of its surroundings; the strip and tests change it. */
export interface ConditionValues {
  isOnline: boolean;
  /** What the phone is connected through, as long as it is. */
  connection: "wifi" | "mobile";
  /** What the sensor makes of the finger; "none" is a phone without a usable one. */
  fingerprint: "match" | "mismatch" | "none";
  /** Whether a face can be captured. */
  face: "match" | "mismatch";
  /** The text of the code that lies before the camera. */
  codeInView: string;
  /** Whether the system's installer takes Android packages. */
  installer: "works" | "refuses";
}

const usual: ConditionValues = {
  isOnline: true,
  connection: "wifi",
  fingerprint: "match",
  face: "match",
  codeInView: "",
  installer: "works",
};

type Watcher = () => void;

export class Conditions {
  #values = { ...usual };
  #watchers = new Set<Watcher>();

  get<K extends keyof ConditionValues>(key: K): ConditionValues[K] {
    return this.#values[key];
  }

  set<K extends keyof ConditionValues>(key: K, value: ConditionValues[K]) {
    this.#values[key] = value;
    for (const watcher of this.#watchers) watcher();
  }

  /** Answers how to stop watching. */
  watch(watcher: Watcher) {
    this.#watchers.add(watcher);
    return () => void this.#watchers.delete(watcher);
  }
}
