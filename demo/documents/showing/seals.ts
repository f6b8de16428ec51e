/*
 * Serves the pages of seal requests. One loop registers the same view for each kind in
 * sealOperations, and the kind's record name becomes the key of the main part of the answer. That
 * part joins the flow values from detailOf with the form's stamp fields, while the remaining form
 * fields lie beside it. The contracts are only counted there and have an operation of their own.
 */
import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { refuse, requireFields } from "../../requests.ts";
import { findReadable, findReadableDocument } from "../access.ts";
import { detailOf } from "./details.ts";

/** Each kind of request has operations of its own, and a record of its own within the answer. */
export const sealOperations = [
  ["USE", "/stamp/stampUse!", "stampUs"],
  ["MAKE", "/stamp/stampMake!", "stampMake"],
  ["DESTROY", "/stamp/stampDestroy!", "stampDestroy"],
] as const;

/** The request's form has codes where its row in the lists has words. */
const urgencies: Record<string, string> = { 急件: "02", 特急: "03" };

/** What the page of a seal request shows. */
export function sealDetails(memory: Memory) {
  const service = new Hono<SenderEnv>();
  for (const [kind, path, record] of sealOperations) {
    service.post(`${path}editView`, async (c) => {
      const { id, flowWriteId } = await requireFields(c, "id", "flowWriteId");
      const item = findReadable(c, memory, flowWriteId);
      const { document } = item;
      // The kind is checked too, so a request can't be opened through the path of another kind.
      if (document.id !== id || document.kind !== kind) refuse(`not this request: ${id}`);
      if (item.list === "takenBack") return c.text("");
      const { recordid, filetypeid: flowType, subflag, docId } = detailOf(item);
      // These four are taken out because the rest is spread into the top level of the answer; the
      // subflag shown comes from detailOf.
      const { title, stamp, contracts, subflag: _subflag, ...others } = document.form;
      const flow = {
        id: recordid,
        flowWriteId: docId,
        flowType,
        subflag,
        title,
        urgency: urgencies[document.urgency] ?? "01",
      };
      // An empty list still counts and gives "0"; the field is left out when the form has no
      // contracts.
      const contractCount = contracts ? { contractCount: String((contracts as unknown[]).length) } : {};
      // Stamp fields come second and win over flow values of the same name.
      return c.json({
        [record]: { ...flow, ...(stamp as object) },
        tempResult: kind,
        docId,
        ...contractCount,
        ...others,
      });
    });
  }
  service.post("/stamp/stampUse!contractList", async (c) => {
    const { stampUseId } = await requireFields(c, "stampUseId");
    // The lookup goes by document, with no work item named. If the form has no contracts, the key
    // drops out of the JSON.
    return c.json({ stampUseContractList: findReadableDocument(c, memory, stampUseId).form.contracts });
  });
  return service;
}
