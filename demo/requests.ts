import type { Context } from "hono";
import { HTTPException } from "hono/http-exception";

/** The named fields of a form or a query; one that was not sent reads as the empty text. */
export async function readFields<Name extends string>(c: Context, ...names: Name[]) {
  const sent = c.req.method === "GET" ? c.req.query() : await c.req.parseBody();
  const texts = names.map((name) => [name, typeof sent[name] === "string" ? sent[name] : ""]);
  return Object.fromEntries(texts) as Record<Name, string>;
}

/** The same, refusing a request without one of the fields: the real service needs them all. */
export async function requireFields<Name extends string>(c: Context, ...names: Name[]) {
  const fields = await readFields(c, ...names);
  requireNames(fields, names);
  return fields;
}

/** The same for fields that may be empty but have to be there. */
export async function requireSent<Name extends string>(c: Context, ...names: Name[]) {
  const sent = await c.req.parseBody();
  requireNames(
    Object.fromEntries(names.map((name) => [name, sent[name] === "" ? "empty" : sent[name]])),
    names,
  );
  return readFields(c, ...names);
}

/** A JSON body; the client sends it without a content type. */
export async function requireJson(c: Context, ...names: string[]): Promise<any> {
  let body: unknown;
  try {
    body = JSON.parse(await c.req.text());
  } catch {
    refuse("the body is not JSON");
  }
  if (typeof body !== "object" || body === null) refuse("the body is not a record or a list");
  requireNames(body as Record<string, unknown>, names);
  return body;
}

function requireNames(fields: Record<string, unknown>, names: string[]) {
  const missing = names.filter((name) => fields[name] === undefined || fields[name] === "");
  if (missing.length) refuse(`missing: ${missing.join(", ")}`);
}

/** Ends the request with an error status: something is wrong with the request itself. */
export function refuse(reason: string, status: 400 | 401 | 404 = 400): never {
  throw new HTTPException(status, { message: reason });
}

/** Ends the request with a reply of the service; with a reason it also counts as a refusal. */
export function answerInstead(reply: object, reason = ""): never {
  throw new HTTPException(200, { message: reason, res: Response.json(reply) });
}
