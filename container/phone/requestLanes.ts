/** A browser keeps six connections to a server; pictures and page code need the others while services are silent. */
const MOST_AT_ONCE = 4;

/** Lets the phone's requests wait for each other. */
export class RequestLanes {
  #taken = 0;
  #waiting = new Set<() => void>();

  /** Sends as soon as there is a free lane, or fails with the signal. */
  async send<T>(request: () => Promise<T>, signal: AbortSignal): Promise<T> {
    if (this.#taken >= MOST_AT_ONCE) await this.#wait(signal);
    else this.#taken += 1;
    try {
      return await request();
    } finally {
      const [next] = this.#waiting;
      if (next) next();
      else this.#taken -= 1;
    }
  }

  /** The lane goes from its former holder to the one who has waited longest. */
  #wait(signal: AbortSignal) {
    return new Promise<void>((resolve, reject) => {
      const go = () => {
        this.#waiting.delete(go);
        resolve();
      };
      this.#waiting.add(go);
      signal.addEventListener("abort", () => {
        if (this.#waiting.delete(go)) reject(signal.reason);
      });
    });
  }
}
