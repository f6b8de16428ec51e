import { toast } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { submitToOa } from "#library/services/askOa";

/** An incoming document's type and the office that handles it, which the service only takes together. */
interface Handling {
  isDeal?: string | number;
  hostOfficeId?: string;
  hostOfficeName?: string;
}

export function saveHandling(
  { recordid }: DocDetail,
  { isDeal, hostOfficeId = "", hostOfficeName = "" }: Handling,
  onSaved: () => void,
  failure: string,
) {
  const fields = { isDeal, recordid, hostOfficeId, hostOfficeName };
  const judge = (answer: any) => (answer.message === "保存成功" ? onSaved() : toast("保存失败"));
  submitToOa("TARNOA_POST_WORDTYPESAVE", fields, judge, failure);
}
