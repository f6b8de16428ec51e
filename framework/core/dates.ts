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
