import { Orv, util } from "#framework";

/** Paths of pictures that travel along; the service leaves them out, too. */
const UNSIGNED = "relatePath";

/**
 * The signature of a request to the intranet service. It covers every field that has a value, in the order of
 * their names, and the installation's key, which itself is neither sent nor logged.
 */
function getIntranetSignValue(record: Record<string, unknown>): string {
  const signed: Record<string, unknown> = { ...record, signKey: Orv.getClientConfig().INTRANETAPIKEY };
  // The default order is that of the character codes, as the service sorts them.
  const names = Object.keys(signed)
    .sort()
    .filter((name) => name && signed[name] && !name.includes(UNSIGNED));
  return util.sha256(names.map((name) => `${name}=${signed[name]}`).join("&"));
}

export const signIntranetRequest = (record: Record<string, unknown>): Record<string, unknown> => ({
  ...record,
  signValue: getIntranetSignValue(record),
});
