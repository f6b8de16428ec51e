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

interface Order {
  path: string;
  method?: string;
  sent?: object;
  /** What the phone says when it is done. */
  words?: string;
}

/** As `askStandIn`, for a control beside the phone, which gets nothing when the services don't answer. */
export async function orderStandIn(phone: Phone, { path, method = "POST", sent, words }: Order) {
  try {
    const answer = await askStandIn(phone, path, method, sent);
    if (words) phone.notices.toast(words);
    return answer;
  } catch (error) {
    phone.log.write("warn", "stand-in", String(error));
    phone.notices.toast("操作失败，请检查演示服务");
  }
}
