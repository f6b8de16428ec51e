import type { DocDetail } from "#library/documents/documents";

const stamps: Record<string, string> = { USE: "stampUs", MAKE: "stampMake", DESTROY: "stampDestroy" };

/** What a seal request is about lies in a record of its own; nothing for other documents. */
export const stampOf = ({ tempResult, ...detail }: DocDetail): Record<string, any> | undefined =>
  detail[stamps[tempResult] ?? ""];

/** By what the service finds a document's history. */
export function recordFields(detail: DocDetail) {
  const stamp = stampOf(detail);
  return stamp
    ? { recordId: stamp.id, fileTypeId: stamp.flowType, waitdoTemp: detail.tempResult }
    : { recordId: detail.recordid, fileTypeId: detail.filetypeid };
}
