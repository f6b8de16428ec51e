import type { DocDetail } from "#library/documents/documents";
import { dispatched, group } from "./abroad.ts";
import { fax } from "./fax.ts";
import type { DocForm, DocView } from "./form.ts";
import { incoming } from "./incoming.ts";
import { leaderLeave, leave } from "./leave.ts";
import { minutes } from "./minutes.ts";
import { outgoing } from "./outgoing.ts";
import { report } from "./report.ts";
import { survey } from "./survey.ts";
import { leaderTravel, travel } from "./travel.ts";
import { workNotice } from "./workNotice.ts";

const forms: Record<string, DocForm> = {
  sw: incoming,
  fw: outgoing,
  cz: fax,
  qb: report,
  worknotice: workNotice,
  dy: survey,
  hyjy: minutes,
  travel,
  kaoqinLeave: leave,
  leader_leave: leaderLeave,
  leader_travel: leaderTravel,
};

const official = ["sw", "fw", "cz", "qb", "worknotice", "dy"];
/** Not everything is sent to people for reading, or shown to secretaries. */
const kindsOf: Partial<Record<DocView, string[]>> = { read: official, leader: [...official, "foreign"] };

/** The form of a kind of document; nothing for kinds that this view doesn't show. */
export function formOf(kind: string, detail: DocDetail, view: DocView): DocForm | undefined {
  if (kindsOf[view]?.includes(kind) === false) return undefined;
  if (kind === "foreign") return detail.isinplan === "W" && view !== "leader" ? dispatched : group;
  return Object.hasOwn(forms, kind) ? forms[kind] : undefined;
}
