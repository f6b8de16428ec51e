/*
 * Serves the SVG pictures held in the table below by file name, and answers 404 for a name without
 * a picture.
 */
import { Hono } from "hono";

const pictures: Record<string, string> = {
  "notice.svg": `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 120">
    <rect width="280" height="120" rx="8" fill="#0C8760"/>
    <path d="M7 10h3v-3l-3.5 -3.5a6 6 0 0 1 8 8l6 6a2 2 0 0 1 -3 3l-6 -6a6 6 0 0 1 -8 -8l3.5 3.5"
      transform="translate(104 24) scale(3)" fill="none" stroke="#fff" stroke-linejoin="round"/>
  </svg>`,
};

/** The file service: the pictures of announcements. */
export function files() {
  const service = new Hono();
  service.get("/file-service/file/preview/:key", (c) => {
    const picture = pictures[c.req.param("key")];
    // Without the explicit type a string body would go out as plain text, which no page shows as a
    // picture.
    return picture ? c.body(picture, 200, { "Content-Type": "image/svg+xml" }) : c.notFound();
  });
  return service;
}
