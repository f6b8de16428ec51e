import { Orv } from "#framework";
import { servers } from "#library/services/servers";

/** The full address of a picture, film or file; the service also names them by its address within the company. */
export function getIntranetSourceUrl(address?: unknown): string {
  if (!address || typeof address !== "string") return "";
  const { INTRANETURL } = servers();
  const inside = Orv.getClientConfig().intranetInternalAddress;
  if (inside && address.startsWith(inside)) return INTRANETURL + address.slice(inside.length);
  return address.startsWith("http") ? address : INTRANETURL + address;
}
