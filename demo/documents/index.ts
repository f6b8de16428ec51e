import { Hono } from "hono";
import type { OaServer } from "../data/departments.ts";
import { requireClientHeaders, requireServiceToken, type SenderEnv } from "../gateway.ts";
import type { Memory } from "../memory.ts";
import { details } from "./details.ts";
import { documentFiles } from "./files/index.ts";
import { finishing } from "./finishing.ts";
import { flow } from "./flow.ts";
import { workLists } from "./lists.ts";
import { opinionLists } from "./opinionLists.ts";
import { opinionWriting } from "./opinions.ts";
import { reading } from "./reading.ts";
import { routing } from "./routing.ts";
import { workNotices } from "./workNotices.ts";

const parts = [details, finishing, flow, opinionLists, opinionWriting, reading, routing, workNotices];

/** All that one OA back end does with documents. */
export function documents(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  // Files lie on the same back end, and phones download them without headers.
  for (const folder of ["/waitdo/*", "/waitread/*", "/yb/*", "/flow/*", "/worknotice/*"]) {
    service.use(folder, requireClientHeaders, requireServiceToken(memory));
  }
  service.route("/", workLists(memory, server));
  for (const part of parts) service.route("/", part(memory));
  service.route("/", documentFiles(memory));
  return service;
}
