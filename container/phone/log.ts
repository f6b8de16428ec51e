interface LogLine {
  time: number;
  level: "info" | "warn" | "error";
  tag: string;
  text: string;
}

const LINES_KEPT = 2000;

/** The container's log: kept in memory, with errors on the browser's console, too. */
export class Log {
  readonly lines: LogLine[] = [];

  write(level: LogLine["level"], tag: string, text: string) {
    this.lines.push({ time: Date.now(), level, tag: String(tag), text: String(text ?? "") });
    if (this.lines.length > LINES_KEPT) this.lines.splice(0, LINES_KEPT / 2);
    if (level === "error") console.error(`${tag}: ${text}`);
  }

  /** An error of page code or of a service, with the place where it happened. */
  error(place: string, error: unknown) {
    this.write("error", place, (error instanceof Error && error.stack) || String(error));
  }
}
