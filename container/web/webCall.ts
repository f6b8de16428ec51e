/** What crosses between a web page and its host page: a name and JSON values, never code. */
export interface WebCall {
  name: string;
  values: unknown[];
}

const CALL = /^\s*([\w$.]+)\s*\(([\s\S]*)\)\s*;?\s*$/;
const TEXTS = /"(?:[^"\\]|\\.)*"|'((?:[^'\\]|\\.)*)'/g;

/**
 * Both sides write a call as code does: name("text", {"a":1}). Its values are read as JSON, where texts may
 * stand in single quotes, too. Anything else is no call.
 */
export function readCall(text: string): WebCall | undefined {
  const [, name, values] = CALL.exec(text) ?? [];
  if (!name) return undefined;
  try {
    return { name, values: JSON.parse(`[${values.replace(TEXTS, quoteTwice)}]`) };
  } catch {
    return undefined;
  }
}

/** Only the quotes themselves differ between a text in single and one in double quotes. */
const quoteTwice = (whole: string, single?: string) =>
  single === undefined
    ? whole
    : `"${single.replace(/\\.|"/gs, (mark) => (mark === '"' ? '\\"' : mark === "\\'" ? "'" : mark))}"`;
