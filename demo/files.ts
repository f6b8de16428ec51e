import { Hono } from "hono";

const pictures: Record<string, string> = {
  "notice.svg": `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 120">
    <rect width="280" height="120" rx="8" fill="#0C8760"/>
    <text x="140" y="70" font-size="28" fill="#fff" text-anchor="middle">系统维护通知</text>
  </svg>`,
};

/** The file service: the pictures of announcements. */
export function files() {
  const service = new Hono();
  service.get("/file-service/file/preview/:key", (c) => {
    const picture = pictures[c.req.param("key")];
    return picture ? c.body(picture, 200, { "Content-Type": "image/svg+xml" }) : c.notFound();
  });
  return service;
}
