import { clientHeaders } from "./gateway.ts";
import { createServices, type ServiceOptions } from "./index.ts";

const origin = "http://phone.test/services";

/** Sends requests as the client's request helper does, to services of its own. */
export function createClient(options?: ServiceOptions) {
  const services = createServices(options);
  const headers: Record<string, string> = { ...clientHeaders };
  const send = async (path: string, init?: RequestInit) => {
    const response = await services.fetch(new Request(origin + path, { headers, ...init }));
    const text = await response.text();
    return text.startsWith("{") || text.startsWith("[") ? JSON.parse(text) : text;
  };
  const post = (path: string, fields: Record<string, string>) =>
    send(path, { method: "POST", body: new URLSearchParams(fields) });

  /** Signs in with an OA account and sends its service token from now on; gives the login token. */
  async function signIn(name: string, phoneNumber: string): Promise<string> {
    const token = `login of ${name} ${Math.random()}`;
    const secret = { token, encryption: "1", type: "oaLogin" };
    const known = { password: "Demo#2024", phoneNumber };
    const signInPath = "/gateway/oa/api/login/login!";
    const login = { name, ...known, messageCode: "123456", ...secret };
    const { userID, deptId } = await post(`${signInPath}checkLogin.action`, login);
    if (!userID && deptId) {
      const chosen = { userName: name, ...known, authCode: "123456", deptId: deptId.split(",")[0] };
      await post(`${signInPath}getUserMessage.action`, { ...chosen, ...secret });
    }
    const exchange = { token, serverFlag: "jt", artifact: "", srcSysID: "10010" };
    headers["x-lqt-token"] = (await post("/gateway/krvt/oauth/api/getUserToken", exchange)).result;
    return token;
  }

  return {
    services,
    headers,
    get: (path: string) => send(path),
    post,
    postJson: (path: string, body: unknown) => send(path, { method: "POST", body: JSON.stringify(body) }),
    signIn,
  };
}
