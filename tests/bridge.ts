import { openWorld } from "#framework/door";

export interface RecordedCall {
  method: string;
  first?: string | number;
  second?: any;
}

const readIfJson = (text: unknown) => {
  try {
    return typeof text === "string" ? JSON.parse(text) : text;
  } catch {
    return text;
  }
};

/** A world whose bridge records what is sent and answers from a list of replies. */
export function recordingWorld(answer: (call: RecordedCall) => string | undefined = () => undefined) {
  const calls: RecordedCall[] = [];
  const logged: string[] = [];
  const world = openWorld((_tag, method, first, second) => {
    const call = { method, first: readIfJson(first) as string, second: readIfJson(second) };
    if (method === "log") logged.push(`${first} ${second}`);
    else calls.push(call);
    return answer(call) ?? "";
  });
  return {
    ...world,
    calls,
    logged,
    /** What was sent since the last look. */
    taken: () => calls.splice(0),
  };
}
