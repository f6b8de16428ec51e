import { createClient } from "../testClient.ts";
import { demoIntranetKey } from "./index.ts";

/** Somebody with a unified account who reads the intranet, for tests of its services. */
export async function startReader(name: "uam01" | "uam02", client = createClient()) {
  const { unified } = client.services.memory.accounts.find((account) => account.name === name)!;
  client.services.memory.unifiedSessions.add(unified!.uid);

  /** Completes a request as the client does: with a new ticket and the signature. */
  async function sign(fields: object): Promise<Record<string, unknown>> {
    const asked = { uID: unified!.uid, srcSysID: "10010" };
    const { artifact } = await client.post("/gateway/uam/api/api/lanQiTongGetArtifact.shtml", asked);
    const sent: Record<string, unknown> = { ...fields, artifact, systemCode: "SYS03" };
    const signed: Record<string, unknown> = { ...sent, signKey: demoIntranetKey };
    const names = Object.keys(signed).filter((field) => signed[field] && !field.includes("relatePath"));
    const text = names.sort().map((field) => `${field}=${signed[field]}`);
    const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text.join("&")));
    const digits = [...new Uint8Array(digest)].map((byte) => byte.toString(16).padStart(2, "0"));
    return { ...sent, signValue: digits.join("") };
  }

  return {
    client,
    sign,
    ask: async (operation: string, fields = {}) =>
      client.postJson(`/intranet/app/${operation}.do`, await sign(fields)),
  };
}
