import { type Context, Hono } from "hono";
import { HTTPException } from "hono/http-exception";
import { innerPortal } from "./innerPortal.ts";
import { createMemory, type Memory } from "./memory.ts";
import { newDevices } from "./newDevices.ts";
import { oaSignIn } from "./oaSignIn.ts";
import { tokenService } from "./tokenService.ts";
import { unifiedAuthentication } from "./unifiedAuthentication.ts";

/** The stand-in for the group's services; each call makes a fresh one with its own memory. */
export function createServices() {
  const memory = createMemory();
  const app = new Hono().basePath("/services");
  app.onError((error, c) => answerError(error, c, memory));
  app.notFound((c) => {
    memory.refusals.push({ operation: c.req.path, reason: `no such operation for ${c.req.method}` });
    return c.text("404 Not Found", 404);
  });
  app.route("/gateway/oa/api/login", oaSignIn(memory, "jt"));
  app.route("/gateway/oa-xc/api/login", oaSignIn(memory, "bank"));
  app.route("/gateway/krvt/oauth/api", tokenService(memory));
  app.route("/gateway/uam/api/api", unifiedAuthentication(memory));
  app.route("/portal/micro/microapp/inner-portal", innerPortal(memory));
  app.route("/portal/micro/microapp/inner-portal", newDevices(memory));
  return {
    fetch: (request: Request) => app.fetch(request),
    /** For arranging a test; requests see a change at once. */
    memory,
    reset: () => void Object.assign(memory, createMemory()),
  };
}

function answerError(error: Error, c: Context, memory: Memory): Response {
  if (!(error instanceof HTTPException)) {
    console.error(error);
    return c.text("500 Internal Server Error", 500);
  }
  if (error.message) memory.refusals.push({ operation: c.req.path, reason: error.message });
  return error.getResponse();
}
