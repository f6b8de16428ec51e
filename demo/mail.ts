import { Hono } from "hono";
import { cors } from "hono/cors";

/** The mail site, a plain web page; there is no mail yet. */
export function mail() {
  const service = new Hono();
  service.use(cors({ origin: "null" }));
  service.get("/", (c) => c.html('<!doctype html><html lang="zh"><title>邮件</title><p>暂无邮件</p></html>'));
  return service;
}
