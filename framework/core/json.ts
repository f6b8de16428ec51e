/** Reads JSON text; a text that isn't JSON comes back as it was, a missing value as the empty text. */
export function stringToJson(text: unknown): any {
  if (text === undefined || text === null || text === "") return "";
  if (typeof text !== "string") return text;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export function jsonToString(value: unknown): string {
  return value === undefined || value === null ? "" : JSON.stringify(value);
}

/** True for a plain record only; one that looks like a list (a `length` other than 0) isn't one. */
export function isJson(value: unknown): value is Record<string, any> {
  if (Object.prototype.toString.call(value) !== "[object Object]") return false;
  return !(value as { length?: unknown }).length;
}
