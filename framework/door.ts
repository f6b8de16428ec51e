/** The container's only way into the framework. */
import { PageContext, setPage } from "./core/context.ts";
import { callback } from "./core/events.ts";
import { makePage } from "./core/page.ts";
import type { CallEntry, PageError } from "./messages.ts";
import { showErrorMsg } from "./services/errorReport.ts";

/** The world of one page: run its code and deliver its events inside. */
export interface PageWorld {
  run<T>(work: () => T): T;
  callback(eventId: string, values?: unknown[]): void;
  /** Puts a fresh page object in place, as a slide page's sub-page needs before its code runs. */
  startSubPage(): void;
  /** Lets page code report and show an error of its own. */
  showError(error: PageError): void;
}

export function openWorld(call: CallEntry): PageWorld {
  const context = new PageContext(call);
  context.run(() => setPage(makePage()));
  return {
    run: (work) => context.run(work),
    callback: (eventId, values) => context.run(() => callback(eventId, values)),
    startSubPage: () => context.run(() => setPage(makePage())),
    showError: (error) => context.run(() => showErrorMsg(error)),
  };
}
