import type { createServices } from "#demo/index";
import { operationOf } from "#demo/misbehaviour";

/** Notes what the services are asked from now on, each request as its operation and what was sent along. */
export function noteRequests(services: ReturnType<typeof createServices>): string[] {
  const sent: string[] = [];
  const { fetch } = services;
  services.fetch = async (request) => {
    const { pathname, search } = new URL(request.url);
    const body = await request.clone().text();
    sent.push(`${operationOf(pathname)} ${decodeURIComponent(search.slice(1) || body)}`.trim());
    return fetch(request);
  };
  return sent;
}
