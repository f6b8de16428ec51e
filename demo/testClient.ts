import { createServices } from "./index.ts";

const origin = "http://phone.test/services";
const clientHeaders = {
  Accept: "application/json",
  ClientId: "com.qiullmere.mobile.portal",
  OperationCode: "com.quillmere.apigateway.oa.oaapi.common",
  portalID: "com.quillmere.mobile.portal",
};

/** Sends requests as the client's request helper does, to services of its own. */
export function createClient() {
  const services = createServices();
  const headers: Record<string, string> = { ...clientHeaders };
  const send = async (path: string, init?: RequestInit) => {
    const response = await services.fetch(new Request(origin + path, { headers, ...init }));
    const text = await response.text();
    return text.startsWith("{") || text.startsWith("[") ? JSON.parse(text) : text;
  };
  return {
    services,
    headers,
    get: (path: string) => send(path),
    post: (path: string, fields: Record<string, string>) =>
      send(path, { method: "POST", body: new URLSearchParams(fields) }),
    postJson: (path: string, body: unknown) => send(path, { method: "POST", body: JSON.stringify(body) }),
  };
}
