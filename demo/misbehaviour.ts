import type { Context, MiddlewareHandler } from "hono";

export const waysToMisbehave = {
  silent: "no answer until the client gives up",
  slow: "the right answer, but late",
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
  /** How late a slow answer is. */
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

export function misbehaving(list: () => Misbehaviour[]): MiddlewareHandler {
  return async (c, next) => {
    const order = list().find(({ operation, times }) => {
      return times !== 0 && (!operation || operation === operationOf(c.req.path));
    });
    if (!order) return next();
    if (order.times) order.times--;
    if (order.how !== "slow") return answerWrongly(c, order);
    await waitUnlessAborted(c, (order.seconds ?? 3) * 1000);
    return next();
  };
}

async function answerWrongly(c: Context, { how, status = 500 }: Misbehaviour): Promise<Response> {
  if (how === "silent") await waitUnlessAborted(c);
  if (how === "error") return new Response("stand-in error", { status });
  if (how === "html") return c.html("<!doctype html><title>系统维护</title><h1>系统维护中，请稍后再试</h1>");
  return c.body(how === "brokenJson" ? '{"code":"0000","data":[{"id":' : "{}", 200, {
    "Content-Type": "application/json",
  });
}

/** A request that the client has given up must change nothing, so it ends here. */
function waitUnlessAborted(c: Context, milliseconds?: number): Promise<void> {
  const { signal } = c.req.raw;
  return new Promise((resolve, reject) => {
    const giveUp = () => reject(new GivenUp());
    if (signal.aborted) return giveUp();
    signal.addEventListener("abort", giveUp, { once: true });
    if (milliseconds !== undefined) setTimeout(resolve, milliseconds);
  });
}

/** The client stopped waiting; nobody reads the reply. */
export class GivenUp extends Error {}
