import { Hono } from "hono";

/** The stand-in for the group's services; each call makes a fresh one with its own memory. */
export function createServices() {
  const app = new Hono().basePath("/services");
  return { fetch: (request: Request) => app.fetch(request) };
}
