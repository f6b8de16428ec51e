import { Orv, util } from "#framework";

/**
 * Signs a request to the intranet service. The signature covers every field that has a value, in the order of
 * their names, and the installation's key, which itself is neither sent nor logged.
 */
export function signIntranetRequest(record: Record<string, unknown>): Record<string, unknown> {
  const signed: Record<string, unknown> = { ...record, signKey: Orv.getClientConfig().INTRANETAPIKEY };
  // The default order is that of the character codes, as the service sorts them.
  const names = Object.keys(signed)
    .sort()
    .filter((name) => signed[name]);
  const signValue = util.sha256(names.map((name) => `${name}=${signed[name]}`).join("&"));
  return { ...record, signValue };
}
