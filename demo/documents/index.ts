import { Hono } from "hono";
import type { OaServer } from "../data/departments.ts";
import { requireClientHeaders, requireServiceToken, type SenderEnv } from "../gateway.ts";
import type { Memory } from "../memory.ts";
import { details } from "./details.ts";
import { flow } from "./flow.ts";
import { workLists } from "./lists.ts";
import { opinionWriting } from "./opinions.ts";
import { reading } from "./reading.ts";
import { routing } from "./routing.ts";

/** All that one OA back end does with documents. */
export function documents(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  // Files lie on the same back end, and phones download them without headers.
  for (const folder of ["/waitdo/*", "/waitread/*", "/yb/*", "/flow/*"]) {
    service.use(folder, requireClientHeaders, requireServiceToken(memory));
  }
  service.route("/", workLists(memory, server));
  for (const part of [details, flow, opinionWriting, routing, reading]) service.route("/", part(memory));
  return service;
}
