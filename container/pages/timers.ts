/*
 * Turns browser timers into messages to one page, by name, until `close` clears those still
 * pending.
 */
import type { OpenPage } from "./openPage.ts";

/** The timers of one page; they end with it. */
export class Timers {
  #once = new Set<number>();
  #repeating = new Map<number, number>();

  constructor(private readonly page: OpenPage) {}

  once(id: number, delay: number) {
    const timer = window.setTimeout(() => {
      this.#once.delete(timer);
      this.page.deliver(`setTimeout${id}`);
    }, delay || 0);
    this.#once.add(timer);
  }

  repeat(id: number, period: number) {
    // An id that is set again replaces its interval; the former one would otherwise run on with no
    // handle left to clear it.
    this.stop(id);
    this.#repeating.set(
      Number(id),
      window.setInterval(() => this.page.deliver(`${id}interval`), period || 0),
    );
  }

  stop(id: number) {
    // The keys are numbers, so "3" and 3 mean the same interval.
    window.clearInterval(this.#repeating.get(Number(id)));
    this.#repeating.delete(Number(id));
  }

  stopAll() {
    for (const id of [...this.#repeating.keys()]) this.stop(id);
  }

  close() {
    this.stopAll();
    for (const timer of this.#once) window.clearTimeout(timer);
  }
}
