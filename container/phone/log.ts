import { nameTruePlaces } from "./truePlaces.ts";

interface LogLine {
  time: number;
  level: "info" | "warn" | "error";
  tag: string;
  text: string;
}

const LINES_KEPT = 2000;

/** What the framework tells of its own work; the browser's console shows it when asked for details. */
const OWN_TAG = "framework";

/** The container's log: kept in memory, with errors on the browser's console, too. While developing, all of it is there. */
export class Log {
  readonly lines: LogLine[] = [];

  write(level: LogLine["level"], tag: string, text: string) {
    this.lines.push({ time: Date.now(), level, tag: String(tag), text: String(text ?? "") });
    if (this.lines.length > LINES_KEPT) this.lines.splice(0, LINES_KEPT / 2);
    if (level === "error") console.error(`${tag}: ${import.meta.env.DEV ? nameTruePlaces(text) : text}`);
    else if (import.meta.env.DEV) console[tag === OWN_TAG ? "debug" : level](`${tag}: ${text}`);
  }

  /** An error of page code or of a service, with the place where it happened. */
  error(place: string, error: unknown) {
    this.write("error", place, (error instanceof Error && error.stack) || String(error));
  }
}
