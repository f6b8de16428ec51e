import type { Phone } from "./phone.ts";

/** Asks the controls of the stand-in services. An installation with real services has none of them. */
export async function askStandIn(phone: Phone, path: string, method = "GET", sent?: object) {
  const response = await phone.fetch(`${location.origin}/services/control${path}`, {
    method,
    headers: sent ? { "Content-Type": "application/json" } : undefined,
    body: sent && JSON.stringify(sent),
  });
  if (!response.ok) throw new Error(`${response.status} ${await response.text()}`);
  return response.json();
}

/** As `askStandIn`, for a button beside the phone: the phone says how it went. */
export async function orderStandIn(phone: Phone, path: string, method: string, sent?: object) {
  const done = await askStandIn(phone, path, method, sent).catch((error) => {
    phone.log.write("warn", "stand-in", String(error));
  });
  phone.notices.toast(done ? "已完成" : "操作失败，请检查演示服务");
  return done;
}
