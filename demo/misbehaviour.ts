import type { Context, MiddlewareHandler } from "hono";

export const waysToMisbehave = {
  silent: "no answer until the client gives up",
  slow: "the right answer after a while",
  late: "does what it's asked, but answers when the client has given up",
  error: "an error status",
  html: "a web page instead of data",
  brokenJson: "JSON that breaks off",
  emptyJson: "an empty record",
};

export type Way = keyof typeof waysToMisbehave;

export interface Misbehaviour {
  how: Way;
  /** An operation's name such as "login!checkLogin" or "getUserToken"; all operations when missing. */
  operation?: string;
  /** For how many requests; until told otherwise when missing. */
  times?: number;
  /** How long a slow or late answer takes. */
  seconds?: number;
  /** The error status. */
  status?: number;
}

/** The last part of the path, without the ending that the services append. */
export const operationOf = (path: string) =>
  path
    .split("/")
    .at(-1)!
    .replace(/\.(action|shtml|do)$/, "");

/** What is wrong with an order, if anything: one for an operation that no service has would change nothing. */
export function faultOf({ how, operation }: Misbehaviour, operations: string[]) {
  if (!(how in waysToMisbehave)) return `no such way: ${how}`;
  if (!operation || operations.includes(operation)) return undefined;
  const nearest = operations.toSorted((one, other) => likeness(other, operation) - likeness(one, operation));
  return `no such operation: ${operation}; the nearest are ${nearest.slice(0, 3).join(", ")}`;
}

/** The share of the pairs of letters that two names have in common. */
function likeness(one: string, other: string) {
  const [ones, others] = [pairsOf(one), pairsOf(other)];
  return [...ones].filter((pair) => others.has(pair)).length / (ones.size + others.size);
}

function pairsOf(name: string) {
  const letters = name.toLowerCase();
  return new Set([...letters].map((_letter, place) => letters.slice(place, place + 2)));
}

export function misbehaving(list: () => Misbehaviour[]): MiddlewareHandler {
  return async (c, next) => {
    const order = list().find(({ operation, times }) => {
      return times !== 0 && (!operation || operation === operationOf(c.req.path));
    });
    if (!order) return next();
    if (order.times) order.times--;
    const usual = usualSeconds[order.how];
    if (!usual) return answerWrongly(c, order);
    // What the service does holds, whether or not the client still waits for the answer.
    await next();
    await wait(order.seconds ?? usual);
  };
}

const usualSeconds: Partial<Record<Way, number>> = { slow: 3, late: 30 };

const wait = (seconds: number) => new Promise((done) => setTimeout(done, seconds * 1000));

async function answerWrongly(c: Context, { how, status = 500 }: Misbehaviour): Promise<Response> {
  if (how === "silent") await untilGivenUp(c);
  if (how === "error") return new Response("stand-in error", { status });
  if (how === "html") return c.html("<!doctype html><title>系统维护</title><h1>系统维护中，请稍后再试</h1>");
  return c.body(how === "brokenJson" ? '{"code":"0000","data":[{"id":' : "{}", 200, {
    "Content-Type": "application/json",
  });
}

function untilGivenUp(c: Context): Promise<never> {
  const { signal } = c.req.raw;
  return new Promise((_, reject) => {
    const giveUp = () => reject(new GivenUp());
    if (signal.aborted) return giveUp();
    signal.addEventListener("abort", giveUp, { once: true });
  });
}

/** The client stopped waiting; nobody reads the reply. */
export class GivenUp extends Error {}
