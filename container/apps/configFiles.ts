import type { AppConfig, ClientConfig } from "#framework/messages";

/** Reads a flat XML configuration: one element for each field. */
function readFields(xml: string): Record<string, string> {
  const document = new DOMParser().parseFromString(xml.replace(/^\uFEFF/, ""), "text/xml");
  if (document.querySelector("parsererror")) throw new Error("a configuration file is not XML");
  return Object.fromEntries(
    [...document.documentElement.children].map((field) => [field.tagName, field.textContent]),
  );
}

export const readAppConfig = (xml: string) => readFields(xml) as unknown as AppConfig;

const numbers = ["appServerPort", "appServerSecurityPort", "logLevel", "maxImageCache", "maxImageCacheTime"];

/** Server addresses may begin with "{origin}", the address from which this client itself was loaded. */
export function readClientConfig(xml: string, origin: string): ClientConfig {
  const fields: Record<string, unknown> = readFields(xml);
  for (const [key, value] of Object.entries(fields)) {
    const text = String(value).replace("{origin}", origin);
    fields[key] = numbers.includes(key)
      ? Number(text)
      : text === "true"
        ? true
        : text === "false"
          ? false
          : text;
  }
  return fields as unknown as ClientConfig;
}
