import type { createServices } from "#demo/index";
import { operationOf } from "#demo/misbehaviour";

/** Notes what the services are asked from now on, each request as its operation and what was sent along. */
export function noteRequests(services: ReturnType<typeof createServices>): string[] {
  const sent: string[] = [];
  const { fetch } = services;
  services.fetch = async (request) => {
    const { pathname, search } = new URL(request.url);
    const said = search.slice(1) || (await readBody(request.clone()));
    sent.push(`${operationOf(pathname)} ${decodeURIComponent(said)}`.trim());
    return fetch(request);
  };
  return sent;
}

/** Of a form with files only the other fields. */
async function readBody(request: Request): Promise<string> {
  if (!request.headers.get("Content-Type")?.startsWith("multipart/")) return request.text();
  const fields = [...(await request.formData())].filter(([, value]) => typeof value === "string");
  return String(new URLSearchParams(fields as [string, string][]));
}
