import { getRequestListener } from "@hono/node-server";
import type { Connect } from "vite";

/** Lets a fetch-style handler answer all requests below one path of a Vite server. */
export function serveWith(prefix: string, fetch: (request: Request) => Response | Promise<Response>) {
  const listener = getRequestListener(fetch);
  const handler: Connect.NextHandleFunction = (request, response, next) => {
    // While developing, source files of the container may lie below the same path.
    const isSource = /\.ts(\?|$)/.test(request.url ?? "");
    if (request.url?.startsWith(prefix) && !isSource) listener(request, response);
    else next();
  };
  return handler;
}
