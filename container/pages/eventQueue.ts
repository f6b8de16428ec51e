import type { OpenPage } from "./openPage.ts";

/** Runs page callbacks one at a time, each after the call that caused it has ended. */
export class EventQueue {
  #jobs: { page: OpenPage; work: () => void }[] = [];
  #isDraining = false;

  push(page: OpenPage, work: () => void) {
    this.#jobs.push({ page, work });
    if (this.#isDraining) return;
    this.#isDraining = true;
    queueMicrotask(() => this.#drain());
  }

  #drain() {
    for (let job = this.#jobs.shift(); job; job = this.#jobs.shift()) {
      if (!job.page.isClosed) job.page.guard(job.work);
    }
    this.#isDraining = false;
  }
}
