const parts: Record<string, (date: Date) => number> = {
  yyyy: (date) => date.getFullYear(),
  MM: (date) => date.getMonth() + 1,
  dd: (date) => date.getDate(),
  hh: (date) => date.getHours(),
  mm: (date) => date.getMinutes(),
  ss: (date) => date.getSeconds(),
};

/** Writes a time by a pattern of yyyy, MM, dd, hh (0 to 23), mm and ss; all else stays as it is. */
export function formatDate(date: Date, pattern: string): string {
  return pattern.replace(/yyyy|MM|dd|hh|mm|ss/g, (part) =>
    String(parts[part](date)).padStart(part.length, "0"),
  );
}

/** The patterns in which dates, times and both are written. */
export const datePatterns: Record<string, string> = {
  date: "yyyy-MM-dd",
  time: "hh:mm",
  datetime: "yyyy-MM-dd hh:mm",
};

/** Reads a written date, or a time of today; what can't be read counts as now. */
export function readDate(value: unknown): Date {
  const text = String(value);
  const [, hours, minutes] = /^(\d{1,2}):(\d{2})/.exec(text) ?? [];
  const now = new Date();
  if (hours)
    return new Date(now.getFullYear(), now.getMonth(), now.getDate(), Number(hours), Number(minutes));
  const parts = /^(\d{4})\D(\d{1,2})(?:\D(\d{1,2}))?(?:[ T](\d{1,2}):(\d{2})(?::(\d{2}))?)?$/.exec(text);
  if (!parts) return Number.isNaN(new Date(value as string).getTime()) ? now : new Date(value as string);
  const [year, month, day = 1, hour = 0, minute = 0, second = 0] = parts
    .slice(1)
    .map((part) => part && Number(part)) as number[];
  return new Date(year, month - 1, day, hour, minute, second);
}
